/*
 * Checks which entries the two shape collections take as equal and which ones their searches find.
 * An entry is an item together with its shape, compared with a little tolerance, so adding 1 again
 * with a shape that is 1e-7 off doesn't raise the count. A shape that merely touches the searched
 * space is found, too.
 */
#include "toolkit/collections/space/SimpleShapeCollections.h"

#include <gtest/gtest.h>

#include "toolkit/Ints.h"

namespace toolkit {
namespace {

static_assert(IBounds3DCollection<Simple3DBoundsCollection<int>, int> && ISphere3DCollection<Simple3DSphereCollection<int>, int>);

TEST(Simple3DBoundsCollection, FindsWhatTouches) {
    Simple3DBoundsCollection<int> boxes;
    Box unit{{0, 0, 0}, {1, 1, 1}}, far{{5, 0, 0}, {6, 1, 1}}, nearly{{1e-7f, 0, 0}, {1, 1, 1}};
    boxes.Add(1, unit);
    boxes.Add(1, nearly);
    boxes.Add(2, unit);
    boxes.Add(3, far);
    EXPECT_EQ(boxes.Count(), 3);
    // The unit boxes end at x = 1 and `far` begins at x = 5, both exactly 2 away from x = 3.
    EXPECT_EQ(boxes.FindInRadius({3, 0.5f, 0.5f}, 2), (Ints{1, 2, 3}));
    EXPECT_EQ(boxes.FindInRadius({3.5f, 0.5f, 0.5f}, 2), Ints{3});
    EXPECT_EQ(boxes.FindInBounds({{1, 1, 1}, {2, 2, 2}}), (Ints{1, 2}));
    EXPECT_TRUE(boxes.MoveItem(1, nearly, far) && !boxes.MoveItem(1, unit, far));
    EXPECT_TRUE(boxes.Remove(1, far) && !boxes.Contains(1, far) && !boxes.Remove(1, far));
    Ints left;
    for (int item : boxes) left.push_back(item);
    EXPECT_EQ(left, (Ints{3, 2}));
    // Item 3 isn't stored with `unit`, so the first pass removes nothing; removing 2 in the second
    // one makes the walk throw.
    EXPECT_THROW(for (int item : boxes) boxes.Remove(item, unit), InvalidOperationError);
}

TEST(Simple3DSphereCollection, FindsWhatTouches) {
    Simple3DSphereCollection<int> balls;
    balls.Add(1, {0, 0, 0}, 1);
    balls.Add(1, {0, 0, 1e-7f}, 1);
    balls.Add(2, {4, 0, 0}, 2);
    EXPECT_EQ(balls.Count(), 2);
    EXPECT_EQ(balls.FindInRadius({0, 3, 0}, 2), Ints{1});
    EXPECT_EQ(balls.FindInBounds({{1, 0, 0}, {1.5f, 1, 1}}), Ints{1});
    EXPECT_EQ(balls.FindInBounds({{1, 0, 0}, {2, 1, 1}}), (Ints{1, 2}));
    EXPECT_TRUE(balls.MoveAndResizeItem(1, {0, 0, 0}, 1, {4, 0, 0}, 0));
    // The radius belongs to the entry: item 1 now has radius 0, so asking with 1 finds nothing.
    EXPECT_FALSE(balls.Contains(1, {0, 0, 0}, 1) || balls.Remove(1, {4, 0, 0}, 1));
    EXPECT_TRUE(balls.Remove(1, {4, 0, 0}, 0));
}

}  // namespace
}  // namespace toolkit
