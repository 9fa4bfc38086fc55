#pragma once
#include "cases/engine/walk/PathFinder.h"

namespace cases {

class DecodeCtrl;

// Sends the figures through the room: to what the player taps, or on an errand of a trigger's. One walks at a time.
class Walk {
public:
    Walk(DecodeCtrl& ctrl, PathFinder& way) : ctrl_(ctrl), way_(way) {}

    // The player has tapped there, on that thing or on none.
    void To(Vec2 point, JqTrigger* trigger);
    void Errand(Vec3 position, JqTrigger* shown, CurTargetType type);
    void EndErrand();
    bool IsOnErrand() const { return isErrand_ && way_.Moving(); }
    bool IsPlayers() const { return !isErrand_ && way_.Moving(); }
    bool WillShow() const { return bool(shownOnArrival); }  // something, at the end of it

    void Allow(bool canMove, bool kill);
    bool IsAllowed() const { return CanMovePlayer; }
    bool MayLeave();
    void RoomStarted() { lastTrigger = nullptr; }

private:
    void Arrived(JqTrigger* reached);

    DecodeCtrl& ctrl_;
    PathFinder& way_;
    Ref<JqTrigger> lastTrigger;  // what the player pressed last, or arrived at
    bool toTrigger = false;      // the walk leads there
    bool isErrand_ = false;      // a trigger asked for the walk, not the player
    Ref<JqTrigger> shownOnArrival;
    bool CanMovePlayer = true;
};

}  // namespace cases
