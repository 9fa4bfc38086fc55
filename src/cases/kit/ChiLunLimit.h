#pragma once
#include "engine/base/Math.h"

namespace cases {

// A straight groove of the track along which a gear is pushed.
struct ChiLunLimit {
    enum class Dir { UP, DOWN, LEFT, RIGHT };

    ChiLunLimit(float start, float end, float across, bool horizontal, Dir way)
        : limitValue{start, end}, curConstVlaue(across), isHorizontal(horizontal), dir(way) {}

    Vec2 limitValue;      // where it starts and ends along its axis
    float curConstVlaue;  // where it lies on the other one
    bool isHorizontal;
    Dir dir;  // in which it is followed
};

}  // namespace cases
