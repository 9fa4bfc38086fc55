#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

#include "app/ScriptedPhone.h"
#include "engine/draw/Renderer.h"

namespace {

double MemoryInMB() {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        if (line.starts_with("VmRSS:")) return std::stod(line.substr(6)) / 1024;
    return 0;
}

// From nothing to the first picture on the screen, and what the running game takes of the memory without a window.
void StartToFirstFrame(benchmark::State& state) {
    double memory = 0;
    for (auto _ : state) {
        ScriptedPhone phone("build/content");
        phone.Open();
        state.PauseTiming();
        memory = std::max(memory, MemoryInMB());
        state.ResumeTiming();
        Session::Get<Renderer>().Picture(540);
        state.PauseTiming();
        phone.Close();
        state.ResumeTiming();
    }
    state.counters["MB"] = memory;
}
BENCHMARK(StartToFirstFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(1);

}  // namespace

BENCHMARK_MAIN();
