/*
 * Makes a panel from a template again and again, timing the copy and the first question for a
 * cell's place, but not the removal.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Session.h"
#include "engine/scene/LayoutGroup.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

// A panel of 1,000 nodes is copied into the scene and has its places.
static void EnterTemplate(benchmark::State& state) {
    Session session{{.testClock = true}};
    std::string xml = "<Node size=\"1000 1800\">";
    // 100 rows of nine cells, with the rows themselves and the root, come to 1,001 nodes.
    for (int row = 0; row < 100; ++row) {
        xml += "<Node name=\"row\" size=\"900 18\"><HorizontalGroup spacing=\"4\"/>";
        for (int cell = 0; cell < 9; ++cell) xml += "<Node name=\"cell\" size=\"60 16\"/>";
        xml += "</Node>";
    }
    Session::Get<Templates>().Add("panel", xml + "</Node>");
    const Template& panel = Session::Get<Templates>().Get("panel");
    Node& layer = Session::Get<Scene>().On(Layer::center);
    for (auto _ : state) {
        Node* made = panel.Make(&layer);
        // Asked within the timed part, so any layout this needs is counted.
        benchmark::DoNotOptimize(made->Child("row")->Child("cell")->Position());
        state.PauseTiming();
        // Keeps panels from piling up in the layer over the iterations.
        made->Destroy();
        session.Step();
        state.ResumeTiming();
    }
}
BENCHMARK(EnterTemplate)->Unit(benchmark::kMillisecond);
