#pragma once
#include "cases/screens/goals/CaseFilePanel.h"
#include "cases/screens/goals/TargetDetail.h"

namespace cases {

// The file of a murder case: its goal, its questions, and the clues that were found.
class TargetClueDetailPanel : public CaseFilePanel {
public:
    void OnAwake() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnHide() override;

    FIELDS(TargetClueDetailPanel, targetDetail)

private:
    Ref<TargetDetail> targetDetail;

    std::shared_ptr<LevelConfigAssetData> curData;
    std::shared_ptr<DecodeLevelSaveData> curLevelSaveData;
    std::shared_ptr<const InterrogateAsset> curInterrogateAsset;
    std::shared_ptr<DecodeLevelCommand> curLevelCommand;
};

}  // namespace cases
