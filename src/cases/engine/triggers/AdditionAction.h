#pragma once
#include "cases/engine/records/TriggerEnums.h"

namespace cases {

class JqTrigger;

// What goes on while a gesture lasts: a knob turns under the finger, a drawer follows, a picture grows. The gesture feeds
// it with one number a step.
struct AdditionAction {
    AdditionActionType addActionType = AdditionActionType::ChangePosition;
    Optional<JqTrigger> tsfItem;
    bool goValue = false;  // the bounds are for the node's own value, not for how far it has been moved
    bool canBack = false;
    TransformType transType = TransformType::Position;  // GyroAttitude
    Vec3 minValue, maxValue;
    float speed = 1;
    float minScale = 1, maxScale = 2;  // DoubleFingerZoom
    Vec3 axis{1, 0, 0};
    Optional<JqTrigger> luErasureTri, rdErasureTri;  // Erasure: shown by a stroke up or left, down or right

    // ---- while the case runs ----
    Vec3 curValue;  // how far it has been moved in all
    void Start();
    void Check(float step);

private:
    void Move(Vec3 by);

    FIELDS(AdditionAction, addActionType, tsfItem, goValue, canBack, transType, minValue, maxValue, speed, minScale, maxScale, axis,
           luErasureTri, rdErasureTri)
};

}  // namespace cases
