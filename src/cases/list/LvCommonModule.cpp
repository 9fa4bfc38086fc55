#include "cases/list/LvCommonModule.h"

#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {

template <size_t N>
void Hide(const char* const (&panels)[N], bool destroy) {
    for (const char* panel : panels) UIPanelManager::I().HidePanel(panel, destroy, destroy);
}

}  // namespace

void LvCommonModule::Init() {
    UIPanelManager::I().SetPopWindow(UICommon::MURDER_UNLOCK_PANEL);
    UIPanelManager::I().SetPopWindow("NewClothesPanel");

    CaseList& list = CaseList::I();
    list.levelCompleted.Add({this, [](LevelListData& data, bool real) {
                                 LevelManager::I().LevelCompleted(data, real);
                                 LevelManager::I().NextLevelWaitUnlock(data, false);
                                 LevelManager::I().CheckTut(data);
                             }});
    list.levelExit.Add({this, [](LevelListData& data) { LevelManager::I().LevelExit(data); }});
    list.levelRestart.Add({this, [](LevelListData& data, bool fromWon) { LevelManager::I().LevelRestart(data, fromWon); }});
    list.murderRedMark = {this, [] { return LevelManager::I().MurderRedMark(); }};
    list.murderUnlockLv = {this, [] { return LevelManager::I().MurderUnlockLv; }};
    list.loadLevelList = {this, [](bool invoke, Action<> loaded) { LevelListResources::LoadResources(invoke, loaded); }};
}

void LvCommonModule::Enter() {
    UIPanelManager::I().HidePanel(UICommon::LEVEL_PANEL);
    Hide(UICommon::ENTER_PANELS, true);
}

void LvCommonModule::Exit() {
    SDKManager::HideBanner();
    Hide(UICommon::EXIT_PANELS, true);
}

void LvCommonModule::Notification(int id, const Args& args) {
    constexpr int LEVEL_PANEL_REFRESH = 5;
    if (id == CLOSE_END_PANELS) Hide(UICommon::EXIT_PANELS, false);
    else if (id == MURDER_RED_MARK) LevelManager::I().MurderRedMarkSet(1);
    else if (id == REFRESH_LIST) UIPanelManager::I().Notification(UICommon::LEVEL_PANEL, LEVEL_PANEL_REFRESH);
}

Value LvCommonModule::Invoke(int id, const Args& args) {
    return id == SOLVED_CASES ? Value(LevelManager::I().CompletedLevelList) : Value();
}

MODULE(LvCommon, LvCommonModule)

}  // namespace cases
