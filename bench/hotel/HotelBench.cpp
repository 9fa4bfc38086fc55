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

#define IN_EACH_HOTEL(figure, settings)                                                    \
    BENCHMARK_CAPTURE(figure, city, "hotel_full")->Name(#figure) settings;                 \
    BENCHMARK_CAPTURE(figure, haunted, "hotel_haunted")->Name("Haunted" #figure) settings; \
    BENCHMARK_CAPTURE(figure, sea, "hotel_sea")->Name("Sea" #figure) settings

void Step() { Session::Current().Step(); }

// Every room built and furnished.
class FullHotel {
public:
    explicit FullHotel(const std::string& save) {
        script_.Run("load " + save + ".json");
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
void MemoryOfTheHotel(benchmark::State& state, const char* save) {
    for (auto _ : state) {
        FullHotel hotel(save);
        Session::Get<Renderer>().Picture();
        double before = MemoryInMB();
        hotel.Fill();
        Session::Get<Renderer>().Picture();
        state.counters["drawnMB"] = MemoryInMB() - before;
    }
}
IN_EACH_HOTEL(MemoryOfTheHotel, ->Iterations(1));

// Few enough frames that nobody tires of waiting and leaves.
void HotelFrame(benchmark::State& state, const char* save) {
    FullHotel hotel(save);
    hotel.Fill();
    for (auto _ : state) Step();
}
IN_EACH_HOTEL(HotelFrame, ->Unit(benchmark::kMillisecond)->Iterations(2000));

void DrawnHotelFrame(benchmark::State& state, const char* save) {
    FullHotel hotel(save);
    hotel.Fill();
    Session::Get<Renderer>().Picture();
    for (auto _ : state) {
        Step();
        Session::Get<Renderer>().Draw(1080, 1920);
        glFinish();
    }
}
IN_EACH_HOTEL(DrawnHotelFrame, ->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(200));

// With all frames in between, but not their waits.
void EnterHotel(benchmark::State& state, const char* save) {
    FullHotel hotel(save);
    hotel.Fill();
    for (auto _ : state) {
        state.PauseTiming();
        hotel.Leave();
        state.ResumeTiming();
        hotel.Enter();
    }
}
IN_EACH_HOTEL(EnterHotel, ->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(10));

// The frame in which a full hotel finds that a year has passed.
void HotelCatchesUpAYear(benchmark::State& state, const char* save) {
    FullHotel hotel(save);
    hotel.Fill();
    Session::Get<Clock>().MoveNow(TimeSpan::Days(365));
    for (auto _ : state) Step();
}
IN_EACH_HOTEL(HotelCatchesUpAYear, ->Unit(benchmark::kMillisecond)->Iterations(1));

}  // namespace
}  // namespace hotel
