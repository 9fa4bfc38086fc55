#pragma once
#include <string>

#include "cases/engine/records/TriggerEnums.h"
#include "engine/base/Math.h"

namespace cases {

class DecodeCtrl;
class JqTrigger;
class TargetCtrl;

// The figures of a case: which of them the player moves, by which door each comes into a room, who makes way for whom, and what
// the save keeps of that.
class Figures {
public:
    explicit Figures(DecodeCtrl& scene) : scene_(scene) {}

    // Into the room that is shown. False: it stands in another one, and stays there.
    bool ComeIn(TargetCtrl& figure, JqTrigger* door, float scale, SceneTargetDir direction, Color color);
    JqTrigger* FindDoor(CurTargetType type, const std::string& pair = {}) const;
    void SaveSeat(TargetCtrl* figure, bool leaving);
    // The player moves `type` from now on (None: the other figure) and sees `room` (-1: the one where that figure stands).
    void SwitchPlayer(CurTargetType type, int room);

private:
    void PutAtDoor(TargetCtrl& figure, const JqTrigger& door);
    void StepAside(TargetCtrl& figure, const JqTrigger& door);

    DecodeCtrl& scene_;
};

}  // namespace cases
