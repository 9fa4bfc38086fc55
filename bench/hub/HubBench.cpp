/*
 * Times the hub's own work: changing a tab, a frame with a festival, a frame that is also drawn,
 * and the opening and scrolling of the case list. Each benchmark first builds a Hub, which starts
 * a game and brings it to the case list before the timing begins. The loops then reach the game
 * through Session::Current() and the managers, not through the Hub object.
 */
#include <benchmark/benchmark.h>

#include "app/Sight.h"
#include "doors/LevelPanel.h"
#include "doors/Main.h"
#include "engine/draw/Renderer.h"
#include "engine/touch/ScrollView.h"
#include "framework/base/FestivalManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/widgets/ButtonPro.h"
#include "helpers/WholeStory.h"

namespace {

// The hub on its list of all cases.
struct Hub : WholeStory {
    // The main module is left first and the festival set next, so that the panel which the
    // notification opens finds the festival in place.
    explicit Hub(EFestival festival = EFestival::None) {
        Start({.solved = 3, .guides = R"("travel_enter": true,)"});
        Play("wait 1");
        ModuleManager::I().ModuleExit(ModuleType::Main);
        FestivalManager::Set(festival);
        ModuleManager::I().Notification(MSG_MAIN_PANEL_Open, MAIN_TAB_CASES, false);
        Play("wait 15");
    }
};

// Between two tabs whose screens are somebody else's business: here they have none.
void ChangeTab(benchmark::State& state) {
    Hub hub;
    // A bare IModule answers for each of the two features, so that the time is the hub's and not
    // that of their screens.
    for (ModuleType feature : {ModuleType::Account, ModuleType::Travel}) ModuleManager::I().AddModule(feature, std::make_shared<IModule>());
    ButtonPro* travel = Sight::Find("travelTab").Get<ButtonPro>();
    for (auto _ : state) {
        ModuleManager::I().ModuleExit(ModuleType::Travel);
        travel->onClick();
        Session::Current().Step();
        // What readies the hub for the next click is not timed.
        state.PauseTiming();
        ModuleManager::I().Notification(MSG_Main_changeStoreTypeForce);
        state.ResumeTiming();
    }
}
BENCHMARK(ChangeTab)->Unit(benchmark::kMillisecond);

void FestiveHubFrame(benchmark::State& state) {
    Hub hub(EFestival::Halloween);
    for (auto _ : state) Session::Current().Step();
}
BENCHMARK(FestiveHubFrame)->Unit(benchmark::kMillisecond);

void QuietHub(benchmark::State& state) {
    Hub hub;
    Renderer& renderer = Session::Get<Renderer>();
    // One picture and one draw come before the loop, so that the first drawing of the hub is not
    // in the count.
    renderer.Picture();
    renderer.Draw(1080, 1920);
    int drawn = 0;
    for (auto _ : state) {
        Session::Current().Step();
        drawn += renderer.Draw(1080, 1920);
    }
    // A sum over all passes and no average, so it compares between runs because the iterations are
    // fixed at 600.
    state.counters["drawn"] = drawn;
}
BENCHMARK(QuietHub)->Iterations(600);

void OpenCaseList(benchmark::State& state) {
    Hub hub;
    for (auto _ : state) {
        // Hiding comes first since the Hub starts on the list; each pass leaves it open for the
        // next.
        UIPanelManager::I().HidePanel(LEVEL_PANEL, true);
        UIPanelManager::I().ShowPanel(LEVEL_PANEL);
        Session::Current().Step();
    }
}
BENCHMARK(OpenCaseList)->Unit(benchmark::kMillisecond);

void ScrollCaseList(benchmark::State& state) {
    Hub hub;
    auto* list = Sight::Find("ScrollRect_Normal").Get<ScrollView>();
    int frame = 0;
    for (auto _ : state) {
        // Runs from 1/300 up to 299/300 and then starts at 0: frame 150 gives 0.5, frame 300 gives
        // 0.
        list->SetNormalizedPosition({0, ++frame % 300 / 300.0f});
        Session::Current().Step();
    }
}
BENCHMARK(ScrollCaseList)->Unit(benchmark::kMillisecond);

}  // namespace
