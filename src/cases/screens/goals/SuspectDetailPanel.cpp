#include "cases/screens/goals/SuspectDetailPanel.h"

namespace cases {

void SuspectDetailPanel::Show(const Args& args) {
    curLevelSaveData = args.Get<std::shared_ptr<DecodeLevelSaveData>>(1);
    curInterrogateAsset = args.Get<std::shared_ptr<const InterrogateAsset>>(2);
    CaseFilePanel::Show(args);
}

void SuspectDetailPanel::UpdatePanel() {
    if (!curInterrogateAsset) return;
    optionGroup->Show(FoundList::Kind::suspects, curLevelSaveData->suspectItemList, curInterrogateAsset->datas.size());
    scroll->SetNormalizedPosition({0, 1});
}

COMPONENT(SuspectDetailPanel)

}  // namespace cases
