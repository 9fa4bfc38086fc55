#include "cases/screens/goals/TargetClueDetailPanel.h"

#include "cases/engine/panel/DecodeManager.h"
#include "cases/engine/records/UICommand.h"

namespace cases {

void TargetClueDetailPanel::Show(const Args& args) {
    curData = args.Get<std::shared_ptr<LevelConfigAssetData>>(0);
    curLevelSaveData = args.Get<std::shared_ptr<DecodeLevelSaveData>>(1);
    curInterrogateAsset = args.Get<std::shared_ptr<const InterrogateAsset>>(2);
    curLevelCommand = args.Get<std::shared_ptr<DecodeLevelCommand>>(3);
    CaseFilePanel::Show(args);
}

void TargetClueDetailPanel::UpdatePanel() {
    if (!curInterrogateAsset) return;
    targetDetail->InitDisplay(curData, curInterrogateAsset, curLevelSaveData, curLevelCommand);
    optionGroup->Show(FoundList::Kind::clues, curLevelSaveData->clueItemList, static_cast<size_t>(curInterrogateAsset->clues));
    scroll->SetNormalizedPosition({0, 1});
    targetDetail->ShowTutorial();
}

void TargetClueDetailPanel::Invoke(int id, const Args& args) {
    if (id == ClueDetailPanel_refresh_UI) targetDetail->Refresh();
    else if (id == ClueDetailPanel_back_to_level) Close();
}

void TargetClueDetailPanel::OnHide() { DecodeManager::I().timePause = false; }

COMPONENT(TargetClueDetailPanel)

}  // namespace cases
