#pragma once
#include <array>

#include "engine/base/Math.h"

namespace cases {

// A cell of a maze.
struct MapBox {
    MapBox(std::array<bool, 4> open, float row, float column) : UDLR(open), objPos{row, column} {}

    std::array<bool, 4> UDLR;  // it is open up, down, left, right
    Vec2 objPos;               // its row, counted downwards, and its column
};

}  // namespace cases
