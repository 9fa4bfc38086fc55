/*
 * Dresses a cell for an item or as an empty filler. Init stores the tag and picture, takes the
 * type from the tag and lets RecoveItem fit the picture; ChangeMask and ShowPckItem then switch
 * between the hollow and the item.
 */
#include "cases/screens/views/PckGridOption.h"

#include "cases/screens/views/ItemPictures.h"

namespace cases {

void PckGridOption::Init(const std::string& tag, PckItem* picture) {
    Value = tag;
    node->SetName(Value.empty() ? "empty" : Value);
    curPckItem = picture;
    ChangeMask(Value.empty());
    if (Value.empty()) return;
    // The type has to be known before RecoveItem, which chooses size and background by it.
    if (Value[0] == 'p') curPckType = PckItemType::usable;
    if (Value[0] == 'c') curPckType = PckItemType::clue;
    RecoveItem();
}

void PckGridOption::ChangeMask(bool mask) {
    gridImg->SetActive(mask);
    if (curPckType != PckItemType::usable && curPckType != PckItemType::clue) return;
    pckBgImg->SetActive(curPckType == PckItemType::usable && !mask);
    clueMaskImg->SetActive(false);
}

void PckGridOption::RecoveItem() {
    constexpr float MAX_SIZE = 116, CLUE_SIZE = 106, OFFY = 8;
    constexpr size_t BEFORE_THE_BACKGROUND = 2;
    if (!curPckItem) return;
    ChangeMask(false);
    bool clue = curPckType == PckItemType::clue;
    // A usable item is fitted to 116 at the centre, a clue to 106 and raised by 8.
    FitItemPicture(*curPckItem, node, clue ? CLUE_SIZE : MAX_SIZE, clue ? OFFY : 0, BEFORE_THE_BACKGROUND);
}

void PckGridOption::ShowPckItem(bool show) {
    if (curPckItem) curPckItem->node->SetActive(show);
    if (curPckType == PckItemType::clue) clueMaskImg->SetActive(show);
}

COMPONENT(PckGridOption)

}  // namespace cases
