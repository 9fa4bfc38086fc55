/*
 * Computes one box around several sibling nodes and lays another node over it. The centre is in
 * world space, the size in the parent's units.
 */
#include "hotel/house/building/furniture/Bounds.h"

#include "engine/scene/Node.h"

namespace hotel {

Bounds Bounds::Around(const Node& parent, const std::vector<const Node*>& parts, float expand) {
    // Inverted limits, so the first corner replaces both. At least one part is needed: with none
    // the centre is not a number.
    Vec2 min{INFINITY, INFINITY}, max = -min;
    for (const Node* part : parts) {
        Rect own = part->LocalRect();
        for (Vec2 corner : {own.Min(), own.Max()}) {
            // A part at x 10 with scale 2 and a rect from -5 to 5 covers 0 to 20. Rotation is not
            // counted.
            Vec2 at = part->LocalPosition() + corner * part->Scale();
            min = {std::min(min.x, at.x), std::min(min.y, at.y)};
            max = {std::max(max.x, at.x), std::max(max.y, at.y)};
        }
    }
    // The margin is shared by both sides: an expand of 10 adds 5 on each.
    return {parent.ToWorld((min + max) / 2), max - min + Vec2{expand, expand}};
}

void Bounds::Place(Node& node) const {
    node.SetPosition(center);
    node.SetSize(size);
}

}  // namespace hotel
