#pragma once
#include <string>

#include "cases/engine/records/TriggerEnums.h"
#include "engine/base/Math.h"

namespace cases {

class DecodeCtrlBase;
class JqTrigger;
class TargetCtrl;

// Where the figures of a case stand: by which door each comes into a room, who makes way for whom, and what the save keeps.
class Figures {
public:
    explicit Figures(DecodeCtrlBase& scene) : scene_(scene) {}

    // Into the room that is shown. False: it stands in another one, and stays there.
    bool ComeIn(TargetCtrl& figure, JqTrigger* door, float scale, SceneTargetDir direction, Color color);
    JqTrigger* FindDoor(CurTargetType type, const std::string& pair = {}) const;
    void SaveSeat(TargetCtrl* figure, bool leaving);

private:
    void PutAtDoor(TargetCtrl& figure, const JqTrigger& door);
    void StepAside(TargetCtrl& figure, const JqTrigger& door);

    DecodeCtrlBase& scene_;
};

}  // namespace cases
