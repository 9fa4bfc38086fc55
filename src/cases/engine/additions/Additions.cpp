/*
 * Turns the step of a gesture into a change of a trigger's node, or into showing a trigger. Moves
 * scales the step by speed and axis and leaves the applying to its subclasses; goValue decides
 * whether the bounds hold for the distance moved, kept in curValue, or for the node's own value,
 * which To clamps. The other actions read the step in their own ways.
 */
#include "cases/engine/additions/Additions.h"

namespace cases::additions {

namespace {

// Where `which` isn't zero.
Vec3 Clamped(Vec3 value, Vec3 min, Vec3 max, Vec3 which) {
    if (which.x != 0) value.x = std::max(min.x, std::min(value.x, max.x));
    if (which.y != 0) value.y = std::max(min.y, std::min(value.y, max.y));
    if (which.z != 0) value.z = std::max(min.z, std::min(value.z, max.z));
    return value;
}

}  // namespace

void Moves::Start() {
    if (goValue) curValue = {};
}

void Moves::Check(float step) {
    if (!tsfItem || (step <= 0 && !canBack)) return;
    Vec3 by = axis * (speed * step);
    if (!goValue) {
        // Only the part that fits is passed on: at 90 of a maximum of 100, a step worth 30 moves
        // the node by 10 and leaves curValue at 100.
        Vec3 before = curValue;
        curValue = Clamped(before + by, minValue, maxValue, axis);
        by = curValue - before;
    }
    Move(by);
}

Vec3 Moves::To(Vec3 value, Vec3 boundedWhere) const { return goValue ? Clamped(value, minValue, maxValue, boundedWhere) : value; }

void ChangePosition::Move(Vec3 by) {
    Vec2 now = tsfItem->node->AnchoredPosition();
    tsfItem->ChangePosition(To(Vec3{now.x, now.y} + by, by), false);
}

void ChangeRotate::Move(Vec3 by) {
    // A turn about z alone has no bounds of its own.
    tsfItem->ChangeRotate(To(tsfItem->node->Angles() + by, {by.x, by.y, by.x}), false);
}

void ChangeScale::Move(Vec3 by) {
    Vec2 now = tsfItem->node->Scale();
    tsfItem->ChangeScale(To(Vec3{now.x, now.y, 1} + by, by), false);
}

void DoubleFingerZoom::Check(float step) {
    if (!tsfItem || (!canBack && step * speed < 0)) return;
    Vec2 scale = tsfItem->node->Scale() + Vec2{axis.x, axis.y} * (std::abs(speed) * step);
    // x alone is measured, and past a limit both sides take that limit.
    if (scale.x < minScale) scale = {minScale, minScale};
    if (scale.x > maxScale) scale = {maxScale, maxScale};
    tsfItem->node->SetScale(scale);
}

void GyroAttitude::Check(float step) {
    if (!tsfItem) return;
    // The step is a place between the bounds here, not an addition: speed 0.5 and step 1 give the
    // middle, whatever came before.
    Vec3 value = Lerp(minValue, maxValue, std::clamp(speed * step, 0.0f, 1.0f));
    if (transType == TransformType::Position) tsfItem->ChangePosition(value, false);
    else if (transType == TransformType::Rotation) tsfItem->ChangeRotate(value, false);
    else if (transType == TransformType::Scale) tsfItem->ChangeScale(value, false);
}

void Erasure::Check(float step) {
    if (auto& shown = step < 0 ? luErasureTri : rdErasureTri) shown->ShowItem();
}

}  // namespace cases::additions
