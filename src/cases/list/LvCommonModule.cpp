/*
 * Ties running cases to the list of cases. Init registers handlers for panel changes, for messages
 * and for the hooks of CaseList, and nearly all of them pass the call on to LevelManager. Enter
 * and Exit then clear away panels around each case.
 */
#include "cases/list/LvCommonModule.h"

#include "cases/engine/panel/CaseReward.h"
#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "doors/LevelPanel.h"
#include "doors/LvCommon.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {

// One flag serves as both of HidePanel's last arguments, so they are always equal here.
template <size_t N>
void Hide(const AnyPanel (&panels)[N], bool destroy) {
    for (const AnyPanel& panel : panels) UIPanelManager::I().HidePanel(panel, destroy, destroy);
}

}  // namespace

void LvCommonModule::Init() {
    using namespace UICommon;
    for (const char* window : {MURDER_UNLOCK_PANEL.name, NEW_CLOTHES_PANEL.name, BOX_REWARD_PANEL.name, COMIC_PANEL.name, SKIP_PANEL.name})
        UIPanelManager::I().SetPopWindow(window);
    // Only closings are passed on; LevelManager hears nothing of a panel that opens.
    UIPanelManager::I().onDepth.Add({this, [](const std::string& panel, PanelLevel, bool shown) {
        if (!shown) LevelManager::I().PopUpClosed(panel);
    }});

    // These are the panels that Exit hides too, but here they are not destroyed.
    On(MSG_LvCommon_CloseEndPanels, {this, [] { Hide(UICommon::EXIT_PANELS, false); }});
    On(MSG_LvCommon_MarkMurders, {this, [] { LevelManager::I().MurderRedMarkSet(1); }});
    On(MSG_LvCommon_RefreshList, {this, [] { UIPanelManager::I().Notification(Level_PassRefreshLevel); }});
    // The lambda returns by value, so whoever asks gets a copy of the list and can't change
    // LevelManager's own.
    On(MSG_LvCommon_CompletedLevels, {this, [] { return LevelManager::I().CompletedLevelList; }});

    CaseList& list = CaseList::I();
    // The order matters: the case is recorded as completed before the next one is dealt with and
    // before CheckTut looks at what it opens. The false names the normal list, not the murders.
    list.levelCompleted.Add({this, [](LevelListData& data, bool real) {
        LevelManager::I().LevelCompleted(data, real);
        LevelManager::I().NextLevelWaitUnlock(data, false);
        LevelManager::I().CheckTut(data);
    }});
    list.levelExit.Add({this, [](LevelListData& data) { LevelManager::I().LevelExit(data); }});
    list.levelRestart.Add({this, [](LevelListData& data, bool fromWon) { LevelManager::I().LevelRestart(data, fromWon); }});
    list.murderRedMark = {this, [] { return LevelManager::I().MurderRedMark(); }};
    list.loadLevelList = {this, [](bool invoke, Action<> loaded) { LevelListResources::LoadResources(invoke, loaded); }};
}

void LvCommonModule::Enter() {
    UIPanelManager::I().HidePanel(LEVEL_PANEL);
    Hide(UICommon::ENTER_PANELS, true);
}

void LvCommonModule::Exit() {
    CaseReward::I().Land();
    SDKManager::HideBanner();
    Hide(UICommon::EXIT_PANELS, true);
}

MODULE(LvCommon, LvCommonModule)

}  // namespace cases
