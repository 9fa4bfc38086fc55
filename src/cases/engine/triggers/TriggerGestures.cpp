#include "cases/engine/triggers/TriggerGestures.h"

#include <fmt/format.h>

#include "cases/engine/triggers/GameUtility.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/draw/Graphic.h"
#include "engine/touch/Input.h"

namespace cases {

namespace {

float Seconds() { return Session::Get<Clock>().Delta(); }
const std::vector<Input::Finger>& Fingers() { return Session::Get<Input>().Fingers(); }
float On(Axis axis, Vec3 value) { return axis == Axis::X ? value.x : axis == Axis::Y ? value.y : value.z; }

// One unit to the left, right, up or down, or both ways.
Vec2 Towards(Direction direction) {
    switch (direction) {
        case Direction::Left: return {-1, 0};
        case Direction::Right: return {1, 0};
        case Direction::Up: return {0, 1};
        case Direction::Down: return {0, -1};
        case Direction::UpperRight: return {1, 1};
        case Direction::UpperLeft: return {-1, 1};
        case Direction::LowerRight: return {1, -1};
        case Direction::LowerLeft: return {-1, -1};
        default: return {};
    }
}

// For whoever wonders why a hold isn't heard. Only as a finger comes down: each frame would flood the log.
void LogHold(const Node& held, int fingersWanted) {
    if (std::ranges::count(Fingers(), Input::TouchPhase::began, &Input::Finger::phase) == 0) return;
    if (std::ssize(Fingers()) != fingersWanted) return Log::Info("手指数目不对");  // the wrong number of fingers
    for (const Input::Finger& finger : Fingers()) {
        Log::Info(fmt::format("触摸位置({}, {})", finger.position.x, finger.position.y));
        bool isOnIt = false;
        for (Graphic* hit : Session::Get<Input>().HitAll(finger.position)) {
            isOnIt |= hit->node == &held;
            Log::Info(hit->node == &held ? "触摸目标物体" + held.Name() : "触摸非目标");  // it, or something else
        }
        if (!isOnIt) return Log::Info("没遇触摸到");  // this finger misses it
    }
    Log::Info("都触摸到");  // all are on it
}

}  // namespace

void TriggerGestures::StartAdditionAction(JqEvent& event) {
    for (auto& action : event.additionActions) action->Start();
}

void TriggerGestures::CheckAdditionAction(JqEvent& event, float step) {
    for (auto& action : event.additionActions) action->Check(step);
}

bool TriggerGestures::AreOnIt(int fingers) const {
    Input& input = Session::Get<Input>();
    for (int i = 0; i < fingers; ++i) {
        auto hits = input.HitAll(Fingers()[i].position);
        if (std::none_of(hits.begin(), hits.end(), [&](Graphic* graphic) { return graphic->node == trigger_.node; })) return false;
    }
    return true;
}

// ---- several fingers ----

// What lies under one of the fingers or, when it is small, between them.
JqTrigger* TriggerGestures::Pinched(Vec2 first, Vec2 second) {
    for (Vec2 point : {first, second, (first + second) / 2})
        if (JqTrigger* trigger = GameUtility::UiHitted(point); trigger && trigger->FirstEvent(ActionType::DoubleFingerZoom)) return trigger;
    return nullptr;
}

void TriggerGestures::CheckAction_MultiFinger() {
    trigger_.Every(ActionType::MultiFinger,
                   [&](const JqEvent& event) { return static_cast<int>(Fingers().size()) >= event.fingers && AreOnIt(event.fingers); });
}

void TriggerGestures::CheckAction_MultiSlide() {
    Clause* clause = trigger_.LiveClause();
    int fingers = static_cast<int>(Fingers().size());
    if (slides_ != fingers) slides_ = 0;
    if (!clause || fingers == 0) return;
    Vec2 now = Fingers().front().position, step = now - std::exchange(slideLast_, now);
    for (JqEvent* event : trigger_.CheckJqEvents(*clause, ActionType::MultiSlide)) {
        if (event->slideFingers != fingers) continue;
        if (slides_ == 0) {
            if (!AreOnIt(fingers)) return StartAdditionAction(*event);
            slides_ = fingers;
            slideFrom_ = now;
            step = {};
        }
        Vec2 way = Towards(event->sDir), moved = (now - slideFrom_) * way;
        CheckAdditionAction(*event, Dot(step, way) * Seconds());
        bool far = (way.x == 0 || moved.x > event->sDis) && (way.y == 0 || moved.y > event->sDis);
        if (far && way != Vec2{}) trigger_.Check(*clause, *event, Rule::NotFailed);
    }
}

void TriggerGestures::CheckAction_MultiPress() {
    Clause* clause = trigger_.LiveClause();
    int fingers = static_cast<int>(Fingers().size());
    if (holds_ != fingers) holds_ = 0;
    if (!clause || fingers == 0) return;
    for (JqEvent* event : trigger_.CheckJqEvents(*clause, ActionType::MultiPress)) {
        LogHold(*trigger_.node, event->multiPressFingers);
        if (event->multiPressFingers != fingers) continue;
        if (AreOnIt(fingers)) {
            if (std::exchange(holds_, fingers) == 0) trigger_.ClearConditionTimer(false);
            trigger_.Check(*clause, *event, Rule::Success);
        } else if (std::exchange(holds_, 0) && clause->failBreak) {
            trigger_.ChangeLogicID(0);
        }
    }
}

void TriggerGestures::CheckAction_DoubleFingerZoomPro() {
    JqEvent* event = trigger_.FirstEvent(ActionType::DoubleFingerZoom);
    if (!event) return;
    Clause& clause = *trigger_.LiveClause();
    auto fail = [&] {
        zooms_ = false;
        if (clause.failBreak) trigger_.ChangeLogicID(0);
    };
    if (Fingers().size() != 2) return fail();
    GroupResults unused;
    if (trigger_.CheckCondition(*event, unused) == ConditionState::Fail) return;

    const Input::Finger &first = Fingers()[0], &second = Fingers()[1];
    float distance = Distance(first.position, second.position);
    if (second.phase == Input::TouchPhase::began) {
        if (Pinched(first.position, second.position) != &trigger_) return fail();
        zooms_ = true;
        lastDistance_ = distance;
        StartAdditionAction(*event);
    } else if (zooms_) {
        if (distance != lastDistance_) CheckAdditionAction(*event, (distance - lastDistance_) * 0.2f * Seconds());
        lastDistance_ = distance;
    }
    if (zooms_ && (first.phase == Input::TouchPhase::ended || second.phase == Input::TouchPhase::ended)) {
        zooms_ = false;
        trigger_.Check(clause, *event, Rule::NotFailed);
    }
}

// ---- one finger ----

void TriggerGestures::Released() {
    turns_ = rubs_ = false;
    currentUDVector_ = currentLRVector_ = SlideVector::nullVector;
}

void TriggerGestures::CheckAction_Rotate() {
    JqEvent* event = trigger_.FirstEvent(ActionType::Rotate);
    if (!event || trigger_.operationState == JqTrigger::RELEASED) return;
    Vec2 arm = trigger_.Pointer() - trigger_.GetCenterWorldPosition();
    if (!turns_) {
        turns_ = true;
        lastArm_ = arm;
        StartAdditionAction(*event);
    }
    float turned = Degrees(std::atan2(Cross(lastArm_, arm), Dot(lastArm_, arm)));  // against the clock
    lastArm_ = arm;
    CheckAdditionAction(*event, event->reversal ? -turned : turned);
}

void TriggerGestures::CheckAction_Erasure() {
    JqEvent* event = trigger_.FirstEvent(ActionType::Erasure);
    if (!event || trigger_.operationState == JqTrigger::RELEASED) return;
    Vec2 now = trigger_.Pointer();
    if (!rubs_) {
        rubs_ = true;
        lastPos_ = now;
        eratimmer_ = 0;
    }
    eratimmer_ += Seconds();
    if (eratimmer_ <= event->erasure.offTime) return;
    eratimmer_ = 0;

    // A stroke counts when it is long enough and runs another way than the last one.
    const Clause& clause = *trigger_.LiveClause();
    Vec2 stroke = now - std::exchange(lastPos_, now);
    float limit = event->erasure.disLimit;
    auto act = [&](SlideVector& last, SlideVector direction, float step) {
        if (std::exchange(last, direction) != direction) OnErasure(*event, clause, step);
    };
    switch (event->erasure.dir) {
        case ErasureDir::UD:
            if (stroke.y < -limit) act(currentUDVector_, SlideVector::down, 1);
            else if (stroke.y > limit) act(currentUDVector_, SlideVector::up, -1);
            break;
        case ErasureDir::LR:
            if (stroke.x < -limit) act(currentLRVector_, SlideVector::left, -1);
            else if (stroke.x > limit) act(currentLRVector_, SlideVector::right, 1);
            break;
        default:
            if (stroke.Length() < limit) break;
            if (stroke.x < 0) act(currentLRVector_, SlideVector::left, -1);
            else if (stroke.x > 0) act(currentLRVector_, SlideVector::right, 1);
    }
}

void TriggerGestures::OnErasure(JqEvent& event, const Clause& clause, float step) {
    if (trigger_.operationState == JqTrigger::DRAGGED && event.addDragMove && trigger_.drag_.Item() != event.addDragMove.Get())
        trigger_.AddToDragList(event.addDragMove.Get(), nullptr, false, 1, false, false);
    trigger_.Check(clause, event, Rule::NotFailed);
    CheckAdditionAction(event, step);
}

// ---- how the phone is held ----

void TriggerGestures::CheckAction_Gyroscope() {
    trigger_.Every(ActionType::Gyroscope, [](const JqEvent& event) {
        float pull = On(event.gyroPro.axis, Session::Get<Input>().Gravity());
        return pull >= event.gyroPro.valueMin && pull <= event.gyroPro.valueMax;
    });
}

void TriggerGestures::CheckAction_GyroAttitude() {
    Clause* clause = trigger_.LiveClause();
    if (!clause) return;
    for (JqEvent* event : trigger_.CheckJqEvents(*clause, ActionType::GyroAttitude)) {
        float turn = On(event->checkAxis, Session::Get<Input>().RotationRate()) * event->gyroFactor;
        gyroResult_ = std::clamp(gyroResult_ - turn, 0.0f, 1.0f);
        CheckAdditionAction(*event, gyroResult_);
    }
}

void TriggerGestures::CheckAction_UVScroll() {
    JqEvent* event = trigger_.FirstEvent(ActionType::UVScroll);
    Graphic* graphic = event ? trigger_.GetGraphic() : nullptr;
    if (!graphic) return;
    scrolled_ += Vec2{event->USpeed, event->VSpeed} * Seconds();
    graphic->SetMaterial({MaterialKind::scroll, {scrolled_.x, scrolled_.y}});
}

}  // namespace cases
