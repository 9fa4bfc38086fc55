/*
 * Shrinks a counter to nine tenths and back.
 */
#include "framework/panels/HubCounters.h"

void HubCounters::Shake(Ref<Node>& counter, Tween& running) {
    if (!counter) return;
    running.Kill();
    // A shake killed halfway would otherwise leave its smaller scale behind.
    counter->SetScale(1);
    running = Tween::Scale(counter.Get(), 0.9f, 0.1f).Loops(2, Loop::yoyo);
}
