#include <benchmark/benchmark.h>

#include <random>

#include "cases/engine/walk/JPSRoot.h"

using namespace cases;

// From one corner of a case's floor to the other.
static void FindWayAcrossTheFloor(benchmark::State& state) {
    JPSRoot grid;
    grid.CreatGrid(36, 34, 30);
    grid.Block({-300, 0, 240, 90});
    grid.Block({60, -120, 180, 240});
    for (auto _ : state) benchmark::DoNotOptimize(grid.FindPath(grid.At(1, 1), grid.At(34, 32)));
}
BENCHMARK(FindWayAcrossTheFloor)->Unit(benchmark::kMicrosecond);

// A fifth of the cells stand in the way, and the goal is walled in: every turn there is must be tried.
static void FindWayThroughMaze(benchmark::State& state) {
    JPSRoot grid;
    grid.CreatGrid(36, 34, 30);
    std::mt19937 random(1);
    for (int x = 2; x < 34; ++x)
        for (int y = 2; y < 32; ++y) grid.At(x, y)->walkable = random() % 5 != 0;
    for (int i = 0; i < 3; ++i) grid.At(32, 30 + i)->walkable = grid.At(32 + i, 30)->walkable = false;
    for (auto _ : state) benchmark::DoNotOptimize(grid.FindPath(grid.At(1, 1), grid.At(34, 32)));
}
BENCHMARK(FindWayThroughMaze)->Unit(benchmark::kMicrosecond);
