#include <benchmark/benchmark.h>
#include <epoxy/gl.h>

#include "app/PlayScript.h"
#include "doors/HotelPanel.h"
#include "engine/base/Clock.h"
#include "engine/draw/Renderer.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/MemoryInMB.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"

namespace hotel {
namespace {

void Step() { Session::Current().Step(); }

// Every room built and furnished.
class FullHotel {
public:
    FullHotel() {
        script_.Run("load hotel_full.json");
        script_.Run("until MainPanel 20");
    }
    static void Enter() {
        UIPanelManager::I().ShowPanel(HOTEL_PANEL, false);
        while (UIPanelManager::I().CheckPanelShow(UICommon::LOADING_PANEL)) Step();
    }
    static void Leave() { ModuleManager::I().ModuleExit(ModuleType::Hotel | ModuleType::Illustrated); }
    // Enters, and waits until a guest has taken every place.
    void Fill() {
        Enter();
        for (auto& [id, guest] : HotelResources::I().GetVisitorDatas()) HotelDataManager::I().VisitorUnlock(id);
        while (HotelCacheManager::I().HaveFreeRoom()) HotelLogicManager::I().SpawnVisitorEnter(nullptr, 0, BaseHallVisitorType::enter);
        script_.Run("wait 20");
    }

private:
    PlayScript script_{"tests/play/saves/bench.play", "build/content", ""};
};

// What the drawn hotel takes beyond the drawn hub. Comes first, while the process has done nothing else.
void MemoryOfTheHotel(benchmark::State& state) {
    for (auto _ : state) {
        FullHotel hotel;
        Session::Get<Renderer>().Picture();
        double before = MemoryInMB();
        hotel.Fill();
        Session::Get<Renderer>().Picture();
        state.counters["drawnMB"] = MemoryInMB() - before;
    }
}
BENCHMARK(MemoryOfTheHotel)->Iterations(1);

// Few enough frames that nobody tires of waiting and leaves.
void HotelFrame(benchmark::State& state) {
    FullHotel hotel;
    hotel.Fill();
    for (auto _ : state) Step();
}
BENCHMARK(HotelFrame)->Unit(benchmark::kMillisecond)->Iterations(2000);

void DrawnHotelFrame(benchmark::State& state) {
    FullHotel hotel;
    hotel.Fill();
    Session::Get<Renderer>().Picture();
    for (auto _ : state) {
        Step();
        Session::Get<Renderer>().Draw(1080, 1920);
        glFinish();
    }
}
BENCHMARK(DrawnHotelFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(200);

// With all frames in between, but not their waits.
void EnterHotel(benchmark::State& state) {
    FullHotel hotel;
    hotel.Fill();
    for (auto _ : state) {
        state.PauseTiming();
        hotel.Leave();
        state.ResumeTiming();
        hotel.Enter();
    }
}
BENCHMARK(EnterHotel)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(10);

// The frame in which a full hotel finds that a year has passed.
void HotelCatchesUpAYear(benchmark::State& state) {
    FullHotel hotel;
    hotel.Fill();
    Session::Get<Clock>().MoveNow(TimeSpan::Days(365));
    for (auto _ : state) Step();
}
BENCHMARK(HotelCatchesUpAYear)->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
}  // namespace hotel
