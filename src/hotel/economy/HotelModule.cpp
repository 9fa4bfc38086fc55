#include "doors/Hotel.h"
#include "doors/Main.h"
#include "engine/base/Session.h"
#include "engine/touch/Input.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/SaveRepairs.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"

namespace hotel {

namespace {

using Panels = std::span<const AnyPanel>;

// Besides HOTEL_POP_WINDOWS, queued pop-ups wait for these, which open unasked or at the end of a guide.
constexpr AnyPanel ANNOUNCEMENTS[] = {STAR_LEVEL_UP_PANEL, SERVICE_REWARD_PANEL, VISITOR_UNLOCK_PANEL, FURNITURE_GIFT_PANEL,
                                      COMPENSATE_PANEL,    COMPENSATE_CAR_PANEL, HOTEL_SWITCH_PANEL};

void RegisterPopUps(Panels popUps) {
    for (auto& panel : popUps) UIPanelManager::I().SetPopWindow(panel.name);
}

void StopMotion(ModuleType module) {
    Utils::KillAllTween(module);
    Utils::StopAllCoroutineWithType(module);
}

void WithdrawPopUps(Panels popUps) {
    for (auto& panel : popUps) UIPanelManager::I().RemovePopWindow(panel.name);
}

void DestroyPanels(Panels panels, Panels popUps) {
    WithdrawPopUps(popUps);
    for (auto& panel : panels) UIPanelManager::I().HidePanel(panel, true, true);
}

std::optional<bool> AnyRoomUnlocked(std::vector<int> positions) {
    auto& tower = HotelCrossResources::GetRoomDatas(true);
    for (int position : positions) {
        if (position < 1 || position > std::ssize(tower)) return false;
        // No record is made here: while the hotel isn't loaded it would lack its curtain and its stair.
        auto room = HotelDataManager::I().GetRoomSaveData(tower[position - 1]->ID, false);
        if (room && room->CurRoomState != RoomState::lock) return true;
    }
    return std::nullopt;
}

int StarTarget(int level) {
    auto& stars = HotelCrossResources::GetStarDatas();
    return stars.empty() ? 0 : stars[std::clamp<int>(level, 0, std::ssize(stars) - 1)].starValue;
}

int DiamondPrice(const std::string& furniture) {
    if (ABTestManager::Hotel_RES()) {
        auto& prices = Lookup(HotelCrossResources::FurnSaleInfoPairRES(), furniture);
        return prices ? Lookup(prices->CostByType, ECostType::diamond) : 0;
    }
    auto piece = HotelCrossResources::GetFurnitureUnLockData(furniture);
    return piece ? Lookup(HotelCrossResources::FurnSaleInfoPair(), piece->type).costValue : 0;
}

int HiresOf(int id) {
    constexpr int OF_THE_BEST = 10;  // who is hired at once, for the diamonds of so many hires
    auto& records = HotelDataManager::I();
    auto waiter = HotelResources::I().GetWaiterData(id);
    int hires = records.GetWaiterSaveDataInfo(id)->adTimes;
    if (!waiter || (hires < waiter->adMax && !Contains(records.WaiterSaveData().owned, id))) return hires;
    return HasFlag(waiter->costType, ECostType::incentive) ? waiter->adMax : OF_THE_BEST;
}

// The gift is paid before it is shown, so that a game that ends during the celebration has it.
void CelebrateLevel(int levelBefore) {
    int level = PropertyManager::UserStarLv();
    for (auto& [service, count] : HotelResources::I().GetStarRewards(levelBefore, level))
        ServicePurchaseManager::I().ServiceModified(true, service, true, count);
    UIPanelManager::I().EnqueuePanelPop(STAR_LEVEL_UP_PANEL, levelBefore, level);
}

// The hotel, as the other features reach it. It also takes the hotel down when that is left or changes its theme.
class HotelModule : public IModule {
public:
    void Init() override {
        SaveRepairs::DeleteOlderRecords();
        UIPanelManager::I().SetPopWindow(HOTEL_UNLOCK_PANEL.name);  // it shows before the hotel is first entered
        ListenForScreens();
        ListenForEconomy();
        auto& input = Session::Get<Input>();
        for (Signal<>* signal : {&input.onFocusLost, &input.onFocusGained})
            signal->Add({this, [] { HotelPropertyManager::I().NoteEarnings(); }});
    }
    void Enter() override {
        HotelPropertyManager::I().CheckDaily();
        RegisterPopUps(UICommon::HOTEL_POP_WINDOWS);
        RegisterPopUps(ANNOUNCEMENTS);
    }
    void Exit() override {
        ClearDisplay();
        HotelManagers::I().Dispose();
    }

private:
    void ListenForScreens() {
        auto panels = &UIPanelManager::I;
        On(MSG_PROFIT_REFRESH, {this, [=] {
            panels().Notification(Hotel_refreshStarLV);
            panels().Notification(OfflinePanel_refreshProfit);
        }});
        On(MSG_Hotel_StarLevelUp, &CelebrateLevel);
        On(MSG_Hotel_RefreshCashier, {this, [=] { panels().Notification(Hotel_refreshCashier); }});
        On(MSG_Hotel_TutorialCheck, {this, [=] { panels().Notification(Hotel_Tutorial_Check); }});
        On(MSG_Hotel_ShowUnlock, {this, [=](Action<> closed) { panels().ShowPanel(HOTEL_UNLOCK_PANEL, closed); }});
        On(MSG_Hotel_ChangeTheme, {this, &HotelModule::ChangeTheme});
        On(MSG_Hotel_Theme, {this, [] { return static_cast<int>(HotelCommon::ShownTheme()); }});
        On(MSG_Hotel_LoadCrossResources, {this, [](bool atOnce) { HotelCrossResources::LoadResources(atOnce); }});
    }

