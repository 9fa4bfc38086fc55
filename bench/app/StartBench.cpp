#include <benchmark/benchmark.h>

#include "app/ScriptedPhone.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Scene.h"

namespace {

// From nothing to the first picture on the screen.
void StartToFirstFrame(benchmark::State& state) {
    for (auto _ : state) {
        ScriptedPhone phone("build/content");
        phone.Open();
        Session::Get<Renderer>().Picture(540);
        state.PauseTiming();
        phone.Close();
        state.ResumeTiming();
    }
}
BENCHMARK(StartToFirstFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(1);

// From the first frame until the game can be played: its work alone, since the splash needs no waiting here.
void FirstFrameToPlaying(benchmark::State& state) {
    ScriptedPhone phone("build/content");
    phone.Open();
    auto isThere = [](const char* name) { return Session::Get<Scene>().Find(name) != nullptr; };
    for (auto _ : state) {
        while (!isThere("Splash")) phone.Step();
        while (isThere("Splash") || isThere("LoadingPanel")) phone.Step();
    }
}
BENCHMARK(FirstFrameToPlaying)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(1);

}  // namespace
