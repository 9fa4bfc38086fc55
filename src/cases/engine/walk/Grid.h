#pragma once
#include <cstdint>

#include "engine/base/Math.h"

namespace cases {

// Clockwise, so that two steps further on lies to the right.
enum DirectionType { Top, TopRight, Right, BottomRight, Bottom, BottomLeft, Left, TopLeft };

// A cell of the floor that figures walk on, and what the present search knows of it.
struct Grid {
    static constexpr int Line = 10, Tilted = 14;  // what a straight and a slanting step cost

    int16_t x = 0, y = 0;
    bool walkable = true;
    Grid* plLink = nullptr;  // of a portal: where one comes out
    Grid* neighbor[8] = {};  // nullptr outside the grid
    Vec2 position;           // its centre, from the scene's origin

    enum Status : uint8_t { Untest, Open, Close } status = Untest;
    uint8_t dir = 0;   // where the search goes on from here, a bit a direction
    int g = 0, h = 0;  // the cost from the start, and at least to the end
    Grid* gridParent = nullptr;

    int FValue() const { return g + h; }
    Grid* To(int direction) const { return neighbor[direction & 7]; }
};

}  // namespace cases
