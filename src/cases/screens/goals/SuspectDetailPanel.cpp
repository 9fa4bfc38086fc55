/*
 * Hands the found suspects and the number of all suspects to the shared list, which shows the
 * difference as question marks, and then scrolls to the start.
 */
#include "cases/screens/goals/SuspectDetailPanel.h"

#include "cases/engine/records/UICommon.h"

namespace cases {

void SuspectDetailPanel::Show(const Args& args) {
    std::tie(std::ignore, curLevelSaveData, curInterrogateAsset) = UICommon::DECODE_SUSPECT_DETAIL_PANEL.Read(args);
    CaseFilePanel::Show(args);
}

void SuspectDetailPanel::UpdatePanel() {
    if (!curInterrogateAsset) return;
    optionGroup->Show(FoundList::Kind::suspects, curLevelSaveData->suspectItemList, curInterrogateAsset->datas.size());
    // The list is filled first, as its length changes with the cards; 1 is the upper end.
    scroll->SetNormalizedPosition({0, 1});
}

COMPONENT(SuspectDetailPanel)

}  // namespace cases
