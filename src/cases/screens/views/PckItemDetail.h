#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "engine/motion/Tween.h"

namespace cases {

// An item of the inventory bar enlarged, beside its cell.
class PckItemDetail : public CaseView {
public:
    // Opens to the right of a point on the canvas, or mirrored to its left.
    void Show(Vec2 cell, bool toTheRight, const std::string& tag);
    void Hide() override;
    void HideAtOnce();

    FIELDS(PckItemDetail, frame)

private:
    Ref<Node> frame;
    Ref<PckItem> curPckItem;
    Tween tweener;
};

}  // namespace cases
