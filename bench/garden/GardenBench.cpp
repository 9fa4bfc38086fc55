#include <benchmark/benchmark.h>

#include "engine/draw/Renderer.h"
#include "engine/store/Store.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "garden/model/GardenManager.h"
#include "garden/model/Guide.h"
#include "garden/model/UICommon.h"
#include "garden/scenes/SeasonScene.h"
#include "helpers/MemoryInMB.h"
#include "platform/language/I18n.h"

using namespace garden;

namespace {

// The game as far as the garden needs it, with everything built.
class Game {
public:
    Game() {
        Session::Get<Store>();
        I18n::Init(SystemLanguageExtend::English);
        PropertyManager::Init();
        StartUp::RegisterModules();
        Guide::MarkAllDone();
        for (auto& [item, built] : GardenManager::I().Change().UnLockArchitectureData) built = true;
    }
    void Enter() {
        ModuleManager::I().ModuleEnter(ModuleType::Garden);
        while (!UIPanelManager::I().CheckPanelShow(GardenMain_Panel)) Step();
        Step();
    }
    void VisitEveryItem() {
        for (SeasonScene* scene : UIPanelManager::I().Live(GardenMain_Panel.name)->node->AllInTree<SeasonScene>())
            for (int item = 0; item < 7; ++item) scene->AddVisitor();
    }
    void Step() { session_.Step(); }

private:
    Session session_{{.contentFolder = "build/content", .testClock = true, .silent = true}};
};

// Beyond what the driver takes for an empty screen. Comes first, while the process has done nothing else.
void MemoryOfTheGarden(benchmark::State& state) {
    for (auto _ : state) {
        Game game;
        double before = MemoryInMB();
        Session::Get<Renderer>().Picture();
        double driver = MemoryInMB() - before;
        game.Enter();
        game.VisitEveryItem();
        Session::Get<Renderer>().Picture();
        state.counters["drawnMB"] = MemoryInMB() - driver;
    }
}
BENCHMARK(MemoryOfTheGarden)->Iterations(1);

void EnterGarden(benchmark::State& state) {
    std::optional<Game> game;
    for (auto _ : state) {
        state.PauseTiming();
        game.emplace();
        state.ResumeTiming();
        game->Enter();
    }
}
BENCHMARK(EnterGarden)->Unit(benchmark::kMillisecond)->UseRealTime();

// A visitor for each of the 19 items, for as long as all of them are there.
void FullestGardenFrame(benchmark::State& state) {
    Game game;
    game.Enter();
    game.VisitEveryItem();
    for (auto _ : state) game.Step();
}
BENCHMARK(FullestGardenFrame)->Unit(benchmark::kMillisecond)->Iterations(25 * 60);

}  // namespace
