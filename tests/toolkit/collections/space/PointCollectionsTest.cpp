/*
 * Checks three collections of items at points in space: a simple one, an octree and a tree of
 * cells. Typed tests run the rules they share on each of them. A long random run then gives the
 * same steps to all three and takes the simple one's answers as the expected ones. Counted walks
 * the cells of the spatial tree and checks its structure, which the answers alone wouldn't show.
 * The remaining tests cover what is particular to each tree: the fixed box of the octree, and the
 * growing, shrinking, dividing and merging of the other.
 */
#include <algorithm>
#include <functional>
#include <random>

#include "toolkit/Ints.h"
#include "toolkit/Raises.h"
#include "toolkit/collections/space/PointOctree.h"
#include "toolkit/collections/space/Simple3DCollection.h"
#include "toolkit/collections/space/Spatial3DTree.h"
#include "toolkit/core/CollectionUtil.h"

namespace toolkit {
namespace {

// Fails at compile time if one of them lacks something that the shared interface asks for.
static_assert(IPoint3DCollection<Simple3DCollection<int>, int> && IPoint3DCollection<PointOctree<int>, int> &&
              IPoint3DCollection<Spatial3DTree<int>, int>);

template <class Range>
Ints Sorted(Range&& range) {
    // Each collection walks its items in an order of its own, so they are sorted before comparing.
    Ints items = All(range);
    std::sort(items.begin(), items.end());
    return items;
}

// ---- what all three have in common ----
template <class Collection>
struct PointCollection : testing::Test {
    // Makes a collection of either constructor shape: with size, centre and flag where that
    // compiles, else with the flag alone.
    static std::unique_ptr<Collection> Make(bool allowDuplicates) {
        if constexpr (requires { Collection({}, {}, allowDuplicates); })
            return std::make_unique<Collection>(Vec3{20, 20, 20}, Vec3{}, allowDuplicates);
        else return std::make_unique<Collection>(allowDuplicates);
    }
};
// The octree takes its centre before its size. The general version would compile as well, but give
// a box without extent around (20, 20, 20).
template <>
std::unique_ptr<PointOctree<int>> PointCollection<PointOctree<int>>::Make(bool allowDuplicates) {
    return std::make_unique<PointOctree<int>>(Vec3{}, Vec3{20, 20, 20}, allowDuplicates);
}
using Collections = testing::Types<Simple3DCollection<int>, PointOctree<int>, Spatial3DTree<int>>;
TYPED_TEST_SUITE(PointCollection, Collections);

// An item is a duplicate only if both its number and its place are the same.
TYPED_TEST(PointCollection, RefusesDuplicatesIfItShould) {
    auto items = this->Make(false);
    items->Add(1, {1, 1, 1});
    items->Add(1, {1, 1, 1});
    items->Add(1, {2, 2, 2});
    items->Add(2, {1, 1, 1});
    // Of the four, only the second is refused: the same number elsewhere and another number at the
    // same place are both kept.
    EXPECT_EQ(items->Count(), 3);
    EXPECT_TRUE(items->MoveItem(1, {1, 1, 1}, {2, 2, 2}));  // becomes one with the other
    EXPECT_EQ(Sorted(*items), (Ints{1, 2}));
    // A move to where the item already is succeeds and must not drop it as its own duplicate.
    EXPECT_TRUE(items->MoveItem(1, {2, 2, 2}, {2, 2, 2}));
    // Item 1 is no longer at that place, so nothing moves and nothing is added.
    EXPECT_FALSE(items->MoveItem(1, {1, 1, 1}, {3, 3, 3}));
    EXPECT_EQ(items->Count(), 2);
    items->Clear();
    // Was there before the clear; it would be refused if the clear had left a trace of it.
    items->Add(2, {1, 1, 1});
    EXPECT_EQ(All(*items), Ints{2});

    auto twice = this->Make(true);
    twice->Add(1, {1, 1, 1});
    twice->Add(1, {1, 1, 1});
    EXPECT_EQ(twice->Count(), 2);
    // Each removal takes one of the equal items, not both.
    EXPECT_TRUE(twice->Remove(1, {1, 1, 1}) && twice->Contains(1, {1, 1, 1}));
    EXPECT_TRUE(twice->Remove(1, {1, 1, 1}) && !twice->Remove(1, {1, 1, 1}));
}

TYPED_TEST(PointCollection, NoticesChangesDuringASearch) {
    auto items = this->Make(true);
    EXPECT_EQ(All(*items), Ints{});
    auto place = [](int item) { return Vec3{item * 0.1f, 0, 0}; };
    for (int i = 0; i < 100; ++i) items->Add(i, place(i));
    // Covers the places 0 to 0.5, as the sixth item lies at 0.6. The result is no list but a
    // search that runs anew on each walk, which is why item 100 turns up below.
    auto some = items->ShapeCast(Sphere({0, 0, 0}, 0.55f));
    EXPECT_EQ(Sorted(some), (Ints{0, 1, 2, 3, 4, 5}));
    items->Add(100, {0, 0, 0.1f});
    EXPECT_EQ(Sorted(some), (Ints{0, 1, 2, 3, 4, 5, 100}));
    int steps = 0;
    // The removal itself works and counts one step; it is the walk's next step that notices the
    // change and raises.
    EXPECT_THROW(for (int item : some) steps += items->Remove(item, place(item)), InvalidOperationError);
    EXPECT_EQ(steps, 1);
    EXPECT_EQ(All(items->ShapeCast(VolumeEmpty())), Ints{});
}

// How often each item is there.
template <class Range>
Ints Tally(const Range& range) {
    // Has room for the items 0 to 49, which are all that the random test uses. Counting them
    // ignores order but still sees duplicates.
    Ints counts(50);
    for (int item : range) ++counts[item];
    return counts;
}

// Every count is that of the items below, every item lies in its cell, and only what holds enough is divided.
int Counted(const Spatial3DCell<int>& cell) {
    // Starts with the cell's own items. Failures are only noted here, so the caller has to ask for
    // them afterwards.
    int count = static_cast<int>(cell.Items.size());
    for (const auto& entry : cell.Items) EXPECT_TRUE(cell.FitsInAabb(entry.Position, cell.Start, cell.End));
    if (cell.Children) {
        // A divided cell has handed its items down and holds none itself.
        EXPECT_EQ(count, 0);
        // A child without items must be gone altogether and not remain as an empty cell.
        for (const auto& child : cell.Children->cells)
            if (int below = child ? Counted(*child) : 0) count += below;
            else EXPECT_FALSE(child);
        EXPECT_GE(count, cell.MinimumChildren);
    }
    EXPECT_EQ(cell.TotalItemAmount, count);
    return count;
}

// ---- all three against each other: places on a grid, so that none are nearly the same ----
TEST(PointCollections, AgreeAboutEverything) {
    for (bool allowDuplicates : {false, true}) {
        Simple3DCollection<int> simple(allowDuplicates);
        // Reaches from -27 to 33 on each axis, so the places below, from -17 to 23, all fit.
        PointOctree<int> octree({3, 3, 3}, {60, 60, 60}, allowDuplicates);
        // Small, with unequal sides and off the crowd's centre, so that it has to grow in the
        // course of the test.
        Spatial3DTree<int> tree({0.7f, 1, 3}, {0.4f, 0.1f, 0}, allowDuplicates);
        std::mt19937 random(allowDuplicates);
        struct Entry {
            int item;
            Vec3 place;
        };
        // Every item and place ever used, also those removed since. It serves to pick likely
        // candidates and to empty the collections at the end.
        std::vector<Entry> known;
        auto place = [&] {
            // Mostly crowded, sometimes far away.
            int reach = random() % 8 ? 4 : 200;
            // Whole tenths around 3: from 2.6 to 3.4 in the crowd, and from -17 to 23 far out.
            auto coordinate = [&] { return 3 + (static_cast<int>(random() % (2 * reach + 1)) - reach) * 0.1f; };
            return Vec3{coordinate(), coordinate(), coordinate()};
        };
        // Mostly something known, which may have left already, and one time in eight a random
        // guess. So removals and moves fail often enough to be compared too.
        auto entry = [&] {
            return known.empty() || random() % 8 == 0 ? Entry{static_cast<int>(random() % 50), place()} : known[random() % known.size()];
        };

        for (int round = 0; round < 10000; ++round) {
            // Fills up, thins out, and ends empty.
            bool filling = round < 5000;
            int kind = static_cast<int>(random() % 10);
            // While filling, half of the steps add and a fifth remove; afterwards it is the
            // reverse. Moves keep their three in ten.
            if (kind < (filling ? 5 : 2)) {
                Entry added{static_cast<int>(random() % 50), place()};
                known.push_back(added);
                simple.Add(added.item, added.place), octree.Add(added.item, added.place), tree.Add(added.item, added.place);
            } else if (kind < 7) {
                Entry gone = entry();
                bool removed = simple.Remove(gone.item, gone.place);
                ASSERT_EQ(octree.Remove(gone.item, gone.place), removed) << round;
                ASSERT_EQ(tree.Remove(gone.item, gone.place), removed) << round;
            } else {
                Entry moved = entry();
                // One time in four the goal is most likely a place used before, so that moves meet
                // duplicates.
                Vec3 to = random() % 4 ? place() : entry().place;
                // Noted even if the move fails: an entry too many does no harm, but a missing one
                // would leave an item behind at the end.
                known.push_back({moved.item, to});
                bool there = simple.MoveItem(moved.item, moved.place, to);
                ASSERT_EQ(octree.MoveItem(moved.item, moved.place, to), there) << round;
                ASSERT_EQ(tree.MoveItem(moved.item, moved.place, to), there) << round;
            }
            ASSERT_EQ(octree.Count(), simple.Count()) << round;
            ASSERT_EQ(tree.Count(), simple.Count()) << round;
            // The checks below walk whole trees, so they run in every hundredth round only.
            if (round % 100) continue;
            ASSERT_NO_THROW(octree.TestIntegrity()) << round;
            Counted(tree.Root());
            // The failures noted by Counted don't end the test, so it is ended here.
            if (HasFailure()) FAIL() << round;
            Entry asked = entry();
            ASSERT_EQ(octree.Contains(asked.item, asked.place), simple.Contains(asked.item, asked.place));
            ASSERT_EQ(tree.Contains(asked.item, asked.place), simple.Contains(asked.item, asked.place));
            // The radius is chosen so that no point lies just on the surface. Squared distances on
            // this grid are whole hundredths, while 0.33 squared is 0.1089 and 1.33 squared is
            // 1.7689.
            Sphere ball(place(), 0.33f + random() % 5);
            VolumePlane half({1, 0.3f, 0.2f}, place());
            auto compare = [&](auto shape) {
                Ints expected = Tally(simple.ShapeCast(shape));
                ASSERT_EQ(Tally(octree.ShapeCast(shape)), expected);
                ASSERT_EQ(Tally(tree.ShapeCast(shape)), expected);
            };
            compare(ball);
            compare(half);
            compare(VolumeUnion(ball, half));
            compare(VolumeDifference(half, ball));
            compare(VolumeAll());
        }
        // Takes out each entry as often as the simple collection still has it; the two trees must
        // agree every time.
        for (Entry& gone : known)
            while (simple.Remove(gone.item, gone.place))
                ASSERT_TRUE(octree.Remove(gone.item, gone.place) && tree.Remove(gone.item, gone.place));
        EXPECT_EQ(octree.Count() + tree.Count() + simple.Count(), 0);
        // Emptied, the tree must be back to one cell of its first size.
        EXPECT_EQ(tree.Depth(), 1);
        EXPECT_EQ(tree.TotalCellCount(), 1);
        EXPECT_TRUE(Approximately(tree.Root().Size(), tree.InitialSize()));
    }
}

// ---- the octree ----
TEST(PointOctree, KeepsToItsBox) {
    PointOctree<int> octree({}, {4, 4, 4}, true);
    // The box reaches from -2 to 2 and both its faces belong to it.
    octree.Add(1, {2, 2, 2});
    octree.Add(2, {-2, -2, -2});
    ExpectRaises<OutOfRangeError>([&] { octree.Add(3, {0, 2.01f, 0}); }, "position");
    ExpectRaises<OutOfRangeError>([] { PointOctree<int>({}, {1, 1, 1}, -1, true); }, "capacity");
    // A move out of the box answers false and leaves the item where it was, whereas Add raises an
    // error.
    EXPECT_FALSE(octree.MoveItem(1, {2, 2, 2}, {0, 0, 3}));
    EXPECT_EQ(octree.Count(), 2);
    // With a negative side the box can be made, but no point fits into it.
    PointOctree<int> nowhere({}, {-1, 1, 1}, true);
    EXPECT_THROW(nowhere.Add(1, {}), OutOfRangeError);
}

TEST(PointOctree, HoldsAnyNumberAtOnePoint) {
    PointOctree<int> octree({}, {4, 4, 4}, true);
    // No division can tell equal points apart, so the octree has to stop dividing and hold them
    // together.
    for (int i = 0; i < 1000; ++i) octree.Add(i, {1, 1, 1});
    for (int i = 0; i < 1000; i += 2) EXPECT_TRUE(octree.Remove(i, {1, 1, 1}));
    EXPECT_EQ(octree.Count(), 500);
    // A sphere of radius 0 still finds what lies exactly at its centre.
    EXPECT_EQ(All(octree.ShapeCast(Sphere({1, 1, 1}, 0))).size(), 500u);
    while (octree.Count() > 0) octree.Remove(*octree.begin(), {1, 1, 1});
    EXPECT_EQ(All(octree), Ints{});
}

TEST(PointOctree, MayChangeAtTheLastItem) {
    PointOctree<int> octree({}, {4, 4, 4}, true);
    octree.Add(1, {1, 1, 1});
    // The removal comes at the last item, so the walk ends without an error, although the octree
    // has changed.
    for (int item : octree) octree.Remove(item, {1, 1, 1});
    EXPECT_EQ(octree.Count(), 0);
}

// ---- the spatial tree ----
TEST(Spatial3DTree, GrowsAroundItsCentreAndShrinksBack) {
    Spatial3DTree<int> tree(false);
    // Lies on the lower face of the first box, which belongs to it, so the box stays.
    tree.Add(1, {-1.5f, 0, 0});
    EXPECT_EQ(tree.Root().End, (Vec3{1.5f, 1.5f, 1.5f}));
    // The upper face doesn't belong to the box, so it grows to five times its size, from 3 to 15.
    tree.Add(2, {1.5f, 0, 0});
    EXPECT_EQ(tree.Root().Start, (Vec3{-7.5f, -7.5f, -7.5f}));
    tree.Add(3, {0, 150, 0});
    // Grown twice more, to 75 and then 375: half of 75 doesn't reach 150, but half of 375 does.
    EXPECT_EQ(tree.Root().Size().x, 375);
    // Neither moving an item that isn't there nor asking for a far place may make the box grow.
    EXPECT_FALSE(tree.MoveItem(9, {0, 0, 0}, {5000, 0, 0}));
    EXPECT_FALSE(tree.Contains(1, {1e9f, 0, 0}) || tree.Remove(1, {1e9f, 0, 0}));
    EXPECT_EQ(tree.Root().Size().x, 375);
    EXPECT_TRUE(tree.Remove(3, {0, 150, 0}));
    // Stops at 15 and not at 3, as item 2 at 1.5 still needs the larger box.
    EXPECT_EQ(tree.Root().Size().x, 15);
    EXPECT_TRUE(tree.Remove(2, {1.5f, 0, 0}));
    EXPECT_EQ(tree.Root().Size().x, 3);
    EXPECT_EQ(tree.Root().Start.y, -1.5f);
}

// However far it has grown, and whether it was divided before, meanwhile or never.
TEST(Spatial3DTree, ShrinksBackToTheVeryBoxThatItHad) {
    std::mt19937 random(9);
    auto real = [&](float low, float high) { return std::uniform_real_distribution<float>(low, high)(random); };
    for (int round = 0; round < 300; ++round) {
        // far lies between 10 and 10 to the 30th, so the box grows anything from a few to some
        // forty times.
        Vec3 center{real(-5, 5), real(-5, 5), real(-5, 5)}, size{real(0.1f, 6), real(0.1f, 6), real(0.1f, 6)},
            far{std::pow(10.0f, real(1, 30)), 0, 0};
        Spatial3DTree<int> tree(size, center, true);
        Box first{tree.Root().Start, tree.Root().End};
        // 70 items on the box's diagonal, enough to divide a cell. The factor stays below a half,
        // so they lie inside the first box.
        auto crowd = [&] {
            for (int i = 0; i < 70; ++i) tree.Add(i, center + size * real(-0.49f, 0.49f));
        };
        // The lowest corner belongs to the box, but with the least rounding on the way back it
        // would fall out.
        tree.Add(1, first.min);
        if (round % 3 == 1) crowd();
        tree.Add(2, far);
        if (round % 3 == 2) crowd();
        ASSERT_TRUE(tree.Remove(2, far) && tree.Contains(1, first.min));
        // Compared exactly: a box computed back by division could differ in the last digit.
        ASSERT_EQ((Box{tree.Root().Start, tree.Root().End}), first) << round;
        // The crowd of 70 and the one in the corner, or that one alone in every third round.
        ASSERT_EQ(Counted(tree.Root()), round % 3 ? 71 : 1);
    }
}

TEST(Spatial3DTree, DividesAndMerges) {
    Spatial3DTree<int> tree({5, 5, 5}, {2.5f, 2.5f, 2.5f}, true);
    // Spreads 63 items along x over five places, each in a different fifth of the box.
    for (int i = 0; i < 63; ++i) tree.Add(i, {i % 5 + 0.5f, 0.5f, 0.5f});
    EXPECT_EQ(tree.Depth(), 1);
    tree.Add(63, {1, 1, 1});  // on a plane of the grid: belongs to the upper side
    EXPECT_EQ(tree.Depth(), 2);
    // The root, the five cells along x, and one for the item at (1, 1, 1).
    EXPECT_EQ(tree.TotalCellCount(), 7);
    // Outside the box of 5, which becomes a cell in a larger one and so adds a level.
    tree.Add(64, {9, 0, 0});
    EXPECT_EQ(tree.Depth(), 3);
    EXPECT_TRUE(tree.Remove(64, {9, 0, 0}));
    EXPECT_TRUE(tree.Remove(63, {1, 1, 1}));
    EXPECT_EQ(tree.TotalCellCount(), 6);
    // Leaves 32 items, which are still divided, although it took 64 to divide them. The gap keeps
    // a count that wavers around one limit from dividing and merging each time.
    for (int i = 62; i >= 32; --i) EXPECT_TRUE(tree.Remove(i, {i % 5 + 0.5f, 0.5f, 0.5f}));
    EXPECT_EQ(tree.Depth(), 2);
    // With 31 items left the cells merge into the root.
    EXPECT_TRUE(tree.Remove(0, {0.5f, 0.5f, 0.5f}));
    EXPECT_EQ(tree.TotalCellCount(), 1);
    // The merged items stand cell by cell, first those at x = 0.5 and so on, no longer in the
    // order they were added.
    EXPECT_EQ(All(tree),
              (Ints{5, 10, 15, 20, 25, 30, 1, 6, 11, 16, 21, 26, 31, 2, 7, 12, 17, 22, 27, 3, 8, 13, 18, 23, 28, 4, 9, 14, 19, 24, 29}));
}

// Points on the faces of what was the root once, for boxes whose faces are no round numbers.
TEST(Spatial3DTree, FindsWhatLiesOnItsFormerFaces) {
    std::mt19937 random(5);
    // A random multiple of 0.1. Most of these have no exact float, which is what makes the faces
    // delicate.
    auto tenth = [&](int from, int count) { return (from + static_cast<int>(random() % count)) * 0.1f; };
    for (int round = 0; round < 300; ++round) {
        Vec3 center{tenth(-50, 100), tenth(-50, 100), tenth(-50, 100)}, size{tenth(1, 60), tenth(1, 60), tenth(1, 60)};
        if (round == 0) center = {0.4f, 0.4f, 0.4f}, size = {1, 1, 1};
        Spatial3DTree<int> tree(size, center, true);
        Vec3 start = tree.Root().Start;
        // Every second item lies exactly on the lowest corner, 35 in all; together the 70 suffice
        // to divide the cell.
        for (int i = 0; i < 70; ++i) tree.Add(i, i % 2 ? start : center);
        // Five distances, from 10 to 24010. Each makes the box grow further, and the former corner
        // becomes an inner border between cells.
        for (float far = 10; far < 1e5f; far *= 7) {
            tree.Add(100, {far, -far, far});
            ASSERT_TRUE(tree.Contains(1, start));
            // A box without extent at the corner must find the 35 items there, even if rounding
            // moved the borders.
            ASSERT_EQ(All(tree.ShapeCast(Aabb(start, {}))).size(), 35u);
        }
        ASSERT_TRUE(tree.Remove(1, start) && tree.Remove(0, center));
    }
}

TEST(Spatial3DTree, EndsInPeaceOnlyWhenTheLastItemsNeighboursStayedAndNoneFollows) {
    // In the order of the walk here comes first, then there, then beyond.
    Vec3 here{-1, -1, -1}, there{1, 1, 0}, beyond{1, 1, 1};
    struct Case {
        const char* what;
        std::function<void(Spatial3DTree<int>&)> change;
        // Whether the walk's next step after the change must raise an error.
        bool fails;
    };
    for (const Case& one : {Case{"one far away comes", [&](auto& tree) { tree.Add(7, here); }, false},
                            {"one far away goes", [&](auto& tree) { tree.Remove(0, here); }, false},
                            {"the box grows", [&](auto& tree) { tree.Add(7, {-9, 0, 0}); }, false},
                            {"one behind it comes", [&](auto& tree) { tree.Add(7, beyond); }, true},
                            {"one beside it comes", [&](auto& tree) { tree.Add(7, there); }, true},
                            {"it goes", [&](auto& tree) { tree.Remove(99, there); }, true},
                            {"it moves", [&](auto& tree) { tree.MoveItem(99, there, here); }, true},
                            {"all go", [&](auto& tree) { tree.Clear(); }, true}}) {
        SCOPED_TRACE(one.what);
        Spatial3DTree<int> tree(true);
        // With 99 added there are 100 items, enough to divide the root, so here and there lie in
        // different cells. Taking one away leaves too many for the cells to merge.
        for (int i = 0; i < 99; ++i) tree.Add(i, here);
        tree.Add(99, there);  // the last of all that a walk finds
        auto walk = [&] {
            // Makes the change when the walk has reached its last item, so that just one step is
            // left: the one that finds the end or raises.
            for (int item : tree)
                if (item == 99) one.change(tree);
        };
        if (one.fails) EXPECT_THROW(walk(), InvalidOperationError);
        else EXPECT_NO_THROW(walk());
    }
}

TEST(Spatial3DTree, RefusesWhereItCannotReach) {
    float inf = std::numeric_limits<float>::infinity();
    Spatial3DTree<int> tree(true);
    // Infinite, not a number, or too far: a box around 0 that holds 2e38 would have to be wider
    // than 4e38, and a float ends at about 3.4e38.
    for (Vec3 place : {Vec3{inf, 0, 0}, Vec3{0, -inf, 0}, Vec3{0, 0, inf - inf}, Vec3{2e38f, 0, 0}}) {
        ExpectRaises<OutOfRangeError>([&] { tree.Add(1, place); }, "position");
        // The first position is fine but lies outside the box. As the size below is still 3, all
        // positions are checked before anything is added.
        ExpectRaises<OutOfRangeError>([&] { tree.AddRange({1, 2}, {Vec3{0, 50, 0}, place}); }, "position");
    }
    EXPECT_EQ(tree.Root().Size().x, 3);
    tree.Add(1, {1e37f, -1e37f, 0});
    EXPECT_TRUE(tree.Remove(1, {1e37f, -1e37f, 0}));
    EXPECT_EQ(tree.Root().Size().x, 3);
    // All sides grow by the same factor. To reach x = 1 it has to be about 10 to the 20th, which
    // would take z to 10 to the 40th.
    ExpectRaises<OutOfRangeError>([] { Spatial3DTree<int>({1e-20f, 1, 1e20f}, {}, true).Add(1, {1, 0, 0}); },
                                  "position");  // z would overflow
    for (Vec3 size : {Vec3{0, 1, 1}, Vec3{1, -1, 1}, Vec3{1, 1, inf}})
        ExpectRaises<OutOfRangeError>([&] { Spatial3DTree<int>(size, {}, true); }, "size");
    // Floats near 1000 are about 0.00006 apart, so a side of 1e-9 vanishes, and the box would
    // begin and end at the same x.
    ExpectRaises<OutOfRangeError>([] { Spatial3DTree<int>({1e-9f, 1, 1}, {1000, 0, 0}, true); }, "size");

    // Items, positions and then their numbers are checked in this order.
    ExpectRaises<NullArgumentError>([&] { tree.AddRange(nullptr, nullptr); }, "items");
    ExpectRaises<NullArgumentError>([&] { tree.AddRange({1}, nullptr); }, "positions");
    ExpectRaises<ArgumentError>([&] { tree.AddRange({1, 2}, {Vec3()}); }, "", "The amount of items doesn't match the amount of positions.");
    tree.AddRange({1, 2, 3}, {Vec3{1, 1, 1}, Vec3{9, 9, 9}, Vec3{}});
    EXPECT_EQ(Sorted(tree), (Ints{1, 2, 3}));
}

}  // namespace
}  // namespace toolkit
