#include <benchmark/benchmark.h>

#include "engine/store/Store.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"

// From the tap on a case until it can be played, when it was open before; with all frames in between, but not their waits.
static void OpenCase(benchmark::State& state) {
    Session session{{.contentFolder = "build/content", .testClock = true, .silent = true}};
    Session::Get<Store>();
    I18n::Init(SystemLanguageExtend::English);
    TutorialManager::Init();
    PropertyManager::Init();
    StartUp::RegisterModules();
    UIPanelManager& panels = UIPanelManager::I();
    auto open = [&] {
        StartUp::OpenCase("021");
        while (panels.CheckPanelShow("LoadingPanel")) session.Step();
    };
    open();
    for (auto _ : state) {
        state.PauseTiming();
        panels.DecodeExit(false);
        session.Step();
        state.ResumeTiming();
        open();
    }
}
BENCHMARK(OpenCase)->Unit(benchmark::kMillisecond)->UseRealTime();
