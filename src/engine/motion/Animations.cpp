#include "engine/motion/Animations.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"

Animations::Animations() { Session::Current().Each(Phase::Animations, {this, &Animations::Step}); }

void Animations::Remove(Turn turn, Animated* animated) {
    std::replace(lists_[turn].begin(), lists_[turn].end(), animated, static_cast<Animated*>(nullptr));
}

void Animations::Step() {
    float seconds = Session::Get<Clock>().Delta();
    for (auto& list : lists_) {
        for (size_t i = 0, count = list.size(); i < count; ++i)
            if (Animated* animated = list[i]) Guarded("animation", [&] { animated->Animate(seconds); });
        std::erase(list, nullptr);
    }
}
