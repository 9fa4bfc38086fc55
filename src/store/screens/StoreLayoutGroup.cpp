/*
 * Fits a section to its kind of goods: InitDisplay sets width, colour and cell size, and
 * RepairLayout is called once rows and cells are in.
 */
#include "store/screens/StoreLayoutGroup.h"

namespace store {

COMPONENT(StoreLayoutGroup)

void StoreLayoutGroup::InitDisplay(float width, Color bgCol, Type type) {
    node->SetWidth(width);
    if (bgImg) bgImg->SetColor(bgCol);
    rootLayout->padding.top = type == GROUP_TYPE_GIFT ? top_Gift : top_Cell;
    rootLayout->Rebuild();
    cellLayout->node->SetActive(type != GROUP_TYPE_GIFT);
    cellLayout->cell = type == GROUP_TYPE_MAX ? size_Max : size_Min;
    cellLayout->Rebuild();
}

float StoreLayoutGroup::RepairLayout() {
    // Rows taken in since would otherwise come after the grid.
    cellLayout->node->SetAsLast();
    return node->Height();
}

}  // namespace store
