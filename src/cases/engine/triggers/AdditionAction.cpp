/*
 * Turns the number that a gesture feeds in at each step into a change in the scene. Check chooses
 * by kind: it shows one of two triggers, zooms, places the item between two values, or hands steps
 * of position, rotation and scale to Move. Move keeps to the bounds in one of two ways: with
 * goValue the node's own value is bounded, without it the sum moved so far, which curValue keeps
 * between calls.
 */
#include "cases/engine/triggers/AdditionAction.h"

#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

namespace {

// Where `which` isn't zero.
Vec3 Clamped(Vec3 value, Vec3 min, Vec3 max, Vec3 which) {
    if (which.x != 0) value.x = std::max(min.x, std::min(value.x, max.x));
    if (which.y != 0) value.y = std::max(min.y, std::min(value.y, max.y));
    if (which.z != 0) value.z = std::max(min.z, std::min(value.z, max.z));
    return value;
}

}  // namespace

void AdditionAction::Start() {
    // Without goValue the sum outlives a new start, so the bounds go on counting from the same
    // origin.
    if (goValue) curValue = {};
}

void AdditionAction::Check(float step) {
    if (addActionType == AdditionActionType::Erasure) {
        // A step of 0 counts as forward and shows rdErasureTri.
        Optional<JqTrigger>& shown = step < 0 ? luErasureTri : rdErasureTri;
        if (shown) shown->ShowItem();
        return;
    }
    if (!tsfItem) return;
    Node& node = *tsfItem->node;
    switch (addActionType) {
        case AdditionActionType::ChangePosition:
        case AdditionActionType::ChangeRotate:
        case AdditionActionType::ChangeScale:
            // The way back is told by the sign of the step alone, before speed is multiplied in.
            if (step > 0 || canBack) Move(axis * (speed * step));
            break;
        case AdditionActionType::DoubleFingerZoom: {
            if (!canBack && step * speed < 0) return;
            Vec2 scale = node.Scale() + Vec2{axis.x, axis.y} * (std::abs(speed) * step);
            // Only x is tested, but both axes get the bound: with maxScale 2, a scale of (2.1,
            // 1.8) becomes (2, 2).
            if (scale.x < minScale) scale = {minScale, minScale};
            if (scale.x > maxScale) scale = {maxScale, maxScale};
            node.SetScale(scale);
            break;
        }
        case AdditionActionType::GyroAttitude: {
            // Here the step is a place between the two values and not a distance: speed 0.5 and
            // step 1 give the middle. Products outside 0 to 1 stay at the ends.
            Vec3 value = Lerp(minValue, maxValue, std::clamp(speed * step, 0.0f, 1.0f));
            if (transType == TransformType::Position) tsfItem->ChangePosition(value, false);
            else if (transType == TransformType::Rotation) tsfItem->ChangeRotate(value, false);
            else if (transType == TransformType::Scale) tsfItem->ChangeScale(value, false);
            break;
        }
        default: break;
    }
}

void AdditionAction::Move(Vec3 by) {
    if (!goValue) {
        Vec3 before = curValue;
        // `by` shrinks to what the bounds still allow: with curValue 8, a maximum of 10 and a step
        // of 5, the sum becomes 10 and the node moves by 2.
        curValue = Clamped(before + by, minValue, maxValue, axis);
        by = curValue - before;
    }
    const Node& node = *tsfItem->node;
    switch (addActionType) {
        case AdditionActionType::ChangePosition: {
            Vec2 now = node.AnchoredPosition();
            Vec3 to = Vec3{now.x, now.y} + by;
            // With `by` as the choice of axes, one that doesn't move in this step isn't pulled
            // into its bounds.
            return tsfItem->ChangePosition(goValue ? Clamped(to, minValue, maxValue, by) : to, false);
        }
        case AdditionActionType::ChangeRotate: {
            // A turn about z alone has no bounds of its own.
            Vec3 to = node.Angles() + by;
            return tsfItem->ChangeRotate(goValue ? Clamped(to, minValue, maxValue, {by.x, by.y, by.x}) : to, false);
        }
        default: {
            Vec2 now = node.Scale();
            Vec3 to = Vec3{now.x, now.y, 1} + by;
            return tsfItem->ChangeScale(goValue ? Clamped(to, minValue, maxValue, by) : to, false);
        }
    }
}

}  // namespace cases
