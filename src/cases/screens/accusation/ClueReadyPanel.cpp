/*
 * Shows the goal of a case with two tabs of findings, then leads on to the questions. Show takes
 * over the case's records, UpdatePanel fills the panel and starts on the clues, and the OK button
 * saves the progress and opens the first question not yet answered. The tabs share one list, which
 * ChangeTab fills again at each switch.
 */
#include "cases/screens/accusation/ClueReadyPanel.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/DecodeLevelCommand.h"
#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/InterrogateAsset.h"
#include "cases/screens/talk/CaseText.h"
#include "engine/motion/Routine.h"
#include "framework/player/TutorialManager.h"

namespace cases {

void ClueReadyPanel::OnStart() {
    clueTab->onClick.Add({this, [this] { ChangeTab(FoundList::Kind::clues); }});
    fileTab->onClick.Add({this, [this] { ChangeTab(FoundList::Kind::suspects); }});
    okBtn->onClick.Add({this, &ClueReadyPanel::OkBtnClick});
}

void ClueReadyPanel::Show(const Args& args) {
    // UpdateText, UpdatePanel and the buttons all read these fields, so they are filled before the
    // base class takes over.
    std::tie(curData, curLevelSaveData, curInterrogateAsset, curLevelCommand) = UICommon::CLUE_READY_PANEL.Read(args);
    CaseFilePanel::Show(args);
}

void ClueReadyPanel::UpdateText() {
    titleText->SetText(CaseText(DecodeCommon::Level_title));
    detailText->SetText(CaseText(DecodeCommon::Level_detail));
}

void ClueReadyPanel::UpdatePanel() {
    CaseFilePanel::UpdatePanel();
    detailImg->SetPicture(curData->targetStamp);
    ChangeTab(FoundList::Kind::clues);
    // The tutorial is shown until its flag is set, which happens through OkBtnClick.
    if (TutorialManager::Data().decodeLevel_clueReady) return;
    Run(node, {this, [this]() -> Routine {
        // Waits out the frame, so that the tutorial points at the button after this frame's
        // changes to the panel.
        co_await EndOfFrame();
        ShowCaseTutorial(TutMode::clueReady, {okBtn->node});
    }});
}

void ClueReadyPanel::ChangeTab(FoundList::Kind kind) {
    bool clues = kind == FoundList::Kind::clues;
    // Both tabs are restyled each time, so the one that was left goes back to its smaller,
    // unchosen look.
    for (auto [tab, chosen] : {std::pair{clueTab->node, clues}, std::pair{fileTab->node, !clues}}) {
        tab->Get<Image>()->SetPicture(Picture::Find(chosen ? "ui/tab_on" : "ui/tab_off"));
        tab->SetSize(chosen ? Vec2{289, 100} : Vec2{216, 90});
        tab->SetAnchoredY(chosen ? -59 : -52);
    }
    optionGroup->Show(kind, clues ? curLevelSaveData->clueItemList : curLevelSaveData->suspectItemList, 0);
    scroll->SetNormalizedPosition({0, 1});
}

// On to the first question that is still open.
void ClueReadyPanel::OkBtnClick() {
    if (!TutorialManager::Data().decodeLevel_clueReady) CaseTutorialDone(TutMode::clueReady);
    DecodeUtils::SaveData(*curLevelSaveData, curData->key);
    Close();
    for (const QAAssetData& question : curInterrogateAsset->QADatas) {
        // Questions are taken in the asset's order: with the first of three completed, the second
        // is opened. If all are completed, the loop runs out and the panel just closes.
        if (std::ranges::count(curLevelSaveData->clueQCompleteList, question.QdetailKey)) continue;
        UIPanelManager::I().ShowPanel(UICommon::CLUE_SORTOUT_PANEL, curData, curLevelSaveData, curInterrogateAsset, question.QdetailKey,
                                      curLevelCommand);
        return;
    }
}

COMPONENT(ClueReadyPanel)

}  // namespace cases
