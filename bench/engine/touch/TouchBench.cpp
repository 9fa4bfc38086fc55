/*
 * Fills the screen with overlapping panels of pictures, steps once, and times the search for the
 * graphics at one point.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "engine/touch/HitTest.h"

// A touch resolved among 2,000 graphics, ten of which lie under the finger.
static void TouchAmong2000Graphics(benchmark::State& state) {
    Session session{{.testClock = true}};
    Scene& scene = Session::Get<Scene>();
    for (int panel = 0; panel < 40; ++panel) {
        Node* parent = scene.On(Layer::center).AddChild();
        parent->Stretch();
        for (int i = 0; i < 50; ++i) {
            Node* node = parent->AddChild();
            node->SetSize({64, 64});
            // Every fourth panel covers the same five rows, so ten panels share each place. The
            // point 250, 140 is met by i = 12 in panels 0, 4 and so on up to 36.
            node->SetPosition({float(i % 10) * 100 + 50, float(i / 10 + panel % 4 * 5) * 90 + 50});
            node->Add<Image>();
        }
    }
    session.Step();
    for (auto _ : state) benchmark::DoNotOptimize(GraphicsAt(scene.Root(), {250, 140}));
    // Checks that the timed search did the expected work.
    if (GraphicsAt(scene.Root(), {250, 140}).size() != 10) state.SkipWithError("hit the wrong number");
}
BENCHMARK(TouchAmong2000Graphics);
