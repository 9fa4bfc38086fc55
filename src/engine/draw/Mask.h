#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/Node.h"

// Cuts off what is drawn below this node outside its rectangle; touches outside don't arrive either.
class Mask : public Component {
public:
    Vec4 insets;  // left, bottom, right, top: how much smaller than the rectangle the opening is

    // The opening, around the node's pivot.
    Rect Opening() const;
    bool Contains(Vec2 world) const { return node->Contains(Opening(), world); }

    FIELDS(Mask, insets)
};
