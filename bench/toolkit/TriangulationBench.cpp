/*
 * Compares PolygonUtil's triangulation with a plain cutting of ears, on outlines of 10 to 10,000
 * vertices. Coast() makes the same jagged outline for both, counter-clockwise in the plane z = 0.
 */
#include <benchmark/benchmark.h>

#include <cmath>
#include <random>

#include "toolkit/core/geometry/Math3D.h"
#include "toolkit/core/geometry/PolygonUtil.h"

using namespace toolkit;

// A coast round an island: every vertex further in or out than its neighbours.
static std::vector<Vec3> Coast(int count) {
    std::mt19937 random(1);
    std::uniform_real_distribution<float> distance(5, 10);
    std::vector<Vec3> coast;
    for (int i = 0; i < count; ++i) {
        // The angle only ever grows, so the outline cannot cross itself, however much the
        // distances jump.
        float angle = 2 * PI * static_cast<float>(i) / static_cast<float>(count), far = distance(random);
        coast.push_back({std::cos(angle) * far, std::sin(angle) * far, 0});
    }
    return coast;
}

// Ears cut from an array, the first one that is found, without a look at its angle.
static std::vector<int> TriangulatePlainly(const std::vector<Vec3>& v) {
    // left holds the numbers of the vertices that are still on the outline.
    std::vector<int> left, triangles;
    for (size_t i = 0; i < v.size(); ++i) left.push_back(static_cast<int>(i));
    while (left.size() > 3) {
        size_t count = left.size();
        for (size_t i = 0; i < count; ++i) {
            // The neighbours wrap round: of five vertices, the first has the fifth before it.
            int a = left[(i + count - 1) % count], b = left[i], c = left[(i + 1) % count];
            // On a counter-clockwise outline an ear must turn left; a straight or inward corner is
            // none.
            if (Cross(v[b] - v[a], v[c] - v[b]).z <= 0) continue;
            bool isEar = true;
            for (int other : left)
                isEar = isEar && (other == a || other == b || other == c || !Math3D::IsPointInTriangle(v[a], v[b], v[c], v[other]));
            if (!isEar) continue;
            triangles.insert(triangles.end(), {a, b, c});
            left.erase(left.begin() + static_cast<std::ptrdiff_t>(i));
            // The outline has shrunk, so count and i no longer fit it; the search starts afresh.
            break;
        }
        // No ear was found in a whole round, and another round would find none either.
        if (left.size() == count) break;
    }
    // The last three are a triangle themselves, so 10 vertices give 8 triangles, or 24 numbers.
    triangles.insert(triangles.end(), left.begin(), left.end());
    return triangles;
}

static void Triangulate(benchmark::State& state) {
    auto coast = Coast(static_cast<int>(state.range(0)));
    for (auto _ : state) benchmark::DoNotOptimize(PolygonUtil::TriangulateWithCuttingEars(coast, {0, 0, 1}));
}
BENCHMARK(Triangulate)->Arg(10)->Arg(100)->Arg(1000)->Arg(10000)->Unit(benchmark::kMicrosecond);

static void TriangulatePlainly(benchmark::State& state) {
    auto coast = Coast(static_cast<int>(state.range(0)));
    // The argument picks the function above, not this benchmark of the same name.
    for (auto _ : state) benchmark::DoNotOptimize(TriangulatePlainly(coast));
}
BENCHMARK(TriangulatePlainly)->Arg(10)->Arg(100)->Arg(1000)->Arg(10000)->Unit(benchmark::kMicrosecond);
