/*
 * Brings the hotel to a state with a full handbook, then times showing the panel and the one step
 * after it. The script has to load the save and reach the panel before the managers are used to
 * unlock guests and diary entries.
 */
#include <benchmark/benchmark.h>

#include "app/PlayScript.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {
namespace {

// From its template to the end of its first frame, with every guest known and every entry found.
void OpenFullHandbook(benchmark::State& state) {
    PlayScript script{"tests/play/saves/bench.play", "build/content", ""};
    for (const char* line : {"load hotel_full.json", "until MainPanel 20", "wait 1", "tap MainPanel/handbookTab", "until 300001"})
        script.Run(line);
    for (auto& [id, guest] : HotelResources::I().GetVisitorDatas()) {
        HotelDataManager::I().VisitorUnlock(id);
        for (auto& entry : HotelResources::I().GetVisitorDiaryData(id)->diaryDetails)
            DiaryManager::I().GetDiarySaveData(id)->DiaryCacheUnlock(entry.diaryText);
    }
    for (auto _ : state) {
        state.PauseTiming();
        // With true the panel is destroyed rather than just hidden, so every ShowPanel below has
        // to make it anew; the untimed step completes the removal first.
        UIPanelManager::I().HidePanel(ILLUSTRATED_PANEL, true);
        Session::Current().Step();
        state.ResumeTiming();
        UIPanelManager::I().ShowPanel(ILLUSTRATED_PANEL);
        Session::Current().Step();
    }
    // Looks at the panel from the last iteration, whose text reads 100% only if the unlocking
    // above was complete.
    script.Run("expect text 300001/heartFillText \"100%\"");
}
BENCHMARK(OpenFullHandbook)->Unit(benchmark::kMillisecond)->Iterations(20);

}  // namespace
}  // namespace hotel
