/*
 * Plays a written walk through the game and reports its memory and its slowest frame. The commands
 * registered here run when the script names them and leave their results in the shared readings,
 * which Walk clears before playing and turns into counters afterwards. StartToHub uses none of
 * that and times the way to the main panel.
 */
#include <benchmark/benchmark.h>

#include <ctime>

#include "app/PlayScript.h"
#include "engine/base/PlayCommand.h"
#include "engine/draw/Renderer.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/MemoryInMB.h"

namespace {

// The memory values are in megabytes, longestFrame is in milliseconds.
struct Readings {
    double driver = 0, mostMemory = 0, longestFrame = 0;
    std::vector<double> afterRounds;
} readings;

// Processor time of the calling thread, so neither its waits nor the work of other threads count.
double ThreadMilliseconds() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return now.tv_sec * 1e3 + now.tv_nsec / 1e6;
}

double DrawnMemory() {
    Session::Get<Renderer>().Picture();
    return MemoryInMB() - readings.driver;
}

// What the graphics driver takes for the first picture isn't the game's.
PLAY_COMMAND("driver", "", [](const PlayWords&) {
    double before = MemoryInMB();
    // The driver's share is still 0 after the reset in Walk, so DrawnMemory subtracts nothing
    // here; "look" and "round" rely on this command having run before them.
    readings.driver = DrawnMemory() - before;
})

PLAY_COMMAND("look", "", [](const PlayWords&) {
    constexpr int FRAMES = 300;
    readings.mostMemory = std::max(readings.mostMemory, DrawnMemory());
    for (int frame = 0; frame < FRAMES; ++frame) {
        double start = ThreadMilliseconds();
        Session::Current().Step();
        readings.longestFrame = std::max(readings.longestFrame, ThreadMilliseconds() - start);
    }
})

PLAY_COMMAND("round", "", [](const PlayWords&) { readings.afterRounds.push_back(DrawnMemory()); })

void Walk(benchmark::State& state) {
    for (auto _ : state) {
        readings = {};
        if (!PlayScript("bench/app/walk.play", "build/content", "build").Play()) return state.SkipWithError("The walk failed");
        state.counters["drawnMB"] = readings.mostMemory;
        // Growth in percent from the first round to the last: 200 MB and then 210 MB give 5. The
        // script must contain at least one "round", since front and back need an element.
        state.counters["growth"] = 100 * (readings.afterRounds.back() / readings.afterRounds.front() - 1);
        state.counters["frame"] = readings.longestFrame;
    }
}
BENCHMARK(Walk)->Iterations(1);

void StartToHub(benchmark::State& state) {
    PlayScript script("tests/play/saves/bench.play", "build/content", "");
    script.Run("load everything.json");
    script.Run("wait 0.02");
    for (auto _ : state) {
        script.Run("until MainPanel 30");
        while (UIPanelManager::I().CheckPanelShow(UICommon::LOADING_PANEL)) script.Run("wait 0.02");
    }
}
BENCHMARK(StartToHub)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(1);

}  // namespace
