/*
 * Connects the message system of the modules with the case panels. Init registers the handlers:
 * some pass a message on as a panel notification, some open a panel, and the last group answers
 * questions from the level records. The scene itself is never touched here; a restart or an exit
 * reaches it through the notifications that DecodePanel subscribes to.
 */
#include "cases/engine/panel/DecodeModule.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/CaseList.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"

namespace cases {

namespace {

// With caseToo false the case panel stays, so that Restart still has it on screen to begin again.
// Wrapping the name in a string_view compares characters, not pointers.
void HidePanels(bool caseToo) {
    for (const AnyPanel& panel : UICommon::DECODE_EXIT_PANELS)
        if (caseToo || std::string_view(panel.name) != UICommon::DECODE_PANEL.name) UIPanelManager::I().HidePanel(panel, true, true);
}

void RefreshCurrencies() {
    UIPanelManager::I().Notification(DecodePanel_refreshTipsText);
    UIPanelManager::I().Notification(InterrogatePanel_refreshPropertyText);
    UIPanelManager::I().Notification(WinPanel_Coin_Refresh);
    UIPanelManager::I().Notification(SortOutPanel_ap_refresh);
}

void Restart(bool fromWinPanel, bool skipOpening) {
    HidePanels(false);
    UIPanelManager::I().Notification(DecodePanel_restart, fromWinPanel, skipOpening);
}

bool AnyChapterOpen(std::vector<std::string> chapters) {
    return std::ranges::find_first_of(chapters, LevelRecords::I().list->chapterOpen) != chapters.end();
}

// An unknown key has no data and counts as unsolved; an empty list gives false.
bool AnyCaseSolved(std::vector<std::string> keys) {
    return std::ranges::any_of(keys, [](const std::string& key) {
        auto data = LevelRecords::I().GetLevelData(key);
        return data && data->success();
    });
}

}  // namespace

void DecodeModule::Init() {
    UIPanelManager::I().AddPanelStackBase(UICommon::DECODE_PANEL.name);

    On(MSG_PROFIT_REFRESH, &RefreshCurrencies);
    On(MSG_LevelListLoadResources, {this, [](bool atOnce, Action<> loaded) { CaseList::I().loadLevelList(atOnce, loaded); }});
    On(MSG_DecodePanel,
       {this, [](std::shared_ptr<DecodeLevelCommand> command) { UIPanelManager::I().ShowPanel(UICommon::DECODE_PANEL, command); }});
    On(MSG_DecodePanel_exit, {this, [] { UIPanelManager::I().Notification(DecodePanel_exit); }});
    On(MSG_DecodePanel_saveProcess, {this, [] { UIPanelManager::I().Notification(DecodePanel_saveProcess); }});
    On(MSG_COMIC_PANEL, {this, [](std::string comic) { UIPanelManager::I().ShowPanel(UICommon::COMIC_PANEL, comic); }});
    On(MSG_DecodePanel_fakeHide, {this, [](bool bannerToo) { UIPanelManager::I().Notification(DecodePanel_fakeHide, bannerToo); }});
    On(MSG_DecodePanel_muteAllAudio, {this, [](bool mute) { UIPanelManager::I().Notification(DecodePanel_muteAllAudio, mute); }});
    On(MSG_DecodePanel_restart, &Restart);
    On(MSG_FirstPayBtnHide, {this, [] { UIPanelManager::I().Notification(DecodePanel_FirstBtnRefresh); }});

    // The handlers from here on return a value to the sender, while those above only act.
    On(MSG_Ques_ChapterCheck_List, &AnyChapterOpen);
    On(MSG_Ques_DecodeCheck_List, &AnyCaseSolved);
    On(MSG_Get_CurrentLvKey, {this, [] { return LevelRecords::I().list->curLevelKey; }});
    On(MSG_GetLevelRewardLevels, {this, [] { return LevelRecords::I().list->rewardLvs.size(); }});
    On(MSG_MurderRedMark, {this, [] { return CaseList::I().murderRedMark(); }});
    On(MSG_Decode_GetFirstPayBtn, {this, [] { return UIPanelManager::I().NotificationFunc(DecodePanel_Func_GetFirstBtn); }});
}

// Takes the case panel along, whose OnHide then unloads the running case.
void DecodeModule::Exit() { HidePanels(true); }

MODULE(Decode, DecodeModule)

}  // namespace cases
