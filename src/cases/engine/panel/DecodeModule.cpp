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

// True when it holds for one of them; nothing otherwise.
template <class Is>
Value TrueIfAny(const Args& args, Is is) {
    auto keys = args.Get<std::vector<std::string>>(0);
    return std::any_of(keys.begin(), keys.end(), is) ? Value(true) : Value();
}

}  // namespace

void DecodeModule::Init() { UIPanelManager::I().AddPanelStackBase(UICommon::DECODE_PANEL); }
void DecodeModule::Exit() { HidePanels(true); }

void DecodeModule::Notification(int id, const Args& args) {
    switch (id) {
        case MSG_PROFIT_REFRESH:
            ToPanel(DecodePanel_refreshTipsText);
            UIPanelManager::I().Notification(UICommon::INTERROGATE_PANEL, InterrogatePanel_refreshPropertyText);
            UIPanelManager::I().Notification(UICommon::WIN_PANEL, WinPanel_Coin_Refresh);
            UIPanelManager::I().Notification(UICommon::CLUE_SORTOUT_PANEL, SortOutPanel_ap_refresh);
            return;
        case MSG_LevelListLoadResources: return CaseList::I().loadLevelList(args.Get<bool>(0), args.Get<Action<>>(1, {}));
        case MSG_DecodePanel: return ShowCasePanel(UICommon::DECODE_PANEL, args);
        case MSG_DecodePanel_exit: return ToPanel(DecodePanel_exit);
        case MSG_DecodePanel_saveProcess: return ToPanel(DecodePanel_saveProcess);
        case MSG_COMIC_PANEL: return ShowCasePanel(UICommon::COMIC_PANEL, {args[0].Is<std::string>() ? args[0] : Value()});
        case MSG_DecodePanel_fakeHide: return ToPanel(DecodePanel_fakeHide, args);
        case MSG_DecodePanel_muteAllAudio: return ToPanel(DecodePanel_muteAllAudio, args);
        case MSG_DecodePanel_restart: HidePanels(false); return ToPanel(DecodePanel_restart, args);
        case MSG_FirstPayBtnHide: return ToPanel(DecodePanel_FirstBtnRefresh);
        default: return;
    }
}

Value DecodeModule::Invoke(int id, const Args& args) {
    LevelListSaveData& list = LevelRecords::I().list;
    switch (id) {
        case MSG_Ques_ChapterCheck_List:
            return TrueIfAny(args, [&](const std::string& chapter) {
                return std::find(list.chapterOpen.begin(), list.chapterOpen.end(), chapter) != list.chapterOpen.end();
            });
        case MSG_Ques_DecodeCheck_List:
            return TrueIfAny(args, [](const std::string& key) {
                auto data = LevelRecords::I().GetLevelData(key);
                return data && data->success();
            });
        case MSG_Get_CurrentLvKey: return list.curLevelKey;
        case MSG_GetLevelRewardLevels: return list.rewardLvs.size();
        case MSG_MurderRedMark: return CaseList::I().murderRedMark();
        case MSG_Decode_GetFirstPayBtn: return UIPanelManager::I().NotificationFunc(UICommon::DECODE_PANEL, DecodePanel_Func_GetFirstBtn);
        default: return {};
    }
}

MODULE(Decode, DecodeModule)

}  // namespace cases
