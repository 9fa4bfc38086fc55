/*
 * Compares three collections of items in space, an octree, another tree and a plain one, at
 * finding what is near, moving an item and being filled. Small wrappers give each a default
 * constructor, so that one template can measure them all. Places() deals out the same random
 * points to each.
 */
#include <benchmark/benchmark.h>

#include <random>

#include "toolkit/collections/space/PointOctree.h"
#include "toolkit/collections/space/Simple3DCollection.h"
#include "toolkit/collections/space/Spatial3DTree.h"

using namespace toolkit;

namespace {

struct Octree : PointOctree<int> {
    Octree() : PointOctree({}, {100, 100, 100}, true) {}
};
// The same size and origin as for the octree, but in the other order.
struct Tree : Spatial3DTree<int> {
    Tree() : Spatial3DTree({100, 100, 100}, {}, true) {}
};
struct Row : Simple3DCollection<int> {
    Row() : Simple3DCollection(true) {}
};

std::vector<Vec3> Places(int count) {
    // The fixed seed repeats the same points, spread over a cube with a side of 100.
    std::mt19937 random(1);
    std::uniform_real_distribution<float> coordinate(-50, 50);
    std::vector<Vec3> places(count);
    for (Vec3& place : places) place = {coordinate(random), coordinate(random), coordinate(random)};
    return places;
}

}  // namespace

// Who is near? About five of 10,000 items, and about 40.
template <class Collection>
static void FindNear(benchmark::State& state) {
    Collection items;
    std::vector<Vec3> places = Places(10000);
    for (int i = 0; i < 10000; ++i) items.Add(i, places[i]);
    size_t at = 0;
    int64_t found = 0;
    for (auto _ : state)
        for (int item : items.ShapeCast(Sphere(places[at++ % places.size()], static_cast<float>(state.range(0)))))
            benchmark::DoNotOptimize(item), ++found;
    state.counters["found"] = benchmark::Counter(static_cast<double>(found), benchmark::Counter::kAvgIterations);
}
// 10,000 points in a volume of 1,000,000 make 0.01 for each unit. A sphere of radius 5 has a
// volume of about 524 and so holds about 5 of them, one of radius 10 about 42, less whatever
// sticks out of the cube.
BENCHMARK(FindNear<Octree>)->Arg(5)->Arg(10);
BENCHMARK(FindNear<Tree>)->Arg(5)->Arg(10);
BENCHMARK(FindNear<Row>)->Arg(5)->Arg(10);

// One item of 10,000 goes somewhere else.
template <class Collection>
static void MoveOne(benchmark::State& state) {
    Collection items;
    // Two places for each item: number i starts at place i, and its other one is i + 10000.
    std::vector<Vec3> places = Places(20000);
    for (int i = 0; i < 10000; ++i) items.Add(i, places[i]);
    int at = 0;
    for (auto _ : state) {
        int item = at % 10000;
        // The first 10,000 moves take every item to its second place, the next 10,000 take them
        // back. So item 0 goes from place 0 to 10000 when at is 0, and back when at is 10000; the
        // old place passed in is the one where the item is.
        bool back = at / 10000 % 2;
        benchmark::DoNotOptimize(items.MoveItem(item, places[item + back * 10000], places[item + !back * 10000]));
        ++at;
    }
}
BENCHMARK(MoveOne<Octree>);
BENCHMARK(MoveOne<Tree>);
BENCHMARK(MoveOne<Row>);

template <class Collection>
static void Fill(benchmark::State& state) {
    std::vector<Vec3> places = Places(10000);
    for (auto _ : state) {
        // Made inside the loop, so its destruction is timed too.
        Collection items;
        for (int i = 0; i < 10000; ++i) items.Add(i, places[i]);
        benchmark::DoNotOptimize(items.Count());
    }
}
BENCHMARK(Fill<Octree>)->Unit(benchmark::kMicrosecond);
BENCHMARK(Fill<Tree>)->Unit(benchmark::kMicrosecond);
BENCHMARK(Fill<Row>)->Unit(benchmark::kMicrosecond);
