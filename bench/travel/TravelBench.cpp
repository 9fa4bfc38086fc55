/*
 * Measures the memory that the drawn house takes and the time to open an album of 5000 photos.
 * Game starts a session with the modules that the house needs, and Enter() steps it until the
 * house is shown and then hands it photos. The benchmarks work on that one game through the
 * managers.
 */
#include <benchmark/benchmark.h>

#include "engine/draw/Renderer.h"
#include "engine/store/Store.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "helpers/MemoryInMB.h"
#include "platform/language/I18n.h"
#include "standins/Phone.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/TravelLogicManager.h"
#include "travel/logic/UICommon.h"

using namespace travel;

namespace {

// The game as far as the house needs it.
class Game {
public:
    // session_ has its initializer below, so it already stands when this body asks for its
    // objects.
    Game() {
        Session::Get<Store>();
        Session::Get<standins::Phone>();
        I18n::Init(SystemLanguageExtend::English);
        PropertyManager::Init();
        StartUp::RegisterModules();
        TutorialManager::Change().travel_goTravel = true;
        ModuleManager::I().Notification(MSG_Skin_LoadResources);
    }
    // Photos come after the house panel is up, because the loop waits for that panel first; the
    // notification then has the frames refreshed with them.
    void Enter(int photos) {
        ModuleManager::I().ModuleEnter(ModuleType::Travel);
        while (!UIPanelManager::I().CheckPanelShow(HOUSE_PANEL)) Step();
        for (int i = 0; i < photos; ++i) {
            Photo photo = Logic().GetNewPhoto("", {});
            // Photos are kept by their hash, so the count holds only as long as the hashes differ.
            Data().AllPhotoSaveData.Change()[photo->Hash()] = photo;
            // Only the first four go on the wall, at places 0 to 3; the others are just in the
            // album.
            if (i < 4) Data().ChangePhotoWall(i, photo);
        }
        UIPanelManager::I().Notification(House_RefreshFrame);
        Step();
    }
    void Step() { session_.Step(); }

private:
    Session session_{{.contentFolder = "build/content", .testClock = true, .silent = true}};
};

// Beyond what the driver takes for an empty screen. Comes first, while the process has done nothing else.
void MemoryOfTheHouse(benchmark::State& state) {
    for (auto _ : state) {
        Game game;
        Session::Get<Renderer>().Picture();
        double before = MemoryInMB();
        game.Enter(4);
        Session::Get<Renderer>().Picture();
        state.counters["drawnMB"] = MemoryInMB() - before;
    }
}
// Once only: a second pass would find memory that the first had already claimed.
BENCHMARK(MemoryOfTheHouse)->Iterations(1);

void OpenFullAlbum(benchmark::State& state) {
    Game game;
    game.Enter(5000);
    for (auto _ : state) {
        UIPanelManager::I().ShowPanel(PHOTO_PANEL);
        game.Step();
        // Hidden within the timing, so a pass is the opening, one frame and the closing.
        UIPanelManager::I().HidePanel(PHOTO_PANEL, true);
    }
}
BENCHMARK(OpenFullAlbum)->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace
