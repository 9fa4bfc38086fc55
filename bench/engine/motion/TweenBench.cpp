#include <benchmark/benchmark.h>

#include "engine/base/Session.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Scene.h"

// 10,000 running tweens of as many nodes, each with a callback that waits for its end. Budget: 0.5 ms a step.
static void StepTweens(benchmark::State& state) {
    Session session{{.testClock = true}};
    Node& top = Session::Get<Scene>().On(Layer::top);
    for (int i = 0; i < 10'000; ++i) {
        Node* node = top.AddChild();
        Tween tween;
        switch (i % 4) {
            case 0: tween = Tween::AnchoredMove(node, {500, 500}, 3); break;
            case 1: tween = Tween::Scale(node, 0.5f, 1, 2); break;
            case 2: tween = Tween::Opacity(node, 0, 1); break;
            case 3: tween = Tween::Spin(node, 360, 1); break;
        }
        tween.Loops(-1, Loop::yoyo).OnComplete({node, [] {}});
    }
    for (auto _ : state) session.Step();
}
BENCHMARK(StepTweens)->Unit(benchmark::kMillisecond);