    void ListenForEconomy() {
        constexpr int FURNITURE = 0;
        auto economy = &HotelPropertyManager::I;
        On(MSG_Hotel_BankOfflineProfit, {this, [=](bool cumulate) { economy().GetOfflineProfit(cumulate); }});
        On(MSG_Hotel_GrantReadyFurniture, {this, [=] { economy().DealFurnitureSuitReady(); }});
        On(MSG_Hotel_ThemeUnlockCheck, {this, [=] { economy().DealHotelThemeUnlock(); }});
        On(MSG_Hotel_Grant, {this, [=](int kind, std::string id) {
            if (kind == FURNITURE) economy().GrantFurniture(id);
        }});
        On(MSG_Hotel_AnyRoomUnlocked, {this, [](std::vector<int> positions) { return AnyRoomUnlocked(positions); }});
        On(MSG_Hotel_StarLevel, {this, [=] { return economy().UserStarLvCalu(); }});
        On(MSG_Hotel_StarTarget, {this, [](int level) { return StarTarget(level); }});
        On(MSG_Hotel_ProfitOfSeconds, {this, [=](int seconds) { return economy().GetOfflineProfitWithSecondStore(seconds); }});
        On(MSG_Hotel_FurnitureOffer, {this, [=](std::string id) { return FurnitureOffer{economy().HasFurniture(id), DiamondPrice(id)}; }});
        On(MSG_Hotel_WaiterAdTimes, &HiresOf);
    }

    void ClearDisplay() {
        HotelManagers::I().closing();
        StopMotion(ModuleType::Hotel);
        ModuleManager::I().Notification(MSG_Main_DemandView_Clear);
        WithdrawPopUps(ANNOUNCEMENTS);
        DestroyPanels(UICommon::HOTEL_EXIT_PANELS, UICommon::HOTEL_POP_WINDOWS);
        UIPanelManager::I().HotelHandleContent()->DestroyChildren();  // items on their way to a guest fly above the screen
    }

    void ChangeTheme() {
        ClearDisplay();
        HotelCrossResources::ChangeTheme();
        HotelManagers::I().DisposeAllManagers(false);
    }
};

// The handbook. It reads the hotel's tables and records, so its end lets go of them too.
class IllustratedModule : public IModule {
public:
    void Enter() override { RegisterPopUps(UICommon::HOTEL_POP_WINDOWS_Illustrated); }
    void Exit() override {
        StopMotion(ModuleType::Illustrated);
        // Closing one entry opens the next that waits.
        while (UIPanelManager::I().Live(DIARY_POPUP_PANEL.name)) UIPanelManager::I().HidePanel(DIARY_POPUP_PANEL, true, true);
        DestroyPanels(UICommon::HOTEL_EXIT_PANELS_Illustrated, UICommon::HOTEL_POP_WINDOWS_Illustrated);
        I18n::Instance().RemoveExt(HotelCommon::LANGUAGE_DIARY);
        HotelManagers::I().Dispose();
    }
};

}  // namespace

MODULE(Hotel, HotelModule)
MODULE(Illustrated, IllustratedModule)

}  // namespace hotel
