/*
 * Sets up one clue's cell: Init stores the clue, chooses the frames by status and makes the
 * picture, which RecoveItem fits into the cell, then and whenever it is called again.
 */
#include "cases/screens/accusation/ClueSortGridOption.h"

#include "cases/engine/records/DecodeCommon.h"
#include "cases/screens/views/ItemPictures.h"

namespace cases {

void ClueSortGridOption::Init(const std::string& clue, ClueSortGridOptionStatus status) {
    Value = clue;
    Status = status;
    node->SetName(Value);
    node->SetTag(DecodeCommon::PCK_ITEM_TAG);
    node->SetActive(true);
    // Exactly one of the two frames is on; the unknown sign only ever joins the hint's.
    mask->SetActive(Status == ClueSortGridOptionStatus::Normal);
    tipsMask->SetActive(Status != ClueSortGridOptionStatus::Normal);
    unknownIcon->SetActive(Status == ClueSortGridOptionStatus::TipsUnknown);
    curPckItem = MakeItemPicture(Value, node);
    RecoveItem();
}

void ClueSortGridOption::RecoveItem() {
    constexpr float MAX_SIZE = 139;
    constexpr size_t BEFORE_THE_FRAMES = 2;
    // There may be no picture for a clue, and then nothing is fitted.
    if (curPckItem) FitItemPicture(*curPckItem, node, MAX_SIZE, 0, BEFORE_THE_FRAMES);
}

COMPONENT(ClueSortGridOption)

}  // namespace cases
