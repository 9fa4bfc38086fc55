#pragma once
#include <vector>

#include "engine/base/Math.h"

class Node;

namespace hotel {

// Where something lies over furniture: its middle on the canvas, its size in the room's own units.
struct Bounds {
    Vec2 center, size;

    // Around these children of `parent`, and so much wider and higher.
    static Bounds Around(const Node& parent, const std::vector<const Node*>& parts, float expand = 0);
    void Place(Node& node) const;
};

}  // namespace hotel
