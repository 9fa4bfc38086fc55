/*
 * Measures what texts cost when they change, when they stay as they are, when a long one is
 * measured, and when the very first one is built. Texts prepares the nodes for all of these and
 * needs an open session. Since it also builds each mesh, the loops that follow begin with finished
 * texts.
 */
#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"

namespace {

constexpr const char* PARAGRAPH =
    "The detective found the key in the garden, under the third rose from the gate. It fits no door of the hotel, and yet "
    "somebody has used it last night: there is fresh oil on it, and a thread of red wool. Who wears red wool in July?";

// The texts hang on nodes of the scene, so the returned pointers are of use only while the session
// lives.
std::vector<Text*> Texts(int count) {
    std::vector<Text*> texts;
    for (int i = 0; i < count; ++i) {
        Text* text = Session::Get<Scene>().On(Layer::top).AddChild()->Add<Text>();
        text->node->SetSize({400, 50});
        text->SetText(fmt::format("Room {}", i));
        text->CurrentMesh();
        texts.push_back(text);
    }
    return texts;
}

// Counters that all show a new number, measured and drawn.
void TwoHundredTextsChange(benchmark::State& state) {
    Session session{{.testClock = true}};
    auto texts = Texts(200);
    int number = 0;
    for (auto _ : state)
        for (Text* text : texts) {
            // The number runs on over all texts: the first round shows 1 to 200, the second 201 to
            // 400, so no text is ever given the same words twice.
            text->SetText(fmt::format("{} coins", ++number));
            benchmark::DoNotOptimize(text->PreferredWidth());
            text->CurrentMesh();
        }
}
BENCHMARK(TwoHundredTextsChange)->Unit(benchmark::kMillisecond);

void TwoHundredTextsStay(benchmark::State& state) {
    Session session{{.testClock = true}};
    auto texts = Texts(200);
    for (auto _ : state)
        for (Text* text : texts) {
            // Goes through the drawing calls with no SetText before them, which leaves the cost of
            // texts that haven't changed.
            text->BeforeDrawing(1);
            text->CurrentMesh();
        }
}
BENCHMARK(TwoHundredTextsStay)->Unit(benchmark::kMillisecond);

// A new paragraph, and how high it is at a width.
void MeasureAParagraph(benchmark::State& state) {
    Session session{{.testClock = true}};
    Text* text = Texts(1).front();
    int number = 0;
    for (auto _ : state) {
        // The number at the end makes each paragraph differ from the one before.
        text->SetText(PARAGRAPH + std::to_string(++number));
        benchmark::DoNotOptimize(text->WantedSize(600).y);
    }
}
BENCHMARK(MeasureAParagraph)->Unit(benchmark::kMillisecond);

// From nothing to the first text's triangles.
void FirstText(benchmark::State& state) {
    for (auto _ : state) {
        // Opening and closing the session are part of the measured time.
        Session session{{.testClock = true}};
        Texts(1);
    }
}
BENCHMARK(FirstText)->Unit(benchmark::kMillisecond);

}  // namespace
