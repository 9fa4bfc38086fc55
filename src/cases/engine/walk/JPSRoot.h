#pragma once
#include <vector>

#include "cases/engine/walk/FTBinaryHeap.h"
#include "cases/engine/walk/Grid.h"

namespace cases {

// Finds ways over the floor of a room. Straight runs are skipped over: only the cells where a way may turn are looked at
// (jump-point search). Steps go in eight directions; a slanting one needs only the cell that it leads to.
class JPSRoot {
public:
    void CreatGrid(int width, int height, float cellSize);
    int Width() const { return width_; }
    int Height() const { return height_; }
    // nullptr outside.
    Grid* At(int x, int y);
    // The cell at a point. On an edge it is the left one, and the lower one.
    Grid* At(Vec2 position);

    // Everything is free, but for the cells at the border; no portals.
    void Reset();
    // Blocks all that the rectangle covers. Touching isn't covering.
    void Block(Rect area);
    // Whoever walks into one may come out at the other.
    void Link(Grid& one, Grid& other);

    // The cells at which the way turns, from start to end, with a new part behind each portal. Empty: there is none.
    using Way = std::vector<std::vector<Grid*>>;
    Way FindPath(Grid* start, Grid* end);
    // The nearest free cell around a blocked one, on the side that faces `towards`.
    Grid* FindNearest(Grid* blocked, const Grid* towards);

private:
    struct Cheaper {
        bool operator()(const Grid* a, const Grid* b) const { return a->FValue() < b->FValue(); }
    };
    bool Search(Grid* start);
    void Scan(Grid* from, int direction);
    bool IsJumpPoint(const Grid* cell, int direction, uint8_t& further) const;
    bool IsStraightJumpPoint(const Grid* cell, int direction, uint8_t& further) const;
    void Visit(Grid* from, Grid* cell, int direction, uint8_t further);
    void Clear();

    int width_ = 0, height_ = 0;
    float cellSize_ = 0;
    std::vector<Grid> cells_;
    Grid* end_ = nullptr;
    FTBinaryHeap<Grid*, Cheaper> open_;
    std::vector<Grid*> seen_;
};

}  // namespace cases
