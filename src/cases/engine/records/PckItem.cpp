/*
 * Fits a picture into a cell: the node is sized by its largest graphic, then shifted according to
 * its pivot.
 */
#include "cases/engine/records/PckItem.h"

#include "engine/draw/Graphic.h"

namespace cases {

void PckItem::ResetPosition(float size, float offY) {
    // With size 100, a pivot of (0, 0.5) gives x = -50 and y = offY.
    node->SetAnchoredPosition(Vec2{(node->Pivot().x - 0.5f) * size, (node->Pivot().y - 0.5f) * size + offY});
}

void PckItem::SetNativeSize() {
    float largest = 0;
    for (Graphic* part : node->AllInTree<Graphic>()) {
        if (part->node == node) continue;
        part->takesTouches = false;
        largest = std::max({largest, part->node->Width(), part->node->Height()});
    }
    if (largest > 0) node->SetSize({largest, largest});
}

COMPONENT(PckItem)

}  // namespace cases
