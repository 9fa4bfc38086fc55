#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Math.h"
#include "framework/base/BigNum.h"

// The numbers, keys and names that the whole game shares. Other rooms have constants of their own.
namespace Common {

// ---- keys of the save ----
constexpr const char *ProfitSaveDataPath = "ProfitSaveData", *PropertySaveDataPath = "PropertySaveData",
                     *LevelSaveDataPath = "LevelSaveData", *UserDataPath = "UserSettingData", *UserCompensateData = "UserCompensateData",
                     *TutorialDataPath = "TutorialData", *EventDataPath = "EventData", *PurchasesTokenDataPath = "PurchasesTokenData",
                     *SignInDataPath = "SignInData", *DetectiveSkinSaveDataPath = "DetectiveSkinSaveData",
                     *QuestionnaireSaveDataPath = "QuestionnaireSaveData", *LevelSundrySaveDataPath = "LevelSundrySaveData",
                     *CloakSaveDataPath = "CloakSaveDataPath", *DeliveryDataPath = "DeliveryCacheData",
                     *GardenFPgameSaveDataPath = "GardenFPgameSaveData", *GardenFlowerRoomDataPath = "GardenFlowerRoomData",
                     *GardenFlowerRoomOrderDataPath = "GardenFlowerRoomOrderData", *GardenDataPath = "GardenData",
                     *TestFlightSaveDataPath = "TestFlightSaveData", *StoreSaveDataPath = "StoreSaveData",
                     *StoreGiftPopDataPath = "StoreGiftPopData", *PassSaveDataPath = "PassSaveData";

// ---- versions, compared as dotted numbers ----
constexpr const char *VERSION_CLEAR_HOTEL = "0.9.9.2", *VERSION_BOXREWARD = "0.9.9.10", *VERSION_CLEAR_HOTEL_2 = "0.9.9.30",
                     *VERSION_REPAIR_STAR = "1.1.0.0", *VERSION_SERVICE_CAR = "1.1.3.0", *VERSION_SERVICE_SKIN = "1.1.4.0",
                     *VERSION_NEW_STORE_PRE = "1.6.2.0", *VERSION_PASS = "1.7.0.0", *VERSION_Monetize = "1.7.2.0",
                     *VERSION_CURRENT_Monetize_C = "1.7.3.0", *VERSION_CURRENT = "1.8.13.0";

// ---- energy ----
constexpr int AP_RECOVER_LIMIT = 80;
// At this pace the way from 0 to AP_RECOVER_LIMIT takes 80 * 120 = 9600 seconds, or 2 hours 40
// minutes.
constexpr int REAL_AP_RECOVER_TIMECOLD = 120;  // seconds a point
constexpr int AP_RECOVE_COUNT = 1;             // points that come at a time
// A full 80 points pay for 26 actions, 78 points in all, and leave 2 over.
constexpr int AP_ACTION_COST = 3;              // of analysing clues
// Three balances of the first energy and the seconds a point; the game is played with A.
constexpr int AP_INIT_A = 80, AP_INIT_B = 50, AP_INIT_C = 60;
// Balance A repeats two values from above: AP_INIT_A equals AP_RECOVER_LIMIT and this 120 equals
// REAL_AP_RECOVER_TIMECOLD. They are separate literals, so changing one doesn't move the other.
constexpr int AP_RECOVER_TIME_COLD_A = 120, AP_RECOVER_TIME_COLD_B = 60, AP_RECOVER_TIME_COLD_C = 300;

// ---- economy ----
constexpr int PROPERTY_INIT_COIN = 200, PROPERTY_INIT_TIPS = 1;
// At AP_ACTION_COST of 3, REWARD_AP pays for ten actions.
constexpr int REWARD_TIPS = 1, REWARD_AP = 30;
constexpr int SECONDS_PER_HOUR = 3600;
// As a float, PRICE_UNIT makes a division by it keep the fraction: 1990000 / PRICE_UNIT is about
// 1.99, where two ints would give 1.
constexpr float EVENT_COIN_SPAWN_SPEED = 0.5f, PRICE_UNIT = 1000000;
constexpr int DIAMOND_PER_WAITER_AD = 10, ROOM_REWARD_MIN = 11, GIFT_OFF_VALUE = 50;
constexpr int ADTIMES_PER_DAY = 3, ADTIMES_PER_DAY_TIPS = 5, ADTIMES_PER_DAY_AP = 3;
// A span is built from its smallest units, hence the factor SECOND. The three are one day, two
// minutes and no time at all.
constexpr TimeSpan DIAMOND_VIDEO_INTERVAL{86400 * TimeSpan::SECOND}, DIAMOND_VIDEO_INTERVAL_PER{120 * TimeSpan::SECOND},
    DIAMOND_VIDEO_INTERVAL_PER_HOTELRV{0};
constexpr int DIAMOND_PER_VIDEO = 15;
constexpr int GIFT_DIAMOND = 50, GIFT_TIPS = 3, GIFT_COINS = 2000, GIFT_AP = 20;
// GOODS_VALUE_APGIFT is the same 9999 that GoodsCount returns for apGift. That one is written out
// in Goods.cpp, so a change has to be made in both places.
constexpr int GOODS_VALUE_DIAMOND_DAILY = 10, GOODS_VALUE_APGIFT = 9999, DIAMOND_PER_FURNITURE = 15;
// The same steps stand as separate literals in GOODS_OFF_A, for coins_3 to coins_5.
constexpr int OFF_MIN = 15, OFF_MID = 20, OFF_MAX = 25;
constexpr int SKIN_TRIAL_BEGIN_LEVEL_COUNT = 5, SKIN_DEFAULT_ID = 10001;
constexpr int Monetize_HotelOffline = 15, Monetize_HotelRoomSkip = 10, Monetize_DecodeSkip = 30, Monetize_TavgSkip = 15,
              Monetize_HotelServiceCar = 20, Monetize_DecodeTimmer = 10, Monetize_GardenAp = 15, Monetize_DecodeFreeze = 30;

// ---- texts that numbers go into ----
constexpr const char *TIME_NONE = "--:--", *FORMAT_PERCENT = "{0}%", *AP_FORMAT = "-{0}", *STORE_OFF_FORMAT = "-{0}%",
                     *STORE_ADD_FORMAT = "+{0}", *ADTIMES_PER_DAY_FORMAT = "{0}({1}/{2})", *ADTIMES_PER_DAY_FORMAT_AR = "{0} {1}/{2}",
                     *AP_REDUCE_TEXT_FORMAT = "<sprite=0>-{0}", *COIN_TEXT_FORMAT = "<sprite=0>{0}", *STAR_TEXT_FORMAT = "<sprite=0>+{0}",
                     *TEXT_FORMAT_SINGLE_SPRITE = "<sprite=0>{0}", *DIAMOND_TEXT_FORMAT = "<sprite=0>{0}";
// How a duration or a date is written; a backslash keeps the next character as it is.
constexpr const char *DT_FORMAT_MINUTE = "mm\\:ss", *DT_FORMAT_HOUR = "hh\\:mm\\:ss", *DT_FORMAT_HOUR_DAY = "dd\\.hh\\:mm\\:ss",
                     *DT_FORMAT_DAY = "yyyy\\/MM\\/dd";
// SKELETONDATA_NAME takes a text, not a number: abc becomes abc_SkeletonData.
constexpr const char *SKELETONDATA_NAME = "{0}_SkeletonData", *BUR_GUIDE = "BUY", *CycleOffset = "CycleOffset";

// ---- assets ----
constexpr const char *PREFAB_UTILS_CURVES = "Utils/Curves", *PREFAB_COINEFFECT = "Utils/CoinEffect", *PREFAB_APEFFECT = "Utils/APEffect",
                     *PREFAB_HOTEL_COINEFFECT = "Utils/HotelCoinEffect", *TEX_PATH = "Textures/{0}", *TEX_REPEAT_ORI = "repeat_ori",
                     *TEX_REPEAT_HALLOWEEN = "repeat_halloween", *TEX_REPEAT_XMAS = "repeat_Xmas";

// ---- placements of interstitial adverts ----
constexpr const char *InterstitialAd_list = "list", *InterstitialAd_replay = "replay", *InterstitialAd_completed = "completed",
                     *InterstitialAd_next = "next";

// ---- goods; their tables are in GoodsTables.h ----
constexpr const char *GOODS_DIAMOND_DAILY = "diamond_daily", *GOODS_GIFT = "inapp_giftfreshmen", *GOODS_NOADS = "noads",
                     *GOODS_DIAMOND_2 = "inapp_diamond_2", *GOODS_DIAMOND_3 = "inapp_diamond_3", *GOODS_DIAMOND_4 = "inapp_diamond_4",
                     *GOODS_AP_GIFT = "inapp_staminagift", *GOODS_AP_GIFT_Monetize = "inapp_staminagift2", *GOODS_TIPS_2 = "inapp_hint_2",
                     *GOODS_TIPS_3 = "inapp_hint_3", *GOODS_TIPS_4 = "inapp_hint_4";

// ---- colours ----
constexpr const char* MURDER_COLS[] = {"#99694A", "#245B87", "#7F181D", "#73441B", "#405F34"};
// White in either case; only the opacity changes, 200 / 255 or about 0.78 at Xmas and 100 / 255 or
// about 0.39 otherwise. Halloween has no case of its own here.
Color COL_REPEAT();  // of the tiled background, by the festival in force
// Fully opaque, a red at Xmas and an amber otherwise. The components are bytes divided by 255, so
// 202 becomes about 0.79.
Color COL_BG();

}  // namespace Common
