/*
 * Joins the goal and questions of a case with the list of its found clues. Show stores the data,
 * UpdatePanel passes it to both parts, and two events refresh the questions or close the page
 * while it is open.
 */
#include "cases/screens/goals/TargetClueDetailPanel.h"

#include "cases/engine/panel/DecodeManager.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"

namespace cases {

void TargetClueDetailPanel::Show(const Args& args) {
    std::tie(curData, curLevelSaveData, curInterrogateAsset, curLevelCommand) = UICommon::DECODE_TARGET_CLUE_DETAIL_PANEL.Read(args);
    CaseFilePanel::Show(args);
}

void TargetClueDetailPanel::UpdatePanel() {
    if (!curInterrogateAsset) return;
    targetDetail->InitDisplay(curData, curInterrogateAsset, curLevelSaveData, curLevelCommand);
    optionGroup->Show(FoundList::Kind::clues, curLevelSaveData->clueItemList, static_cast<size_t>(curInterrogateAsset->clues));
    scroll->SetNormalizedPosition({0, 1});
    // Comes last: it reads the case that InitDisplay stored, and the scrolling has by then put the
    // button in its place.
    targetDetail->ShowTutorial();
}

void TargetClueDetailPanel::OnAwake() {
    // Only the question part is drawn anew; the list of clues stays as it is.
    On(ClueDetailPanel_refresh_UI, {this, [this] { targetDetail->Refresh(); }});
    On(ClueDetailPanel_back_to_level, {this, [this] { Close(); }});
}

void TargetClueDetailPanel::OnHide() { DecodeManager::I().timePause = false; }

COMPONENT(TargetClueDetailPanel)

}  // namespace cases
