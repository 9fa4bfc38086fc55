#pragma once
#include <memory>
#include <string>

#include "doors/HotelPanel.h"
#include "engine/base/Action.h"
#include "framework/base/BigNum.h"
#include "framework/panels/UICommon.h"

// The hotel's panels and their messages. The hotel screen itself, which other features speak to, is in doors/HotelPanel.h.
namespace hotel {

enum class HotelTheme;
enum class PlantEquipType;
enum class ServiceType;
struct CompensateData;
struct HotelEventData;
struct VisitorData;
struct VisitorDiaryData;
struct VisitorDisplayData;

// ---- progress ----
enum class ThemeGuide { switchButton, garden, sea };
constexpr Panel<Action<>> HOTEL_UNLOCK_PANEL{"HotelUnlockPanel"};  // called when it closes
constexpr Panel<> HOTEL_SWITCH_PANEL{"HotelSwitchPanel"};
constexpr Panel<HotelTheme> THEME_UNLOCK_PANEL{"ThemeUnlockPanel"};
constexpr Panel<ThemeGuide> THEME_GUIDE_PANEL{"ThemeGuidePanel"};
constexpr Panel<int, int> STAR_LEVEL_UP_PANEL{"StarLevelUpPanel"};  // the level before, and that reached
constexpr Panel<> STAR_DETAIL_PANEL{"StarDetailPanel"};
constexpr Panel<> TASK_PURE_PANEL{"TaskPurePanel"};
constexpr PanelMessage<void()> Task_progressed{TASK_PURE_PANEL, 0};
constexpr Panel<Visitor*> VISITOR_UNLOCK_PANEL{"VisitorUnlockPanel"};

// ---- decoration: room, kind of slot, which one of that kind ----
constexpr Panel<int, FurnitureType, int> HOTEL_DISPLAY_PANEL{"HotelDisplayPanel"}, FURNITURE_OPEN_PANEL{"FurnitureOpenPanel"};
constexpr Panel<> FURNITURE_GIFT_PANEL{"FurnitureGiftPanel"};
constexpr Panel<std::shared_ptr<RoomSaveData>> HOTEL_LEVEL_UP_PANEL{"HotelLevelUpPanel"};
constexpr PanelMessage<void(FurnitureType, int index)> LvUp_open{HOTEL_LEVEL_UP_PANEL, 0};                           // None: all pieces
constexpr PanelMessage<void()> LvUp_SaveData_change{HOTEL_LEVEL_UP_PANEL, 1}, Hotel_LvUpMode_exit{HOTEL_PANEL, 13};  // nobody acts on them
constexpr PanelMessage<void()> HotelDisplay_RefreshDiamond{HOTEL_DISPLAY_PANEL, 1}, HotelDisplay_RefreshCoin{HOTEL_DISPLAY_PANEL, 2};

// ---- services ----
using ServicePanel = Panel<std::shared_ptr<ServiceData>>;
constexpr Panel<ServiceType> HOTEL_SERVICE_PANEL{"HotelServicesPanel"};
constexpr PanelMessage<void(ServiceType)> Service_showType{HOTEL_SERVICE_PANEL, 0};
constexpr PanelMessage<void(std::shared_ptr<RoomSaveData>, std::shared_ptr<DemandCommand>)> Service_update_roomData{HOTEL_SERVICE_PANEL, 2};
constexpr PanelMessage<void(std::string service)> Service_updateOptionWithID{HOTEL_SERVICE_PANEL, 3};
constexpr PanelMessage<void()> Service_fakeHide{HOTEL_SERVICE_PANEL, 4};  // it is hidden next, and the mode goes on
constexpr PanelMessage<Node*(std::string service)> Service_pictureOf{HOTEL_SERVICE_PANEL, 5};
constexpr ServicePanel SERVICES_UNLOCK_PANEL{"ServicesUnlockPanel"}, SERVICE_GET_PANEL{"ServiceGetPanel"},
    SERVICE_ITEM_PANEL{"ServiceItemPanel"};
constexpr Panel<> SERVICE_PURCHASE_PANEL{"ServicePurchasePanel"};
// Coins, items, whether it is part of the guide, whether it is a star level's gift.
constexpr Panel<BigNum, OrderedMap<std::string, int>, bool, bool> SERVICE_REWARD_PANEL{"ServiceRewardPanel"};

// ---- money ----
constexpr Panel<> WAITER_PANEL{"WaiterPanel"}, NEW_WAITER_PANEL{"NewWaiterPanel"};
constexpr Panel<> OFFLINE_PANEL{"OfflinePanel"}, NEW_OFFLINE_PANEL{"NewOfflinePanel"};
constexpr PanelMessage<void()> OfflinePanel_refreshProfit{NEW_OFFLINE_PANEL, 1};
constexpr Panel<std::shared_ptr<HotelEventData>> HOTEL_EVENT_PANEL{"HotelEventPanel"}, NEW_HOTEL_EVENT_PANEL{"NewHotelEventPanel"};
constexpr Panel<std::shared_ptr<CompensateData>> COMPENSATE_PANEL{"CompensatePanel"};
constexpr Panel<> COMPENSATE_CAR_PANEL{"CompensateCarPanel"};

// ---- production ----
constexpr Panel<int, PlantEquipType> HOTEL_PLANT_PANEL{"HotelPlantPanel"};  // each int is the room
constexpr Panel<std::shared_ptr<ServiceData>, int> PLANT_OPERATE_PANEL{"PlantOperatePanel"};
constexpr Panel<int> PLANT_AD_PANEL{"PlantADPanel"};
constexpr PanelMessage<void()> HotelPlant_RefreshView{HOTEL_PLANT_PANEL, 1}, HotelPlant_PointAtAdvert{HOTEL_PLANT_PANEL, 5};
constexpr PanelMessage<void(std::optional<PlantEquipType>)> HotelPlant_RefreshQueue{HOTEL_PLANT_PANEL, 2};  // none: of all
constexpr PanelMessage<void(PlantEquipType, bool working)> HotelPlant_WorkState{HOTEL_PLANT_PANEL, 3};
constexpr PanelMessage<void(PlantEquipType, float secondsLeft)> HotelPlant_TimeCold{HOTEL_PLANT_PANEL, 4};
constexpr PanelMessage<void(int room, PlantEquipType)> Hotel_machineTapped{HOTEL_PANEL, 35};
constexpr PanelMessage<void(int room, bool open, bool play)> Hotel_PlantDoorCtrl{HOTEL_PANEL, 37};

// ---- the handbook ----
template <class... More>
using DiaryPanel = Panel<std::shared_ptr<VisitorData>, std::shared_ptr<VisitorDisplayData>, std::shared_ptr<VisitorDiaryData>, More...>;
constexpr Panel<> ILLUSTRATED_PANEL{"IllustratedPanel"};
constexpr PanelMessage<void(bool hide)> Illustrated_fakeHide{ILLUSTRATED_PANEL, 1};  // a full screen covers the hub
constexpr PanelMessage<void(int guest)> Illustrated_Option_RefreshRedMark{ILLUSTRATED_PANEL, 2};
constexpr DiaryPanel<std::string, bool> DIARY_POPUP_PANEL{"DiaryPopUpPanel"};  // the entry; whether it was found in the hotel
constexpr DiaryPanel<> DIRAY_BOOK_GUIDE_PANEL{"DiaryBookGuidePanel"}, DIARY_BOOK_PANEL{"DiaryBookPanel"};

namespace UICommon {

using namespace ::UICommon;

constexpr float HOTEL_OPERATE_HEIGHT = 860, HOTEL_OPERATE_HEIGHT_MIN = 711, MAIN_BOTTOM_HEIGHT = 158;

// Destroyed when their module ends.
constexpr AnyPanel HOTEL_EXIT_PANELS[] = {
    HOTEL_PANEL,          TASK_PURE_PANEL,        HOTEL_DISPLAY_PANEL,   FURNITURE_GIFT_PANEL, HOTEL_UNLOCK_PANEL,    WAITER_PANEL,
    OFFLINE_PANEL,        HOTEL_SERVICE_PANEL,    SERVICES_UNLOCK_PANEL, HOTEL_EVENT_PANEL,    NEW_HOTEL_EVENT_PANEL, FURNITURE_OPEN_PANEL,
    VISITOR_UNLOCK_PANEL, COMPENSATE_PANEL,       HOTEL_PLANT_PANEL,     PLANT_OPERATE_PANEL,  PLANT_AD_PANEL,        STAR_LEVEL_UP_PANEL,
    SERVICE_GET_PANEL,    SERVICE_PURCHASE_PANEL, SERVICE_REWARD_PANEL,  SERVICE_ITEM_PANEL,   HOTEL_SWITCH_PANEL,    STAR_DETAIL_PANEL,
    NEW_WAITER_PANEL,     NEW_OFFLINE_PANEL};
constexpr AnyPanel HOTEL_EXIT_PANELS_Illustrated[] = {ILLUSTRATED_PANEL, DIARY_POPUP_PANEL, DIRAY_BOOK_GUIDE_PANEL, DIARY_BOOK_PANEL};
// While one of these shows, queued pop-ups wait.
constexpr AnyPanel HOTEL_POP_WINDOWS[] = {OFFLINE_PANEL, THEME_GUIDE_PANEL, STAR_DETAIL_PANEL, NEW_OFFLINE_PANEL, THEME_UNLOCK_PANEL};
constexpr AnyPanel HOTEL_POP_WINDOWS_Illustrated[] = {DIARY_POPUP_PANEL};

}  // namespace UICommon

}  // namespace hotel
