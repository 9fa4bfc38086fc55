/*
 * Gives the hotel's code one place for its strings, tuning numbers, id lists and colours, and
 * declares the few functions that sort rooms and furniture into kinds. Single values are
 * constexpr; lists of strings are inline const vectors, built at program start and shared by every
 * file that includes the header. Most strings must match something outside the code, such as a
 * save key, a template or an animation clip, so a changed spelling still compiles but no longer
 * finds its target. Patterns with {0} or {1} are filled in before use. In the functions, income
 * class and seat range are the base answers, from which the tests for several guests and the seat
 * counts follow.
 */
#pragma once
#include <string>
#include <utility>
#include <vector>

#include "engine/base/DateTime.h"
#include "hotel/records/HotelEnums.h"

// The keys, names and numbers that the whole hotel shares. Those that depend on the shown theme: economy/ThemedCommon.h.
namespace hotel::HotelCommon {

using Ids = std::vector<std::string>;

// ---- keys of the save ----
constexpr const char *RoomSaveDataPath_Normal = "RoomSaveData2", *RoomSaveDataPath_Terror = "RoomSaveDataTerror",
                     *RoomSaveDataPath_Sea = "RoomSaveDataSea", *RoomSaveDataPath_old = "RoomSaveData",
                     *FurnitureSaveDataPath = "FurnitureSaveData", *VisitorSaveDataPath_Normal = "VisitorSaveData2",
                     *VisitorSaveDataPath_Terror = "VisitorSaveData2Terror", *VisitorSaveDataPath_Sea = "VisitorSaveData2Sea",
                     *ServiceSaveDataPath_Normal = "ServiceSaveData", *ServiceSaveDataPath_Terror = "ServiceSaveDataTerror",
                     *UnlockDataPath = "UnlockData", *WaiterSaveDataPath_Normal = "WaiterSaveData",
                     *WaiterSaveDataPath_Normal_New = "WaiterSaveData2", *WaiterSaveDataPath_Terror = "WaiterSaveDataTerror",
                     *WaiterSaveDataPath_Terror_NEW = "WaiterSaveDataTerror2", *WaiterSaveDataPath_Sea = "WaiterSaveDataSea",
                     *DemandSaveDataPath_Normal = "DemandSaveData", *DemandSaveDataPath_Terror = "DemandSaveDataTerror",
                     *DemandSaveDataPath_Sea = "DemandSaveDataSea", *HotelEventSaveDataPath_Normal = "HotelEventSaveData",
                     *HotelEventSaveDataPath_Terror = "HotelEventSaveDataTerror", *HotelEventSaveDataPath_Sea = "HotelEventSaveDataSea",
                     *TaskSaveDataPath = "TaskSaveData", *HotelPlantSaveDataPath = "HotelPlantSaveData",
                     *VisitorDiarySaveDataPath = "VisitorDiarySaveData", *AllServiceSaveDataPath = "AllServiceSaveData",
                     *ServicePurchaseSaveDataPath_Normal = "ServicePurchaseSaveData",
                     *ServicePurchaseSaveDataPath_Terror = "ServicePurchaseSaveDataTerror",
                     *ServicePurchaseSaveDataPath_Sea = "ServicePurchaseSaveDataSea", *IlluSaveData = "IllustratedSaveData",
                     *HotelPropertySaveDataPath = "HotelPropertySaveData", *HotelThemeSaveDataPath = "HotelThemeSaveData",
                     *HotelUnlockCacheSaveDataPath = "HotelUnlockCacheData", *HotelStoreSaveDataPath = "HotelStoreSaveData";

// ---- templates ----
constexpr const char *PREFAB_RESOURCES_PATH = "HotelPrefabs/{0}", *PREFAB_HOTEL_COINEFFECT = "HotelCoinEffect",
                     *PREFAB_EVENTAVATAR_PATH = "EventAvatar", *PREFAB_VISITOR_PATH = "Visitor", *PREFAB_WAITER_PATH = "Waiter",
                     *PREFAB_ROOM_PATH = "Room", *PREFAB_ROOM_SPA_PATH = "Room_SPA", *PREFAB_ROOM_PLUS_PATH = "Room_PLUS",
                     *PREFAB_ROOM_GYM_PATH = "Room_GYM", *PREFAB_ROOM_PLANT_PATH = "Room_PLANT", *PREFAB_ROOM_TERROR_PATH = "Room_Terror",
                     *PREFAB_ROOM_TERROR_MUSEUM_PATH = "TerrorRoom_Museum", *PREFAB_ROOM_TERROR_BALLROOM_PATH = "TerrorRoom_Ballroom",
                     *PREFAB_ROOM_TERROR_AMUSEMENT_PATH = "Terror_Amusement", *PREFAB_ROOM_SEA_GUEST_PATH = "Room_Sea_Guest",
                     *PREFAB_ROOM_SEA_GUEST_VIP_PATH = "Room_Sea_VIP", *PREFAB_ROOM_SEA_BATH_PATH = "Room_Sea_Bath",
                     *PREFAB_ROOM_SEA_CANTEEN_PATH = "Room_Sea_Canteen", *PREFAB_ROOM_SEA_DIVER_PATH = "Room_Sea_Diver",
                     *PREFAB_COINOPTION_PATH = "CoinOption", *PREFAB_VISITORDEMAND_PATH = "VisitorDemand",
                     *PREFAB_HIGHLIGHT_PATH = "FurnitureHighLight", *PREFAB_SERVICEHANDLE_PATH = "ServiceHandle",
                     *PREFAB_CTRLRECEIVER_PATH = "FurnitureCtrlReceiver", *PREFAB_CTRLSLIDER_PATH = "CtrlSlider",
                     *PREFAB_PLANTMACHINE = "PlantMachine", *PREFAB_PLANT_NPC_AVATAR = "PlantNPCAvatar",
                     *PREFAB_DIARY_BUBBLE_PATH = "DiaryBubbleOption", *PREFAB_DIARY_EFFECT_PATH = "DiaryBubbleEffect",
                     *PREFAB_DIARY_CAPTURE_PATH = "Capture", *PREFAB_SEA_RIDER_PATH = "SeaRider", *PREFAB_SEA_BUBBLE_PATH = "SeaBubble",
                     *PREFAB_ROOM_UNLOCK = "RoomUnlock", *PREFAB_GARDEN_ENTRANCE = "GardenEntrance",
                     *PREFAB_SERVICE_CAR_ENTRANCE = "ServiceCarEntrance";

// ---- addresses and labels ----
constexpr const char *ADDRESS_CONFIG_PATH_COMMON = "Hotel_Common/Config/{0}", *ADDRESS_CONFIG_PATH_Normal = "Hotel_Normal/Config/{0}",
                     *ADDRESS_CONFIG_PATH_TERROR = "Hotel_Terror/Config/{0}", *ADDRESS_CONFIG_PATH_SEA = "Hotel_Sea/Config/{0}",
                     *ADDRESS_HOTEL_PREFABS_COMMON = "Hotel_Prefabs_Common", *ADDRESS_HOTEL_PREFABS_NORMAL = "Hotel_Prefabs_Normal",
                     *ADDRESS_HOTEL_PREFABS_TERROR = "Hotel_Prefabs_Terror", *ADDRESS_HOTEL_PREFABS_SEA = "Hotel_Prefabs_Sea",
                     *ADDRESS_LEVELUP_EFFECT_PATH = "LevelUpEffect", *ADDRESS_ALL_LEVELUP_EFFECT_PATH = "AllLevelUpEffect",
                     *ADDRESS_ADRING_EFFECT_PATH = "AdRingEffect", *ADDRESS_ROOM_ACTION_EFFECT_PATH = "RoomActionEffect",
                     *ADDRESS_TOILET_EFFECT_PATH = "ToiletEffect", *ADDRESS_WASH_EFFECT_PATH = "WashEffect",
                     *ADDRESS_FINGER_EFFECT_PATH = "FingerEffect", *ADDRESS_EQUIP_TITLE_SPA = "SPA_{0}",
                     *ADDRESS_EQUIP_TITLE_GYM = "GYM_{0}", *ADDRESS_COMPLEX_FURN = "Furn_{0}", *ADDRESS_EQUIP_FURN = "Equip_{0}",
                     *ADDRESS_SPINE_VISITOR_UNKONWN_NORMAL = "Spine_UnknownVisitor_Normal",
                     *ADDRESS_SPINE_VISITOR_UNKONWN_TERROR = "Spine_UnknownVisitor_Terror",
                     *ADDRESS_SPINE_VISITOR_UNKONWN_SEA = "Spine_UnknownVisitor_Sea", *ADDRESS_SPINE_EVENT_NORMAL = "Spine_Event_Normal",
                     *ADDRESS_SPINE_EVENT_TERROR = "Spine_Event_Terror", *ADDRESS_SPINE_EVENT_SEA = "Spine_Event_Sea";

// ---- clips of furniture ----
constexpr const char *FURNITURE_bathCurtain_ACTION_1 = "lianzi1", *FURNITURE_bathCurtain_ACTION_2 = "lianzi2",
                     *FURNITURE_bathCurtain_ACTION_1_ROOM_PLUS = "lianzi1_duan", *FURNITURE_bathCurtain_ACTION_2_ROOM_PLUS = "lianzi2_duan",
                     *FURNITURE_nightstool_ACTION = "zhengqi", *FURNITURE_washbasin_ACTION = "paopao", *FURNITURE_bed_ACTION = "gaibei",
                     *FURNITURE_diningTable_ACTION = "yinyue", *FURNITURE_MASSAGE_ACTION = "chui", *FURNITURE_SAUNA_IDLE_ACTION = "heitan",
                     *FURNITURE_SAUNA_UP_ACTION = "heibianhong", *FURNITURE_SAUNA_WORKING_ACTION = "hongtan",
                     *FURNITURE_SAUNA_DOWN_ACTION = "hongbianhei", *FURNITURE_BATHE_ACTION = "paopao";

// ---- clips of guests ----
constexpr const char *VISITOR_ACTION_DANCE = "tiaowu", *VISITOR_ACTION_THINK = "sikao", *VISITOR_ACTION_THINK_SIT = "zuozhe",
                     *VISITOR_ACTION_THINK_SITDOWN = "zuodishang", *VISITOR_ACTION_EAT = "chifan", *VISITOR_ACTION_IDLE = "daiji",
                     *VISITOR_ACTION_DRINK = "heshui", *VISITOR_ACTION_WALK = "zoulu", *VISITOR_ACTION_SLEEP = "shuijiao",
                     *VISITOR_ACTION_READ = "kanshu", *VISITOR_ACTION_TOY = "kanshu_muma", *VISITOR_ACTION_NSWITCH = "kanshu_youxiji",
                     *VISITOR_ACTION_MASSAGE_READY = "spa2", *VISITOR_ACTION_MASSAGE = "spa", *VISITOR_ACTION_SAUNA_READY = "sangna2",
                     *VISITOR_ACTION_SAUNA = "sangna", *VISITOR_ACTION_BATHE_READY = "xizao2", *VISITOR_ACTION_BATHE = "xizao",
                     *VISITOR_ACTION_BIKE_FULL = "donggandanche_kuaile", *VISITOR_ACTION_BIKE_TIRED = "donggandanche_jiannan",
                     *VISITOR_ACTION_DUMBBELL_FULL = "juyaling_kaixin", *VISITOR_ACTION_DUMBBELL_TIRED = "juyaling_jiannan",
                     *VISITOR_ACTION_TREADMILL_FULL = "paobu_kuaile", *VISITOR_ACTION_TREADMILL_TIRED = "paobu_jiannan",
                     *VISITOR_ACTION_YOGA_FULL = "yujia_kuaile", *VISITOR_ACTION_YOGA_TIRED = "yujia_jiannan",
                     *VISITOR_ACTION_HOTWHEELS_FULL = "paobu_kuaile", *VISITOR_ACTION_HOTWHEELS_TIRED = "paobu_jiannan",
                     *VISITOR_ACTION_STUN = "yundao", *VISITOR_ACTION_STUN_IDLE = "yundao_idle", *VISITOR_ACTION_FIRETHERAPY = "dunxia",
                     *VISITOR_ACTION_SLEEP_TERROR = "tou", *VISITOR_ACTION_PHOTO = "paizhao", *VISITOR_ACTION_PHOTO_2 = "paizhao2",
                     *VISITOR_ACTION_PHOTO_3 = "paizhao3", *VISITOR_ACTION_PHOTO_4 = "paizhao4", *VISITOR_ACTION_DANCE_1 = "tiaowu1",
                     *VISITOR_ACTION_DANCE_2 = "tiaowu2", *VISITOR_ACTION_DANCE_3 = "tiaowu3", *VISITOR_ACTION_DANCE_4 = "tiaowu4",
                     *VISITOR_ACTION_DANCE_4_4 = "tiaowu4_4", *VISITOR_ACTION_EAT_SOFA = "shafa_chi",
                     *VISITOR_ACTION_DRINK_SOFA = "shafa_he", *VISITOR_ACTION_BALL_SOFA = "shafa_qiu",
                     *VISITOR_ACTION_MAGICHAT_SOFA = "shafa_maozi", *VISITOR_ACTION_TOY_SOFA = "shafa_wanou",
                     *VISITOR_ACTION_COASTER = "guoshanche", *VISITOR_ACTION_FLOAT = "piao", *VISITOR_ACTION_FISHING = "haiyang_diaoyu",
                     *VISITOR_ACTION_POKER = "haiyang_puke", *VISITOR_ACTION_BUBBLES = "haiyang_chuipaopao",
                     *VISITOR_ACTION_SAND = "haiyang_duishazi", *VISITOR_ACTION_DIVE = "haiyang_qianshui",
                     *VISITOR_ACTION_WATERING = "garden_jiaoshui", *VISITOR_ACTION_SHOWER = "haiyang_lashengzi",
                     *VISITOR_ACTION_MENU = "haiyang_diancai", *VISITOR_ACTION_IDLE_2 = "idle",
                     *VISITOR_ACTION_SEA_FLOAT = "haiyang_paopaoqiu", *VISITOR_JOINT_BIKE = "dao", *VISITOR_ANIM_PARAM_SPEED_GYM = "Speed";
// Three of the four photo clips: paizhao2 is left out, so a pick from this list can't land on it.
// The names are spelled out again here, so a clip renamed above has to be renamed here too.
inline const Ids VISITOR_ACTION_PHOTO_S{"paizhao", "paizhao3", "paizhao4"};

// ---- waiters ----
constexpr const char *WAITER_IDLE = "daiji", *WAITER_IDLE2 = "daiji_2", *WAITER_WALK = "zoulu", *WAITER_OPEN = "dakai",
                     *WAITER_CLOSE = "guanshang", *WAITER_WALK_SPA = "zoulu_shuazi", *WAITER_ACTION_SPA = "shua",
                     *WAITER_ACTION_GYM = "laba", *WAITER_ACTION_CAPTURE = "paizhao", *WAITER_ACTION_RESCUE = "xinfeifusu",
                     *WAITER_COUNT_FORMAT = "{0}/{1}", *WAITER_COUNT_FORMAT_PANEL = "({0}/{1})", *ASSIGN_KEY_FORMAT = "{0}_{1}";
constexpr float WAITER_MOVESPEED = 200, DOOR_MOVESPEED = 300;

// ---- events ----
constexpr const char *EVENT_PREFAB_NAME_MULTI = "Event_Multi", *EVENT_PREFAB_NAME_COIN = "Event_Coin",
                     *EVENT_ANI_COIN_NORMAL = "youling_SkeletonData", *EVENT_ANI_MULTI_Normal = "nvhai_SkeletonData",
                     *EVENT_ANI_MULTI_Terror = "alice_witch_SkeletonData", *EVENT_ANI_MULTI_Sea = "jinli_SkeletonData",
                     *EVENT_ANI_MULTI_Performance_Normal = "changge_SkeletonData",
                     *EVENT_ANI_MULTI_Performance_Terror = "alice_witch_SkeletonData",
                     *EVENT_ANI_MULTI_Performance_SEA = "jinli_SkeletonData", *EVENT_ANI_STAR_Normal = "huli_SkeletonData",
                     *EVENT_ANI_STAR_Terror = "nvgui_SkeletonData", *EVENT_ANI_STAR_Sea = "eyu_SkeletonData",
                     *EVENT_ANI_PUBLICITY_Normal = "Waiter_cheer_SkeletonData", *EVENT_ANI_PUBLICITY_Terror = "wolf_SkeletonData",
                     *EVENT_ANI_PUBLICITY_Sea = "qie_SkeletonData", *EVENT_ANI_COIN_IDLE1 = "daiji", *EVENT_ANI_COIN_IDLE2 = "daiji2",
                     *EVENT_ANI_COIN_ACTION = "feibudong", *EVENT_ANI_PUBLICITY_WALK = "zoulu";
// The event's coin limit equals COIN_COUNT_MAX below but is a constant of its own, so changing one
// leaves the other as it is.
constexpr int EVENT_ADTIMES_LIMIT = 20, COIN_COUNT_MAX_EVENT = 10;
// One float type covers the whole line, so arithmetic with these offsets and the speed is done in
// floating point even though the values are written as whole numbers.
constexpr float STAR_POS_X_OFF = 200, STAR_POS_Y_OFF = 70, COIN_POS_X_OFF = 150, COIN_POS_Y_OFF = 150, EVENTAVATAR_MOVESPEED = 200;

// ---- tags, pictures and texts ----
constexpr const char *TAG_VISITOR = "Visitor", *TAG_FURNITURE = "Furniture", *TAG_FURNITURE_CTRL = "FurnitureCtrl",
                     *TAG_PLANT_CTRL = "PlantCtrl", *TAG_COIN = "Coin", *Audio_Terror_Ghost = "se_smail", *UI_GIZMOS_WAITER = "ic_employee",
                     *UI_GIZMOS_OFFLINE = "hotel_income_add", *UI_GIZMOS_DIALONG_RECT = "guest_share_bg",
                     *FURNITURE_DEFAULT_SEA_GUEST_SAND = "Sea_Sand", *PROFIT_SPEED_FORMAT = "{0}%", *PROFIT_SPEED_ADD_FORMAT = "+{0}%",
                     *PROFIT_SCORE_ADD_FORMAT = "+{0}", *OFFLINE_MAX_HOUR_FORMAT = "Max {0}H", *NAME_LOCK = "? ? ? ?",
                     *LANGUAGE_DIARY = "HotelDiary", *DELE_CURTAIN_ID = "ft_fg_lianzi", *END_SINGLE = "_Single", *END_DOUBLE = "_Double";
// A char and not a string, so the separator is exactly one character. An id that goes into such a
// joined list must not contain a comma itself, or it would come back as two.
constexpr char FURNITURE_POOL_SPLIT = ',';
// A vector keeps its order, so a logo's position is part of the data for code that goes by index:
// a new name at the end leaves the old positions alone, while one in the middle shifts those after
// it.
inline const Ids ROOM_LOGOS{"hotel_add_disco", "hotel_add_gym",  "hotel_add_hall", "hotel_add_luxury",
                            "hotel_add_rc",    "hotel_add_room", "hotel_add_spa"};

// ---- rooms and their furniture ----
constexpr int ROOM_BEGIN_ID = 100001, FURNITURE_DISPLAY_LIMIT = 3, TERROR_AMUSE_COASTER_MAX = 5, TERROR_MUSEUM_VISITOR_MAX = 3,
              ExtraScene_Reward = 200;
// FUNC_OPERATE_COUNT is a count but has the float type of this line, so a share computed from it
// isn't cut off: 2 / FUNC_OPERATE_COUNT is 0.4, where two ints would give 0. Code that needs it as
// an index or a loop bound has to convert it.
constexpr float FURNITURE_HIGHLIGHT_EXPAND = 30, FURNITURE_HOVER_LIMIT = 1, POS_Y_OFF_CTRLSLIDER = 200, FUNC_OPERATE_COUNT = 5,
                FUNC_RECEIVER_OFF_HEIGHT = 100, EXTRA_SCENE_TIMECOLD = 20;
// Numeric ids, unlike the string ids in the lists below, so the two can't be compared directly.
// The array takes its length from the initialiser; a loop over the array itself follows when an id
// is added, with no separate count to keep up.
constexpr int ROOM_INITIALISE_FURNITURES[] = {200001, 200002, 200003, 200004, 200005, 200006, 200007, 200008};
// Holds thirteen ids across guest room, spa and gym. The last five are the whole of
// FURNITURE_DEFAULT_UNLOCK_NEW in the same order, and the first is also DELE_CURTAIN_ID, so a
// renamed id has to be changed in each of these places.
inline const Ids FURNITURE_DEFAULT_UNLOCK{"ft_fg_lianzi", "ft_fg_matong", "ft_fg_shuichi", "ft_fg_chuang",   "ft_fg_zhuoyi",
                                          "ft_fg_shafa",  "ft_fg_deng",   "ft_fg_hua",     "ft_bj_diaodeng", "ft_bj_dianshi",
                                          "function_spa", "gym_bike",     "gym_treadmill"};
// The longer list above without its eight ft_fg_ pieces. Nothing ties the two together in code: an
// id added to one doesn't appear in the other.
inline const Ids FURNITURE_DEFAULT_UNLOCK_NEW{"ft_bj_diaodeng", "ft_bj_dianshi", "function_spa", "gym_bike", "gym_treadmill"};
// Both ids stand in the two lists above as well, and in EQUIP_DEFAULT_UNLOCK_GYM. Code that joins
// these lists gets them more than once unless it removes duplicates.
inline const Ids FURNITURE_DEFAULT_UNLICK_GYM{"gym_bike", "gym_treadmill"};
// Only function_spa is shared with the general lists above; function_sauna and function_bathe
// appear in this one alone.
inline const Ids EQUIP_DEFAULT_UNLOCK_SPA{"function_spa", "function_sauna", "function_bathe"};
// Five pieces of equipment, of which the furniture list for the gym has only gym_bike and
// gym_treadmill. Which of the two lists is read thus decides whether yoga, dumbbell and hotWheels
// are included.
inline const Ids EQUIP_DEFAULT_UNLOCK_GYM{"gym_bike", "gym_yoga", "gym_dumbbell", "gym_treadmill", "gym_hotWheels"};
// The terror theme's ids have no overlap with the normal theme's lists, so a piece unlocked
// through one list says nothing about the other theme.
inline const Ids FURNITURE_DEFAULT_UNLOCK_TERROR{"ft_ghost_jcchuang",   "ft_ghost_jcchuanglian", "ft_ghost_jcbilu",    "ft_ghost_jcjingzi",
                                                 "ft_ghost_jcyugang02", "ft_ghost_jcshafa02",    "ft_ghost_jcdengzhao"};
// The terror theme has separate lists for its museum, ballroom and amusement rooms. None of their
// ids is in FURNITURE_DEFAULT_UNLOCK_TERROR, so that list alone doesn't cover these rooms.
inline const Ids FURNITURE_DEFAULT_UNLICK_TERROR_MUSEUM{"ft_ghost_scsjiaoxingjia", "ft_ghost_scslangrenya", "ft_ghost_scsnahanhuakuang"};
inline const Ids FURNITURE_DEFAULT_UNLICK_TERROR_BALLROOM{"ft_dh_ghost_bdpt_1", "ft_ghost_bdmubei"};
inline const Ids FURNITURE_DEFAULT_UNLICK_TERROR_AMUSE{"ft_dh_ghost_gscyh", "ft_ghost_gscjichuguidao", "ft_ghost_gscjichu"};
// Sea_Sand isn't among these ids; it has its own constant, FURNITURE_DEFAULT_SEA_GUEST_SAND, and
// CanDisplay turns its type down.
inline const Ids FURNITURE_DEFAULT_UNLICK_SEA_GUEST{"Sea_Table_1", "Sea_Window_1", "Sea_Bed_1"};
// Shares no id with the plain sea guest list, even for like pieces: Sea_Bed_1 there is
// Sea_BedVIP_1 here. Neither list can stand in for the other.
inline const Ids FURNITURE_DEFAULT_UNLICK_SEA_GUEST_VIP{"Sea_WindowVIP_1", "Sea_Lamp_1",     "Sea_BedVIP_1", "Sea_Byobu_1",
                                                        "Sea_Bonsai_1",    "Sea_TableVIP_1", "Sea_SofaVIP_1"};
// Holds a shower and a tub, the two types for which GetSeatRange gives the seats 0, and 1 to 2.
// Together they serve three seats.
inline const Ids FURNITURE_DEFAULT_UNLICK_SEA_BATH{"Sea_Painting_1", "Sea_Shower_1", "Sea_Flow_1", "Sea_Tub_1"};
// Begins with a single table. As the table at index 0 it serves one seat, since GetSeatRange gives
// two seats only from index 2 on.
inline const Ids FURNITURE_DEFAULT_UNLICK_SEA_CANTEEN{"Sea_CanteenWindow_1", "Sea_CanteenTable_1", "Sea_Counter_1"};
inline const Ids FURNITURE_DEFAULT_UNLICK_SEA_DIVER{"Sea_Mount_1", "Sea_Mount_1"};

// ---- guests and what they ask for ----
constexpr int UNKNOWN_VISITOR_CLICK_COUNT = 3, VISITOR_SPAWN_BY_AD = 3, VISITOR_SERVICE_HOBBY_LIMIT = 3, WEIGHT_MAX = 9999,
              WEIGHT_DEFAULT = 9980, NPC_SPECIAL = 10004, DEMAND_TIME_ATTENT = 10;
// The MIN and MAX values form pairs for a range, here 1.5 to 3 for the base hall and 2 to 3 for a
// guest. When tuning, keep each MIN at or below its MAX, because a random draw between swapped
// bounds is undefined for the standard distributions.
constexpr float BASEHALL_SPAWN_VISITOR_TIMECOLD_MIN = 1.5f, BASEHALL_SPAWN_VISITOR_TIMECOLD_MAX = 3, VISITOR_MOVESPEED = 200,
                VISITOR_TIMECOLD_MIN = 2, VISITOR_TIMECOLD_MAX = 3, UNKNOWN_VISITOR_PAUSE_TIME = 1, AD_VISITOR_MOVE_SPEED = 200,
                AD_VISITOR_X_OFFSET = 40, AD_VISITOR_Y_OFFSET = 100, AD_VISITOR_WAIT_DUA = 2, AD_VISITOR_WAIT_INTERVAL = 10,
                DEMADND_RIGHT_MAX = 340, DEMAND_TIME_LIMIT = 60;
// Two constants with the same value today, so a swapped use wouldn't show until one of them is
// changed. Check which kind of guest the calling code deals with before relying on either.
constexpr int VISITOR_SERVICE_COUNT = 3, VISITOR_SERVICE_COUNT_EQUIP = 3;  // after which a room's guest leaves, and a seat's
// The span is built from a count of units, with SECOND as the factor: 5 * 60 is 300 seconds, or
// five minutes. A bare 300 would mean 300 of the smallest units.
constexpr TimeSpan VISITOR_SPREAD_INTERVAL{5 * 60 * TimeSpan::SECOND};
// A scale of -1 on x mirrors left and right, while 1 on y keeps top and bottom. The size stays the
// same because both factors have the magnitude 1.
constexpr Vec2 SCALE_DEMAND_NORMAL{1, 1}, SCALE_DEMAND_FLIP{-1, 1};
// The A and B lists hold one service each and differ in it, so which one is given out changes what
// can be asked for at the start.
inline const Ids SERVICE_DEFAULT_UNLOCK_A{"xq_sw_hanbao"};
inline const Ids SERVICE_DEFAULT_UNLOCK_B{"xq_sw_shui"};
// A reference to list A and not a copy: it has the same contents and address. To switch the
// default to list B, bind it to that one; editing A changes what is read through both names.
inline const Ids& SERVICE_DEFAULT_UNLOCK = SERVICE_DEFAULT_UNLOCK_A;
// Each of the following lists belongs to one kind of room or seat. Their ids mix prefixes, as here
// operation_demand_ and xq_, so the kind of room can't be told from the prefix alone.
inline const Ids DEMAND_SPA_TYPES{"operation_demand_spa", "xq_spa_piao"};
// Three ids against two for the spa, so code that picks at random should take the bound from
// size() and not from a fixed number.
inline const Ids DEMAND_GYM_TYPES{"operation_demand_gym1", "operation_demand_gym2", "xq_js_maojin"};
inline const Ids DEMAND_MUSEUM_TYPES{"kb_yl_jiaojuan", "kb_qt_xiangji"};
inline const Ids DEMAND_BALLROOM_TYPES{"kb_qt_mic", "kb_qt_juice"};
inline const Ids DEMAND_COASTER_TYPES{"kb_yl_chepiao", "kb_yl_yangqi"};
inline const Ids DEMAND_SEA_DIVER{"sea_yl_qsmianzhao", "sea_yl_qsyanjing", "sea_yl_yangqi"};
// The longest of these lists, with six ids. With an even pick each would come up one time in six,
// and adding an id lowers the share of the others.
inline const Ids DEMAND_SEA_CANTEEN{"sea_sw_baozi", "sea_sw_cishen", "sea_sw_kaoyu", "sea_sw_lm", "sea_sw_shenghao", "sea_sw_yezhi"};
// The sea bath has two lists because its seats differ: seat 0 is at the shower, seats 1 and 2 at
// the tub. The lists share no id, so the seat has to be known before a demand is picked.
inline const Ids DEMAND_SEA_BATH_SHOWER{"sea_sh_cuozao", "sea_sh_linyu"};
inline const Ids DEMAND_SEA_BATH_TUB{"sea_sh_shampoo", "sea_sh_shuazi"};

// ---- coins and stars on the floor ----
constexpr int STAR_COUNT_MAX_PLANT = 5, COIN_COUNT_MAX = 10, COIN_COUNT_MAX_SERVICE = 5, STAR_COUNT_MAX_SERVICE = 1;
// The signs are part of the values: COIN_BURST_Y is positive while COIN_BURST_HEIGHT and both
// RANDOM_Y values are negative. Dropping a minus would move the coins or stars to the other side
// of their starting height.
constexpr float COIN_FLOW_OFFX = 0.05f, COIN_RANDOM_Y = -60, STAR_RANDOM_Y = -90, COIN_SPAWN_TIMECOLD = 10, COIN_SELECT_INTERVAL = 0.08f,
                COIN_BURST_Y = 100, COIN_BURST_HEIGHT = -200;

// ---- diaries and the handbook ----
constexpr int LIKING_VALUE_PER = 10, HOTEL_RES_IlluReward = 1, HotelRes_DiaryReward = 5;
// As a float, the value per heart lets a part of a heart be worked out: a liking of 50 divided by
// 200 gives 0.25. At LIKING_VALUE_PER, 10 a time, a heart takes 20 steps. The bubble's minimum is
// -60 and its maximum -10, so the larger number without its sign is the lower bound.
constexpr float LIKING_VALUE_PER_HEART = 200, DIARY_BUBBLE_RANDOM_Y_MIN = -60, DIARY_BUBBLE_RANDOM_Y_MAX = -10;

// ---- the service car ----
constexpr int DIAMOND_PER_SERVICE_ITEM = 3, DIAMOND_MAX_PER_SERVICE_BUY = 10, SPEED_UNIT_SECOND = 3600, TIME_LINE_COUNT_MAX = 2,
              TIME_LIMT_COUNT_MAX_PER_TASK = 3, CAR_SPEED_UP_AMOUNT_MIN = 5, CAR_SPEED_UP_FLAG_LIMIT = 3;
constexpr float SPEED_UNIT_CONVERT = 1, TIME_LINE_VISIBLE_LIMIT = 3;
// The third is written as 1667 thousandths, multiplied before the division so that whole units
// aren't lost. It comes to 1.667 seconds; three of them make 5.001 seconds and so just cover the
// full time. The two aren't linked: a change to the first needs a new number in the second.
constexpr TimeSpan PURCHASE_SP_UP_TIME{5 * TimeSpan::SECOND}, PURCHASE_SP_UP_TIME_Third{1667 * TimeSpan::SECOND / 1000};
// The limits must rise from left to right. With 4 items no bag shows, with 5 to 11 the first, and
// from 12 on the second as well.
constexpr int PURCHASE_CAR_LEVELS[] = {5, 12};  // items from which the car shows its first bag, and its second

// ---- income, prices and star levels ----
constexpr int OFFLINE_MAX_HOUR = 2, HotelRV_DiamondCost = 15, HotelRES_MINPerAd = 15, HotelRES_OfflineLimitAddPerAd = 1,
              HotelRES_offlineApCost = 30, THEME_UMLOCK_TERROR = 5, THEME_UNLOCK_SEA = 8;
// Floats, so dividing whole seconds keeps the fraction: 90 / SecondPerMinute is 1.5 and 5400 /
// SecondPerHour is 1.5, where int constants would give 1.
constexpr float SecondPerMinute = 60, SecondPerHour = 3600;
// These come to 900 and 600 seconds. They are a pair of their own, apart from OFFLINE_MAX_HOUR,
// which counts in hours and stands for 7200 seconds.
constexpr TimeSpan OFFLINE_MAX{15 * 60 * TimeSpan::SECOND}, OFFLINE_MIN{10 * 60 * TimeSpan::SECOND};

// ---- colours ----
constexpr Color Rgb(int r, int g, int b) { return {r / 255.0f, g / 255.0f, b / 255.0f, 1}; }
// Rgb takes channels from 0 to 255 and sets alpha to 1, so 140 becomes about 0.55. COLOR_LOCK
// needs to be see-through and is therefore written directly in the range 0 to 1, with alpha 0.76.
constexpr Color OPTION_FOCUS_COLOR = Rgb(140, 140, 140), COLOR_LOCK{0, 0, 0, 0.76f};
// The division by 255.0f in Rgb is in floating point: 193 becomes about 0.757. With an int divisor
// every channel below 255 would turn to 0.
constexpr Color COLOR_NORMAL = Rgb(40, 135, 67), COLOR_SUPER = Rgb(66, 142, 185), COLOR_EPIC = Rgb(255, 193, 0);  // of guests
constexpr Color DIARY_HEAD_COLORS[] = {Rgb(135, 69, 62), Rgb(93, 64, 60), Rgb(15, 98, 151)};
// Has three entries like DIARY_HEAD_COLORS. An index that is in range for one is in range for the
// other only while both have the same length, so extend them together.
constexpr Color DIARY_BG_COLORS[] = {Rgb(247, 132, 111), Rgb(120, 70, 54), Rgb(83, 150, 197)};

// ---- kinds of rooms and furniture ----
bool MultiVisitor(RoomType type);     // it has seats, each for a guest of its own
// Works by exclusion: the bath curtain, the stairs and the sea sand are turned down, and a newly
// added type counts as displayable until it is named there.
bool CanDisplay(FurnitureType type);  // the player may choose its look
// The seats of the room that one piece serves: the first, and the one after the last.
std::pair<int, int> GetSeatRange(FurnitureType type, int index);
// The end of the range minus its start: 1 for the sea shower, 2 for the tub, and 1 or 2 for a
// canteen table depending on its index. Furniture without seats of its own has the range {0, 0}
// and so gives 0, which makes a loop over its seats do nothing.
int GetSeatCount(FurnitureType type, int index);
// Rooms earn in four classes: 0 guest rooms, 1 the spa and its like, 2 the gym and its like, 3 rides.
constexpr int INCOME_CLASSES = 4;
// A room type that isn't listed falls into class 0. The result also picks one of the four fields
// in HotelOfflineData::WaiterBonus, which doesn't check it, so a fifth class needs a field there
// and a higher INCOME_CLASSES. Any class above 0 also makes MultiVisitor true.
int IncomeClass(RoomType type);

// These four are plain casts with no range check: a number without a matching enumerator passes
// through and matches no named case later. Check numbers from tables or saves before or after the
// call.
constexpr PlantEquipType ToPlantType(int value) { return PlantEquipType(value); }
constexpr SpaEquipType ToSpaType(int value) { return SpaEquipType(value); }
constexpr GymEquipType ToGymType(int value) { return GymEquipType(value); }
constexpr DanceryEquipType ToDanceryType(int value) { return DanceryEquipType(value); }

}  // namespace hotel::HotelCommon
