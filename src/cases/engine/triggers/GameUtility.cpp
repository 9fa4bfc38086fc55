/*
 * Helpers for triggers: number lists become vectors, a point finds the trigger there, and a
 * routine moves and scales a node to a target.
 */
#include "cases/engine/triggers/GameUtility.h"

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/touch/Input.h"

namespace cases {

Vec2 GameUtility::ListToVector2(const std::vector<double>& list) {
    // A list that is too short gives a zero vector; further numbers are ignored.
    return list.size() < 2 ? Vec2{} : Vec2{static_cast<float>(list[0]), static_cast<float>(list[1])};
}

Vec3 GameUtility::ListToVector3(const std::vector<double>& list) {
    return list.size() < 3 ? Vec3{} : Vec3{static_cast<float>(list[0]), static_cast<float>(list[1]), static_cast<float>(list[2])};
}

JqTrigger* GameUtility::UiHitted(Vec2 point) { return Session::Get<Input>().HitComponent<JqTrigger>(point); }

Routine GameUtility::MoveTo(Node* object, Node* target, Vec2 scale, float seconds, Action<> completed) {
    Vec2 from = object->Position(), fromScale = object->Scale();
    for (float passed = 0; passed <= seconds; passed += Session::Get<Clock>().Delta()) {
        float share = seconds > 0 ? passed / seconds : 1;
        // The target's position is read anew each frame, so it may move meanwhile. Both nodes must
        // live until the routine ends.
        object->SetPosition(Lerp(from, target->Position(), share));
        object->SetScale(Lerp(fromScale, scale, share));
        co_await EndOfFrame();
    }
    // The loop mostly stops short of the end: 1 second in steps of 0.4 gives shares of 0, 0.4 and
    // 0.8. This sets the exact end before `completed` is told.
    object->SetPosition(target->Position());
    object->SetScale(scale);
    completed();
}

}  // namespace cases
