/*
 * Steps a crowd of looping skeletons, once without and once with a request for each one's mesh, so
 * that the difference between the two results is the price of the meshes.
 */
#include <benchmark/benchmark.h>

#include "engine/assets/Catalogue.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/skeleton/Skeleton.h"

// A hundred walking people, as in a full hotel. Needs build/content.
static void People(benchmark::State& state, bool seen) {
    Session session({.contentFolder = "build/content", .testClock = true, .silent = true});
    std::vector<Skeleton*> people;
    for (const Asset& asset : Session::Get<Catalogue>().All()) {
        // The limit is checked before four figures are added at once; as 100 is a multiple of
        // four, 25 assets give exactly 100. Fewer assets give a smaller crowd, which the counter
        // shows.
        if (asset.kind != "skeleton" || people.size() >= 100) continue;
        for (int i = 0; i < 4; ++i) {
            people.push_back(Session::Get<Scene>().On(Layer::top).AddChild()->Add<Skeleton>());
            people.back()->SetData(SkeletonAsset::Find(std::string(asset.address)));
            people.back()->Play("zoulu", true);
        }
    }
    for (auto _ : state) {
        session.Step();
        if (seen)
            for (Skeleton* one : people) benchmark::DoNotOptimize(one->CurrentMesh().vertices.data());
    }
    state.counters["people"] = double(people.size());
}
BENCHMARK_CAPTURE(People, Unseen, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(People, Seen, true)->Unit(benchmark::kMillisecond);
