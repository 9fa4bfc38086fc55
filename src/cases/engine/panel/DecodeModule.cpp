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

void ToPanel(int command, const Args& args = {}) { UIPanelManager::I().Notification(UICommon::DECODE_PANEL, command, args); }

void HidePanels(bool caseToo) {
    for (std::string name : UICommon::DECODE_EXIT_PANELS)
        if (caseToo || name != UICommon::DECODE_PANEL) UIPanelManager::I().HidePanel(name, true, true);
}

void RefreshCurrencies() {
    ToPanel(DecodePanel_refreshTipsText);
    UIPanelManager::I().Notification(UICommon::INTERROGATE_PANEL, InterrogatePanel_refreshPropertyText);
    UIPanelManager::I().Notification(UICommon::WIN_PANEL, WinPanel_Coin_Refresh);
    UIPanelManager::I().Notification(UICommon::CLUE_SORTOUT_PANEL, SortOutPanel_ap_refresh);
}

void Restart(bool fromWinPanel, bool skipOpening) {
    HidePanels(false);
    ToPanel(DecodePanel_restart, {fromWinPanel, skipOpening});
}

bool AnyChapterOpen(std::vector<std::string> chapters) {
    return std::ranges::find_first_of(chapters, LevelRecords::I().list.chapterOpen) != chapters.end();
}

bool AnyCaseSolved(std::vector<std::string> keys) {
    return std::ranges::any_of(keys, [](const std::string& key) {
        auto data = LevelRecords::I().GetLevelData(key);
        return data && data->success();
    });
}

Node* FirstPayBtn() { return UIPanelManager::I().NotificationFunc(UICommon::DECODE_PANEL, DecodePanel_Func_GetFirstBtn).As<Node*>(); }

}  // namespace

void DecodeModule::Init() {
    UIPanelManager::I().AddPanelStackBase(UICommon::DECODE_PANEL);

    On(MSG_PROFIT_REFRESH, &RefreshCurrencies);
    On(MSG_LevelListLoadResources, {this, [](bool atOnce, Action<> loaded) { CaseList::I().loadLevelList(atOnce, loaded); }});
    On(MSG_DecodePanel, {this, [](std::shared_ptr<DecodeLevelCommand> command) { ShowCasePanel(UICommon::DECODE_PANEL, {command}); }});
    On(MSG_DecodePanel_exit, {this, [] { ToPanel(DecodePanel_exit); }});
    On(MSG_DecodePanel_saveProcess, {this, [] { ToPanel(DecodePanel_saveProcess); }});
    On(MSG_COMIC_PANEL, {this, [](std::string comic) { ShowCasePanel(UICommon::COMIC_PANEL, {comic}); }});
    On(MSG_DecodePanel_fakeHide, {this, [](bool bannerToo) { ToPanel(DecodePanel_fakeHide, {bannerToo}); }});
    On(MSG_DecodePanel_muteAllAudio, {this, [](bool mute) { ToPanel(DecodePanel_muteAllAudio, {mute}); }});
    On(MSG_DecodePanel_restart, &Restart);
    On(MSG_FirstPayBtnHide, {this, [] { ToPanel(DecodePanel_FirstBtnRefresh); }});

    On(MSG_Ques_ChapterCheck_List, &AnyChapterOpen);
    On(MSG_Ques_DecodeCheck_List, &AnyCaseSolved);
    On(MSG_Get_CurrentLvKey, {this, [] { return LevelRecords::I().list.curLevelKey; }});
    On(MSG_GetLevelRewardLevels, {this, [] { return LevelRecords::I().list.rewardLvs.size(); }});
    On(MSG_MurderRedMark, {this, [] { return CaseList::I().murderRedMark(); }});
    On(MSG_Decode_GetFirstPayBtn, &FirstPayBtn);
}

void DecodeModule::Exit() { HidePanels(true); }

MODULE(Decode, DecodeModule)

}  // namespace cases
