#pragma once
#include <memory>

#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/InterrogateAsset.h"
#include "cases/screens/goals/CaseFilePanel.h"

namespace cases {

// The suspects of a murder case who were found.
class SuspectDetailPanel : public CaseFilePanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;

    FIELDS(SuspectDetailPanel)

private:
    std::shared_ptr<DecodeLevelSaveData> curLevelSaveData;
    std::shared_ptr<const InterrogateAsset> curInterrogateAsset;
};

}  // namespace cases
