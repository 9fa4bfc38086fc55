/*
 * Works out a mask's opening; insets larger than the rectangle give size 0, not less.
 */
#include "engine/draw/Mask.h"

COMPONENT(Mask)

Rect Mask::Opening() const {
    Rect rect = node->LocalRect();
    return {rect.x + insets.x, rect.y + insets.y, std::max(rect.w - insets.x - insets.z, 0.0f),
            std::max(rect.h - insets.y - insets.w, 0.0f)};
}
