#pragma once
#include <memory>

#include "cases/engine/walk/PathFinder.h"

class Likeness;

namespace cases {

class DecodeCtrl;

// A trigger has sent somebody to show something.
struct Errand {
    Ref<JqTrigger> shown;  // on arrival
    Ref<Likeness> brings;  // what he lays down there
    Ref<Likeness> flies;   // the same, still on its way into his hands
};

// Sends the figures through the room: to what the player taps, or on an errand of a trigger's. One walks at a time.
class Walk {
public:
    Walk(DecodeCtrl& ctrl, PathFinder& way) : ctrl_(ctrl), way_(way) {}

    // The player has tapped there, on that thing or on none.
    void To(Vec2 point, JqTrigger* trigger);
    void Send(Vec3 position, JqTrigger* shown, CurTargetType type);
    void EndErrand();
    const std::shared_ptr<Errand>& CurErrand() const { return errand_; }  // none: nothing will be shown
    bool IsPlayers() const { return !isSent_ && way_.Moving(); }

    void Allow(bool canMove, bool kill);
    bool IsAllowed() const { return CanMovePlayer; }
    bool MayLeave();
    void RoomStarted() { lastTrigger = nullptr; }

private:
    void Arrived(JqTrigger* reached);

    DecodeCtrl& ctrl_;
    PathFinder& way_;
    Ref<JqTrigger> lastTrigger;  // what the player pressed last, or arrived at
    bool isSent_ = false;        // a trigger asked for the walk, not the player
    std::shared_ptr<Errand> errand_;
    bool CanMovePlayer = true;
};

}  // namespace cases
