/*
 * Checks the ways that JPSRoot finds on a grid of cells, and the heap FTBinaryHeap. On many random
 * maps its ways are compared with a plain search over every cell, which is slow but simple enough
 * to trust as a measure; smaller maps with known answers test portals, points on edges and the
 * nearest free cell. The random numbers start from a fixed seed, so a failing round can be
 * repeated.
 */
#include "cases/engine/walk/JPSRoot.h"

#include <gtest/gtest.h>

#include <queue>
#include <random>

using namespace cases;

namespace {

// The least that a way costs, found by looking at every cell; -1: there is none. With `squeezes` a slanting step may lead
// between two blocked cells.
int LeastCost(const JPSRoot& grid, Grid* start, Grid* end, bool squeezes) {
    std::vector<int> cost(grid.Width() * grid.Height(), INT_MAX);
    auto costOf = [&](const Grid* cell) -> int& { return cost[cell->x * grid.Height() + cell->y]; };
    // The queue gives its greatest entry first, so costs go in negated and the cheapest cell comes
    // out.
    std::priority_queue<std::pair<int, Grid*>> next;
    next.push({costOf(start) = 0, start});
    while (!next.empty()) {
        auto [known, cell] = next.top();
        next.pop();
        // When the end comes out, nothing cheaper is left in the queue, so its cost is final. On
        // being pushed it could still have improved.
        if (cell == end) return -known;
        for (int direction = 0; direction < 8; ++direction) {
            Grid* to = cell->To(direction);
            bool slanting = direction % 2;
            if (!to || !to->walkable) continue;
            // Odd directions are slanting, and the ones before and after are the straight ones
            // beside them. These need no check for null: if the slanting cell is in the grid, so
            // are both of its straight neighbours.
            if (slanting && !squeezes && !cell->To(direction - 1)->walkable && !cell->To(direction + 1)->walkable) continue;
            int now = -known + (slanting ? Grid::Tilted : Grid::Line);
            // An older, dearer entry for the cell stays in the queue. When it comes out later it
            // can improve nothing.
            if (now < costOf(to)) next.push({-(costOf(to) = now), to});
        }
    }
    return -1;
}

// What the way costs; fails when it crosses a blocked cell or turns anywhere but at its points.
int CostOf(JPSRoot& grid, const std::vector<Grid*>& cells) {
    int cost = 0;
    for (size_t i = 1; i < cells.size(); ++i) {
        const Grid &from = *cells[i - 1], &to = *cells[i];
        int dx = to.x - from.x, dy = to.y - from.y, steps = std::max(std::abs(dx), std::abs(dy));
        EXPECT_TRUE(!dx || !dy || std::abs(dx) == std::abs(dy));
        // Walks along one leg cell by cell. From (2, 3) to (5, 6) both differences are 3, so it
        // looks at three cells and adds three slanting steps. Two equal points give no steps, so
        // the loop with its division isn't entered.
        for (int step = 1; step <= steps; ++step) EXPECT_TRUE(grid.At(from.x + dx / steps * step, from.y + dy / steps * step)->walkable);
        cost += steps * (dx && dy ? Grid::Tilted : Grid::Line);
    }
    return cost;
}

TEST(JPSRootTest, WaysAreAsShortAsAFullSearchFindsThem) {
    std::mt19937 random(1);
    auto below = [&](int limit) { return static_cast<int>(random() % limit); };
    int ways = 0;
    JPSRoot grid;
    for (int round = 0; round < 4000; ++round) {
        // A grid serves for 20 rounds, so Reset() must also clear everything that the round before
        // has blocked.
        if (round % 20 == 0) grid.CreatGrid(5 + below(32), 5 + below(30), 30);
        grid.Reset();
        // Every other round has no scattered cells and leaves wide open spaces around the
        // furniture; the rest have up to 44 per cent.
        int width = grid.Width(), height = grid.Height(), scattered = below(45) * (round % 2);
        for (int i = 0; i < width * height * scattered / 100; ++i) grid.At(below(width), below(height))->walkable = false;
        for (int i = 0; i < 5; ++i) {  // furniture
            Grid* corner = grid.At(below(width), below(height));
            grid.Block({corner->position.x, corner->position.y, 30.0f * below(9), 30.0f * below(6)});
        }
        Grid *start = grid.At(below(width), below(height)), *end = grid.At(below(width), below(height));
        if (!start->walkable || !end->walkable || start == end) continue;

        JPSRoot::Way way = grid.FindPath(start, end);
        // Two measures, because the way found may squeeze between blocked cells but need not find
        // each such shortcut. Its cost must lie between them: not below the best with squeezing,
        // not above the best without. An empty way is accepted only where there is no way without
        // squeezing.
        int open = LeastCost(grid, start, end, false), squeezed = LeastCost(grid, start, end, true);
        if (way.empty()) {
            ASSERT_EQ(open, -1) << "round " << round;
            continue;
        }
        ++ways;
        ASSERT_EQ(way.size(), 1u);
        EXPECT_EQ(way[0].front(), start);
        EXPECT_EQ(way[0].back(), end);
        int cost = CostOf(grid, way[0]);
        ASSERT_GE(cost, squeezed) << "round " << round;
        if (open >= 0) {
            ASSERT_LE(cost, open) << "round " << round;
        }
    }
    // Makes sure that enough rounds got as far as the comparison; otherwise the test could pass by
    // skipping them.
    EXPECT_GT(ways, 1200);
}

TEST(JPSRootTest, SlantingStepsLeadBetweenTwoBlockedCells) {
    JPSRoot grid;
    grid.CreatGrid(8, 8, 30);
    for (int i = 1; i < 7; ++i) grid.At(i, 7 - i)->walkable = false;
    EXPECT_EQ(grid.FindPath(grid.At(1, 1), grid.At(6, 6)).size(), 1u);
}

TEST(JPSRootTest, PortalsJoinWhatAWallParts) {
    JPSRoot grid;
    grid.CreatGrid(20, 10, 30);
    for (int y = 0; y < 10; ++y) grid.At(10, y)->walkable = false;
    EXPECT_TRUE(grid.FindPath(grid.At(2, 5), grid.At(17, 5)).empty());

    // The wall fills the whole height, so the portal is the only way across. A way has one part
    // for each stretch on foot: the first ends at the portal's near cell and the second starts at
    // its far one.
    grid.Link(*grid.At(8, 5), *grid.At(12, 3));
    JPSRoot::Way way = grid.FindPath(grid.At(2, 5), grid.At(17, 5));
    ASSERT_EQ(way.size(), 2u);
    EXPECT_EQ(way[0].back(), grid.At(8, 5));
    EXPECT_EQ(way[1].front(), grid.At(12, 3));
    EXPECT_EQ(way[1].back(), grid.At(17, 5));

    // Takes away both the wall and the portal, so the way is a single part again.
    grid.Reset();
    EXPECT_EQ(grid.FindPath(grid.At(2, 5), grid.At(17, 5)).size(), 1u);
}

// Three parts of a floor, and portals anywhere in them.
TEST(JPSRootTest, PortalsAreFoundFromEverywhereAndWalkedTo) {
    std::mt19937 random(1);
    JPSRoot grid;
    grid.CreatGrid(31, 20, 30);
    // Picks a cell off the walls: part 1 gives x from 11 to 19, between the walls at 10 and 20,
    // and y goes from 1 to 18.
    auto in = [&](int part) { return grid.At(part * 10 + 1 + static_cast<int>(random() % 9), 1 + static_cast<int>(random() % 18)); };
    for (int round = 0; round < 500; ++round) {
        grid.Reset();
        for (int y = 0; y < 20; ++y) grid.At(10, y)->walkable = grid.At(20, y)->walkable = false;
        Grid *start = in(0), *first = in(0), *out = in(1), *second = in(1), *last = in(2), *end = in(2);
        // With both portals meeting in one cell the middle part would have no step to walk.
        if (out == second) continue;
        grid.Link(*first, *out);
        grid.Link(*second, *last);
        JPSRoot::Way way = grid.FindPath(start, end);
        ASSERT_EQ(way.size(), 3u) << "round " << round;
        ASSERT_EQ((std::vector{way[0].back(), way[1].front(), way[1].back(), way[2].front()}), (std::vector{first, out, second, last}));
        // Called for the checks inside it; the cost doesn't matter here.
        for (auto& part : way) CostOf(grid, part);
    }
}

TEST(JPSRootTest, PointsBelongToOneCell) {
    JPSRoot grid;
    grid.CreatGrid(4, 2, 30);                       // from (-60, -30) to (60, 30)
    EXPECT_EQ(grid.At(Vec2{0, 0}), grid.At(1, 0));  // an edge belongs to the left and to the lower one
    EXPECT_EQ(grid.At(Vec2{1, 1}), grid.At(2, 1));
    // The outermost edges have no cell beyond them on the left or below, so there the first cell
    // takes them.
    EXPECT_EQ(grid.At(Vec2{-60, -30}), grid.At(0, 0));
    EXPECT_EQ(grid.At(Vec2{60, 30}), grid.At(3, 1));
    EXPECT_EQ(grid.At(Vec2{60.5f, 0}), nullptr);
    EXPECT_EQ(grid.At(Vec2{0, -31}), nullptr);
}

TEST(JPSRootTest, TheNearestFreeCellLiesOnTheSideOfTheGoal) {
    JPSRoot grid;
    grid.CreatGrid(20, 20, 30);
    // The grid begins at -300, so -150 is 150 / 30 = 5 cells in, and ten cells of 30 fill the 300.
    grid.Block({-150, -150, 300, 300});  // cells 5 to 14
    EXPECT_FALSE(grid.At(14, 14)->walkable);
    EXPECT_TRUE(grid.At(15, 14)->walkable);
    EXPECT_EQ(grid.FindNearest(grid.At(6, 10), grid.At(6, 10)), grid.At(4, 10));
    // The free cell at 4 is much nearer to the start, but the goal is on the right, so the search
    // must come out at 15.
    EXPECT_EQ(grid.FindNearest(grid.At(6, 10), grid.At(18, 10)), grid.At(15, 10));
    grid.Block({-300, -300, 600, 600});
    EXPECT_EQ(grid.FindNearest(grid.At(6, 10), grid.At(6, 10)), nullptr);
}

TEST(FTBinaryHeapTest, GivesTheLeastAndRisesWhatFell) {
    struct Less {
        bool operator()(const int* a, const int* b) const { return *a < *b; }
    };
    // The heap holds pointers into this vector, so the vector must not grow while the heap is in
    // use.
    std::vector<int> keys = {9, 4, 7, 1, 8, 3};
    FTBinaryHeap<int*, Less> heap;
    for (int& key : keys) heap.Enqueue(&key);
    keys[4] = 0;
    // The heap can't notice that a key it points to has changed from 8 to 0. It must be told, or
    // the 0 would stay deep in the heap and come out too late.
    heap.TryUpAdjust(&keys[4]);
    std::vector<int> order;
    while (heap.Count()) order.push_back(*heap.Dequeue());
    EXPECT_EQ(order, (std::vector{0, 1, 3, 4, 7, 9}));
    EXPECT_THROW(heap.Dequeue(), std::logic_error);
}

}  // namespace
