#pragma once
#include "cases/engine/triggers/JqTrigger.h"

namespace cases::additions {

struct Moves : AdditionAction {
    Optional<JqTrigger> tsfItem;
    bool goValue = false;  // the bounds are for the node's own value, not for how far it has been moved
    bool canBack = false;
    Vec3 minValue, maxValue;
    float speed = 1;
    Vec3 axis{1, 0, 0};

    Vec3 curValue;  // how far it has been moved in all
    void Start() override;
    void Check(float step) override;
    FIELDS(Moves, tsfItem, goValue, canBack, minValue, maxValue, speed, axis)

protected:
    virtual void Move(Vec3 by) = 0;
    Vec3 To(Vec3 value, Vec3 boundedWhere) const;  // inside the bounds of its own value
};

struct ChangePosition : Moves {
    void Move(Vec3 by) override;
    ADDITION(ChangePosition)
};
struct ChangeRotate : Moves {
    void Move(Vec3 by) override;
    ADDITION(ChangeRotate)
};
struct ChangeScale : Moves {
    void Move(Vec3 by) override;
    ADDITION(ChangeScale)
};

struct DoubleFingerZoom : AdditionAction {
    Optional<JqTrigger> tsfItem;
    bool canBack = false;
    float speed = 1, minScale = 1, maxScale = 2;
    Vec3 axis{1, 0, 0};
    void Check(float step) override;
    ADDITION(DoubleFingerZoom, tsfItem, canBack, speed, minScale, maxScale, axis)
};

struct GyroAttitude : AdditionAction {
    Optional<JqTrigger> tsfItem;
    TransformType transType = TransformType::Position;
    Vec3 minValue, maxValue;
    float speed = 1;
    void Check(float step) override;
    ADDITION(GyroAttitude, tsfItem, transType, minValue, maxValue, speed)
};

// Shown by a stroke up or left, and by one down or right.
struct Erasure : AdditionAction {
    Optional<JqTrigger> luErasureTri, rdErasureTri;
    void Check(float step) override;
    ADDITION(Erasure, luErasureTri, rdErasureTri)
};

}  // namespace cases::additions
