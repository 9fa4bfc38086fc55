#include <benchmark/benchmark.h>

#include <chrono>
#include <filesystem>

#include "engine/draw/Renderer.h"
#include "engine/store/Store.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "helpers/MemoryInMB.h"
#include "platform/language/I18n.h"

namespace {

// The game as far as cases need it.
class Game {
public:
    Game() {
        Session::Get<Store>();
        I18n::Init(SystemLanguageExtend::English);
        TutorialManager::Init();
        PropertyManager::Init();
        StartUp::RegisterModules();
    }
    void OpenCase(const std::string& key = "021") {
        StartUp::OpenCase(key);
        while (UIPanelManager::I().CheckPanelShow("LoadingPanel")) session_.Step();
    }
    void CloseCase() {
        UIPanelManager::I().DecodeExit(false);
        session_.Step();
    }

private:
    Session session_{{.contentFolder = "build/content", .testClock = true, .silent = true}};
};

// What the game takes of the memory with a case open; and with its pictures, beyond what the driver takes for an empty
// screen. Comes first, while the process has done nothing else.
void MemoryOfACase(benchmark::State& state) {
    for (auto _ : state) {
        {
            Game game;
            game.OpenCase();
            state.counters["MB"] = MemoryInMB();
        }
        Game game;
        double before = MemoryInMB();
        Session::Get<Renderer>().Picture();
        double driver = MemoryInMB() - before;
        game.OpenCase();
        double code = MemoryInMB("RssFile:");
        Session::Get<Renderer>().Picture();
        driver += MemoryInMB("RssFile:") - code;  // its shader compiler, which an empty screen doesn't need
        state.counters["drawnMB"] = MemoryInMB() - driver;
    }
}
BENCHMARK(MemoryOfACase)->Iterations(1);

// From the tap on a case until it can be played, when it was open before; with all frames in between, but not their waits.
void OpenCase(benchmark::State& state) {
    Game game;
    game.OpenCase();
    for (auto _ : state) {
        state.PauseTiming();
        game.CloseCase();
        state.ResumeTiming();
        game.OpenCase();
    }
}
BENCHMARK(OpenCase)->Unit(benchmark::kMillisecond)->UseRealTime();

template <class Work>
double Milliseconds(Work work) {
    auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// Of all cases that have a scene, the worst: to open a second time, in a frame, and in the memory that it adds when drawn.
void WorstCase(benchmark::State& state) {
    constexpr int FRAMES = 120;
    auto note = [&](const char* what, double value) { state.counters[what] = std::max<double>(state.counters[what], value); };
    for (auto _ : state)
        for (auto& folder : std::filesystem::directory_iterator("content/cases")) {
            if (!exists(folder.path() / "CtrlPanel.xml")) continue;
            std::string key = folder.path().filename();
            Game game;
            Session::Get<Renderer>().Picture();
            double before = MemoryInMB();
            game.OpenCase(key);
            Session::Get<Renderer>().Picture();
            note("drawnMB", MemoryInMB() - before);
            game.CloseCase();
            note("open", Milliseconds([&] { game.OpenCase(key); }));
            note("frame", Milliseconds([] {
                for (int i = 0; i < FRAMES; ++i) Session::Current().Step();
            }) / FRAMES);
        }
}
BENCHMARK(WorstCase)->Iterations(1);

}  // namespace
