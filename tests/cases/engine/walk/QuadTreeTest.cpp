#include "cases/engine/walk/QuadTree.h"

#include <gtest/gtest.h>

#include <random>

using namespace cases;

namespace {

TEST(QuadTreeTest, FindsWhatAScanFinds) {
    std::mt19937 random(1);
    auto any = [&](int limit) { return static_cast<float>(random() % limit); };
    for (int depthLimit : {0, 1, 5}) {
        QuadTree<int> tree(4, depthLimit, {0, 0, 100, 100});
        std::vector<Quad> all;
        for (int i = 0; i < 200; ++i) {
            float x = any(90), y = any(90);
            all.push_back({x, y, x + any(11), y + any(11)});
            tree.Insert(i, all.back());
        }
        EXPECT_EQ(tree.CountBranches() > 1, depthLimit > 0);
        std::vector<int> found;
        for (int round = 0; round < 200; ++round) {
            float x = any(100), y = any(100);
            Quad area{x, y, x + any(30), y + any(30)};
            std::vector<int> inArea, atPoint;
            for (int i = 0; i < 200; ++i) {
                if (all[i].Intersects(area)) inArea.push_back(i);
                if (all[i].Contains(Vec2{x, y})) atPoint.push_back(i);
            }
            EXPECT_EQ(tree.SearchArea(area, found), !inArea.empty());
            if (depthLimit) std::sort(found.begin(), found.end());
            EXPECT_EQ(found, inArea);
            tree.SearchPoint({x, y}, found);
            if (depthLimit) std::sort(found.begin(), found.end());
            EXPECT_EQ(found, atPoint);
            if (!depthLimit && !atPoint.empty()) EXPECT_EQ(tree.SearchPoint({x, y}), atPoint.front());
        }
        tree.Clear();
        EXPECT_EQ(tree.CountBranches(), 1);
        EXPECT_FALSE(tree.SearchArea({0, 0, 100, 100}, found));
    }
}

TEST(QuadTreeTest, EdgesCountForPointsOnly) {
    QuadTree<char> tree(2, 1, {0, 0, 10, 10});
    tree.Insert('a', {1, 1, 3, 3});
    tree.Insert('b', {3, 1, 5, 3});
    tree.Insert('c', {2, 2, 4, 4});
    std::vector<char> found;
    EXPECT_FALSE(tree.SearchArea({5, 1, 9, 3}, found));
    EXPECT_TRUE(tree.SearchPoint({5, 1}, found));
    EXPECT_TRUE(tree.FindCollisions('a', found));
    EXPECT_EQ(found, std::vector{'c'});
    EXPECT_FALSE(tree.FindCollisions('z', found));
}

}  // namespace
