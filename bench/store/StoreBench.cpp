/*
 * Times the opening and the scrolling of the main store, in a game that is started before the
 * timing. Both benchmarks open it through OpenStore().
 */
#include <benchmark/benchmark.h>

#include "engine/touch/ScrollView.h"
#include "helpers/StoreGame.h"

static void OpenStore() { UIPanelManager::I().ShowStorePanel(StoreType::Gift, false, false); }

// Made anew each time, from templates that were read before.
static void OpenMainStore(benchmark::State& state) {
    store::StoreGame game;
    game.Start();
    auto openAndClose = [] {
        OpenStore();
        Session::Current().Step();
        UIPanelManager::I().HidePanel(NEW_STORE_PANEL, true);
    };
    // This untimed round does the reading, so that no timed pass pays for it.
    openAndClose();
    for (auto _ : state) openAndClose();
}
BENCHMARK(OpenMainStore)->Unit(benchmark::kMillisecond);

static void ScrollMainStore(benchmark::State& state) {
    store::StoreGame game;
    game.Start();
    OpenStore();
    game.Play("wait 0.5");
    auto* list = Sight::Find("scrollRect").Get<ScrollView>();
    int frame = 0;
    for (auto _ : state) {
        // Frame 50 gives 0.25, frame 199 gives 0.995, and frame 200 starts again at 0.
        list->SetNormalizedPosition({0, static_cast<float>(++frame % 200) / 200});
        Session::Current().Step();
    }
}
BENCHMARK(ScrollMainStore)->Unit(benchmark::kMillisecond);
