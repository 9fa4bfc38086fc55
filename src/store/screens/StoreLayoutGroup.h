#pragma once
#include "engine/draw/Image.h"
#include "engine/scene/LayoutGroup.h"
#include "framework/panels/MonoBase.h"

namespace store {

// A section of the store's list, as high as what it holds: its title, wide rows, and below them a grid of cells.
class StoreLayoutGroup : public MonoBase {
public:
    enum Type { GROUP_TYPE_GIFT, GROUP_TYPE_MIN, GROUP_TYPE_MAX };  // no grid, small cells, tall cells
    void InitDisplay(float width, Color bgCol, Type type);
    Node* Holder(bool cell) const { return cell ? cellLayout->node : rootLayout->node; }
    float RepairLayout();  // once it is filled; answers its height

private:
    Optional<Image> bgImg;
    Ref<VerticalGroup> rootLayout;
    Ref<GridGroup> cellLayout;
    Vec2 size_Min{294, 320}, size_Max{294, 394};
    int top_Gift = 76, top_Cell = 0;  // room for the title
    FIELDS(StoreLayoutGroup, bgImg, rootLayout, cellLayout, size_Min, size_Max, top_Gift, top_Cell)
};

}  // namespace store
