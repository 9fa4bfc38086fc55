#pragma once
#include "engine/base/Action.h"

namespace hotel {

// What one seat of a piece of furniture is busy with, for how long, and whom to tell at the end.
struct SeatWork {
    enum class Playing { idle, working, waiting };
    Playing playing = Playing::idle;
    int serviceType = 0;
    float timeCold = 0, timmer = 0;
    Action<> callBack;

    static SeatWork Working(Action<> action, float duration, int type) { return {Playing::working, type, duration, 0, std::move(action)}; }
    static SeatWork Waiting(Action<> action, float duration) { return {Playing::waiting, 0, duration, 0, std::move(action)}; }

    bool Elapse();  // by this frame; true once the time is up
    // Idle again before the call, which may well begin the next work.
    void Finish() { std::exchange(*this, {}).callBack(); }
};

}  // namespace hotel
