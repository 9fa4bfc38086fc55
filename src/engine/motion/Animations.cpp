/*
 * Moves the registered components once a frame, one list after the other, with the seconds the
 * clock gives.
 */
#include "engine/motion/Animations.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"

void Animated::Begin(Turn turn) { Session::Get<Animations>().lists_[int(turn)].push_back(this); }

void Animated::Rest(Turn turn) {
    auto* animations = Session::Peek<Animations>();
    if (!animations) return;  // the session is ending
    auto& list = animations->lists_[int(turn)];
    // Emptied, not erased, because Step may be walking this list; it drops the nulls afterwards.
    std::replace(list.begin(), list.end(), this, static_cast<Animated*>(nullptr));
}

Animations::Animations() { Session::Current().Each(Phase::Animations, {this, &Animations::Step}); }

void Animations::Step() {
    float seconds = Session::Get<Clock>().Delta();
    for (auto& list : lists_) {
        // The count is taken beforehand, so what joins this list meanwhile waits for the next
        // frame.
        for (size_t i = 0, count = list.size(); i < count; ++i)
            if (Animated* animated = list[i]) Guarded("animation", [&] { animated->Animate(seconds); });
        std::erase(list, nullptr);
    }
}
