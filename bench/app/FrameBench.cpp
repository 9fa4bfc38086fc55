/*
 * Builds one crowded layer before the timed loop, then measures how long a session step takes when
 * ten texts have been rewritten just before it.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"

// The fullest screen: 2,000 graphics, 200 texts of which ten change, 500 running tweens. Nothing is drawn.
static void FullestFrame(benchmark::State& state) {
    Session session{{.testClock = true}};
    Node& layer = Session::Get<Scene>().On(Layer::center);
    std::vector<Text*> texts;
    for (int i = 0; i < 2000; ++i) {
        Node* node = layer.AddChild();
        node->SetSize({64, 64});
        node->SetPosition({float(i % 40) * 27, float(i / 40) * 38});
        if (i % 10) node->Add<Image>();
        else texts.push_back(node->Add<Text>());
        // Only odd numbers match i % 4 == 1 while the texts sit at multiples of ten, so just
        // pictures move.
        if (i % 4 == 1) Tween::MoveY(node, 1000, 1).Loops(-1, Loop::yoyo);
    }
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        // Frame 1 writes texts 10 to 19 and frame 20 wraps round to 0 to 9, so a text changes once
        // in 20 frames.
        for (int i = 0; i < 10; ++i) texts[size_t(frame * 10 + i) % texts.size()]->SetText(std::to_string(frame));
        session.Step();
    }
}
BENCHMARK(FullestFrame)->Unit(benchmark::kMillisecond);
