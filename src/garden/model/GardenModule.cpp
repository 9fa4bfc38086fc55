/*
 * Ties the garden to the rest of the game: it answers other features' messages, opens the garden
 * and takes it down again. Enter registers the panel source, credits energy and starts the
 * loading, which ends in Open. Exit shows the clouds and hands them Leave, which stops the
 * motions, removes the panels, disposes of the managers and releases the assets before the hotel
 * tab is asked to open. Two play commands reach the same states without the usual way in.
 */
#include "doors/Garden.h"
#include "doors/Hotel.h"
#include "doors/Main.h"
#include "engine/base/PlayCommand.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/assets/ResourcesUtils.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "garden/model/FPgameManager.h"
#include "garden/model/FlowerRoomManager.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/GardenManager.h"
#include "garden/model/GardenResources.h"
#include "garden/model/Guide.h"
#include "garden/model/UICommon.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"

namespace garden {

namespace {

struct GardenPanels : IPanelExtend {
    // Panels of this module are looked up in the garden's asset group, so a template can be had
    // only once that group has been loaded.
    const Template* GetPanelObject(const std::string& panel) override {
        return AddressablesUtils::GetPrefabWithPair(ResourcesType::garden, panel);
    }

    void Clear() override {
        for (const AnyPanel* panel : EXIT_PANELS) Panels().HidePanel(*panel, true, true);
    }
};

// Opens the garden when the player walks in from the hotel, ends all of it on the way back, and answers the other features.
class GardenModule : public IModule {
public:
    void Init() override {
        // The handlers go through I() at the time of the message instead of keeping a manager,
        // since Leave disposes of the managers and a later entry works with new ones.
        On(MSG_Garden_CatchUpEnergy, {this, [] { GardenManager::I().InitTimmer(); }});
        On(MSG_Garden_UpdateProperty, &RefreshCounters);
        On(MSG_PROFIT_REFRESH, &RefreshCounters);
        On(MSG_Garden_Tut_goflowerroom, {this, [] { Panels().Notification(Tut_goflowerroom); }});
        On(MSG_Garden_EndTutorial, {this, [] { Guide::Lock(false); }});
        On(MSG_Garden_Tut_clickOrderBtn, {this, [] { Panels().Notification(Tut_clickOrderBtn); }});
        // Asking isn't a pure read: CalculateAp first credits a point that has fallen due, which
        // changes the save.
        On(MSG_Garden_Energy, {this, [] { return GardenManager::I().CalculateAp(); }});
        On(MSG_Garden_GetFeiLiaoBtn, {this, [] { return Panels().NotificationFunc(GetFeiLiaoBtn); }});
        On(MSG_Garden_GetSeedBtn, {this, [] { return Panels().NotificationFunc(GetSeedBtn); }});
        // The order mode is kept in the session, so this can be answered without bringing up a
        // GardenManager.
        On(MSG_Garden_HasOrders, &GardenManager::HasOrders);
    }

    void Enter() override {
        // The mode would otherwise last from the previous visit. The "garden orders" command thus
        // has an effect only when given after the entry.
        GardenManager::ABType_Order() = ABTest_Order::notOrder;
        SDKManager::OnEvent_Qv_CommonData("Garden");
        EventManager::GardenEnter();
        AudioManager::PlayBGM(AudioCommon::BGM_Garden);
        // Has to be in place before Open runs, which shows GardenMain_Panel by way of this source.
        ModuleManager::I().AddPanelExtend(ModuleType::Garden, std::make_shared<GardenPanels>());
        GardenManager::I().InitTimmer();
        // The rest of the entry waits in Open until the tables, sprites and texts have been asked
        // for and loaded.
        GardenResources::I().LoadResources(&Open);
    }

    void Exit() override {
        EventManager::EventTimmer(ETimmerType::Garden_Main, false);
        // Leave isn't called here but passed to the cloud panel, so that the garden isn't taken
        // apart in plain view.
        Panels().ShowPanel(UICommon::CLOUD_LOADING_PANEL, Action<>(&Leave), ModuleManager::I().Invoke(MSG_Hotel_Theme), {});
    }

private:
    static void RefreshCounters() {
        Panels().Notification(Main_UpdateProperty);
        Panels().Notification(FPGame_UpdateProperty);
    }

    static void Open() {
        EventManager::TimmerInit(ETimmerType::Garden_Main);
        // The main panel is put up before the clouds go, so no empty screen shows between them.
        Panels().ShowPanel(GardenMain_Panel);
        Panels().HidePanel(UICommon::CLOUD_LOADING_PANEL, true);
    }

    static void Leave() {
        // Stops delayed actions and flights first, since their callbacks could reach for panels
        // and managers that the next steps remove.
        Utils::KillAllTween(ModuleType::Garden);
        // The panels go first: one that asked a manager as it is hidden would bring that back.
        ModuleManager::I().RemovePanelExtend(ModuleType::Garden);
        FlowerRoomManager::I().Dispose();
        FPgameManager::I().Dispose();
        GardenManager::I().Dispose();
        // Goes after the other managers, which read their tables and pictures from it.
        GardenResources::I().Dispose();
        I18n::Instance().RemoveExt(LANGUAGE_Garden);
        Utils::StopAllCoroutineWithType(ModuleType::Garden);
        // Assets are released last, when the panels, tables and routines that use them are gone.
        AddressablesUtils::ReleaseAll(ResourcesType::garden);
        ResourcesUtils::UnloadAll(ResourcesType::garden);
        ModuleManager::I().Notification(MSG_MAIN_PANEL_Open, MAIN_TAB_HOTEL, true);
    }
};

}  // namespace

MODULE(Garden, GardenModule)

// From whatever is on the screen, as the lobby's gate does once its clouds have closed.
PLAY_COMMAND("enter garden", "", [](const PlayWords&) {
    using enum ModuleType;
    ModuleManager::I().ModuleExit(Main | Hotel | Account | Travel | Illustrated);
    // Walks a copy of the stack, because hiding a panel can change the stack itself during the
    // loop.
    for (const std::string& panel : std::vector(Panels().Stack())) Panels().HidePanel(panel, true, true);
    ModuleManager::I().ModuleEnter(Garden);
})
PLAY_COMMAND("garden orders", "", [](const PlayWords&) { GardenManager::ABType_Order() = ABTest_Order::haveOrder; })

}  // namespace garden
