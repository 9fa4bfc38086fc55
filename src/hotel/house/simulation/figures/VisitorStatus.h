#pragma once
#include "hotel/house/simulation/Commands.h"

namespace hotel {

// What one of several guests who roam a room is doing, and for how long.
struct VisitorStatus {
    VisitorStatus() = default;
    explicit VisitorStatus(int vID);
    void Clear() { *this = {}; }

    float Timmer = 0, TimeCold = 0;
    bool Pause = false;
    hotel::VisitorState VisitorState = hotel::VisitorState::idle_walk;
    std::shared_ptr<hotel::VisitorData> VisitorData;
};

}  // namespace hotel
