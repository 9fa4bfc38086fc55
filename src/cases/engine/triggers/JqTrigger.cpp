/*
 * Runs a thing in a scene as a row of clauses, of which `curentLogicID` marks the live one.
 * Touches, frames and calls from the scene look up an event of the live clause, and `Check` asks
 * its conditions. If they allow it, `Fire` runs the results of the condition groups, then the
 * event's own, and moves on to the next clause. The timers and click counts belong to the trigger,
 * not to a clause, so they must be reset when a clause ends or an answer is given. `Woken` has to
 * come before `SetWindow`, which prepares only what already stands in `clauses`.
 */
#include "cases/engine/triggers/JqTrigger.h"

#include <algorithm>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/BaseAnimation_Trigger.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "cases/engine/triggers/TriggerCtrl.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/motion/Routine.h"
#include "engine/touch/Input.h"

namespace cases {

namespace {

// Adds one frame to the timer at each call, so it measures time only when asked once a frame. With
// 0 seconds it succeeds at the first call. The timer isn't reset here; that is left to whoever
// owns it.
ConditionState Passed(float& timer, float seconds) {
    timer += Session::Get<Clock>().Delta();
    return timer < seconds ? ConditionState::Runing : ConditionState::Success;
}

// An event of these kinds makes the thing touchable in `AnswersTouch`, and counts as an act of the
// player in `Fire`. PressUp and EndDrag aren't among them, so a clause with only those takes no
// touch by itself.
constexpr ActionType TOUCHES[] = {ActionType::Click,   ActionType::PressDown, ActionType::BeginDrag, ActionType::Drag,
                                  ActionType::PckItem, ActionType::Slide,     ActionType::Rotate,    ActionType::Erasure};

// Looks into the condition groups too, whether or not they would be chosen: the answer is what the
// event may do, not what it will do.
bool ChangesWords(JqEvent& event) {
    return std::ranges::any_of(event.AllResults(), [](auto* results) {
        return std::ranges::any_of(*results, [](auto& result) { return result->ChangesWords(); });
    });
}

// A count of 3 buzzes at 0, 0.5 and 1 second; 0 or less does nothing. The window is asked for
// again after each pause, as it may be gone by then.
Routine Vibrate(Ref<IJqTriggerAdapter> window, int count) {
    while (count-- > 0 && window) {
        window->PlayVibrate();
        co_await Seconds(0.5f);
    }
}

}  // namespace

void JqTrigger::Woken() {
    // The short form becomes clause 0, ahead of the written ones. The exchange leaves `events`
    // empty, so waking a second time adds nothing.
    if (!events.empty()) clauses.insert(clauses.begin(), Clause{"", false, std::exchange(events, {})});
}

// ---- its place and look ----

Graphic* JqTrigger::GetGraphic() const {
    // The first graphic in component order wins. The `isGraphic` mark of its kind is what permits
    // the static cast.
    for (Component* component : node->Components())
        if (component->Kind().isGraphic) return static_cast<Graphic*>(component);
    return nullptr;
}

Color JqTrigger::GetCurrentColor() const {
    Graphic* graphic = GetGraphic();
    return graphic ? graphic->color : Color{};
}

std::string JqTrigger::GetSpriteName() const {
    auto* image = node->Get<Image>();
    return image ? image->picture.ToText() : "";
}

// The middle of the node's rectangle, which differs from `GetCenterWorldPosition` when the
// rectangle isn't centred on the node's own position.
Vec2 JqTrigger::GetPicCenterWorldPosition() const { return node->ToWorld(node->LocalRect().Center()); }

// The offset is written in the parent's space, so it goes through the parent's transform before it
// is added. The node must have a parent.
Vec2 JqTrigger::GetSceneTriggerPosition() const { return node->Position() + node->Parent()->World().Direction(stOffSet); }

float JqTrigger::GetTransformValue(TransformType type, Axis axis) const {
    Vec3 value = node->Angles();
    if (type == TransformType::Position) value = {node->AnchoredPosition().x, node->AnchoredPosition().y};
    else if (type == TransformType::Scale) value = {node->Scale().x, node->Scale().y, 1};
    float on = axis == Axis::X ? value.x : axis == Axis::Y ? value.y : value.z;
    // Brings angles above 180 to the negative side: 270 becomes -90, while 180 stays as it is.
    // Plain rotation is handed out unchanged.
    return type == TransformType::RotationIn360 && on > 180 ? on - 360 : on;
}

// ---- how it answers ----

void JqTrigger::SetWindow(IJqTriggerAdapter* adapter, DecodeLevelBase* script) {
    window = adapter;
    // Goes through all clauses, not just the live one, and through the condition groups, so that
    // each result is prepared before it can run.
    for (Clause& clause : clauses)
        for (JqEvent& event : clause.events)
            for (auto* results : event.AllResults())
                for (auto& result : *results) result->SpawnAction(script);
}

// The cast turns a negative index into a huge one, so a single comparison guards both ends. Past
// the last clause there is nullptr, and the lookups below find nothing.
Clause* JqTrigger::LiveClause() { return static_cast<size_t>(curentLogicID) < clauses.size() ? &clauses[curentLogicID] : nullptr; }

JqEvent* JqTrigger::FirstEvent(ActionType type) {
    if (Clause* clause = LiveClause())
        for (JqEvent& event : clause->events)
            if (event.actionType == type) return &event;
    return nullptr;
}

// Like `FirstEvent`, but one field must match as well: for PckItem with `packItemTag`, an event
// that waits for another item is passed over.
template <class T>
JqEvent* JqTrigger::FirstAbout(ActionType type, T JqEvent::* subject, const T& wanted) {
    if (Clause* clause = LiveClause())
        for (JqEvent& event : clause->events)
            if (event.actionType == type && event.*subject == wanted) return &event;
    return nullptr;
}

// The list holds pointers into the clause, collected before anything fires, so going through it
// isn't disturbed when an event makes another clause live.
std::vector<JqEvent*> JqTrigger::CheckJqEvents(Clause& clause, ActionType type) const {
    std::vector<JqEvent*> events;
    for (JqEvent& event : clause.events)
        if (event.actionType == type) events.push_back(&event);
    return events;
}

ConditionState JqTrigger::CheckCondition(JqEvent& event, GroupResults& groupResults) {
    ConditionState worst = ConditionState::Success;
    for (auto& condition : event.conditions) {
        // Taking the maximum relies on the states counting up from Success over Runing to Fail.
        // Without conditions the answer stays Success.
        worst = std::max(worst, condition->Check(*this, groupResults));
        if (worst == ConditionState::Fail) {
            // A failure starts the duration anew, so the time must pass without a break. The
            // conditions behind the failed one aren't asked, and their timers don't go on.
            conditionTimer = 0;
            break;
        }
    }
    return worst;
}

JqTrigger::Outcome JqTrigger::Check(const Clause& clause, JqEvent& event, Rule rule) {
    GroupResults groupResults;
    ConditionState state = CheckCondition(event, groupResults);
    // A failure leads on only when the clause has `failBreak`; else the same event can be tried
    // again. Callers that go through several events must look at this, as the clause may no longer
    // be live.
    if (state == ConditionState::Fail) {
        if (clause.failBreak) ChangeLogicID(0);
        return Outcome::Failed;
    }
    // Under `Rule::NotFailed` an event fires even while a condition still waits, so `Waits` comes
    // back under `Rule::Success` only.
    if (state == ConditionState::Runing && rule == Rule::Success) return Outcome::Waits;
    Fire(event, groupResults);
    return Outcome::Fired;
}

// The clause moves on after the results, so what they set off, such as a Hide event, is still
// looked up in the clause that fired, unless a result has changed it.
void JqTrigger::Fire(JqEvent& event, const GroupResults& groupResults) {
    bool changesWords = ChangesWords(event);
    if (std::ranges::count(TOUCHES, event.actionType)) {
        ReadingTime::I().PlayerActs();
        // What the thing made him think is no longer true when the player does something with it.
        if (ReadingTime::I().IsThoughtOf(*this) && !changesWords && window) window->CloseMonolog();
    }
    for (auto* results : groupResults) TriggerResultHandle(*results);
    TriggerResultHandle(event.results);
    ChangeLogicID(0);
    // Has to follow `ChangeLogicID`, which clears `after_`. `CheckAction_WaitTime` reads it in the
    // next clause to learn whether there is something to read first.
    after_ = event.actionType == ActionType::Dialog_EffectCall ? After::talk : changesWords ? After::words : After::nothing;
}

void JqTrigger::Answer(JqEvent* event, Rule rule) {
    // The event must come from the clause that is live now; a found event also proves that there
    // is one. The outcome is dropped, so a single call that meets a waiting condition isn't
    // repeated later.
    if (event) Check(*LiveClause(), *event, rule);
}

ConditionState JqTrigger::CheckCondition_Duration(float seconds) { return Passed(conditionTimer, seconds); }
ConditionState JqTrigger::CheckCondition_DurationPro(float seconds) { return Passed(conditionTimerPro, seconds); }

// Above 0 the value is the index itself, so clause 0 is reached only by looping. With three
// clauses and index 2, the next step gives 3: back to 0 with `loopLogic`, else the trigger falls
// silent. `conditionTimerPro` is left running.
void JqTrigger::ChangeLogicID(int value) {
    conditionTimer = condTimer_ = 0;
    after_ = After::nothing;
    if (value > 0) {
        curentLogicID = value;
        return;
    }
    ++curentLogicID;
    if (loopLogic && curentLogicID >= static_cast<int>(clauses.size())) curentLogicID = 0;
}

// Without force, the time is cleared only if the live clause has a MultiPress event with a
// condition that starts over.
void JqTrigger::ClearConditionTimer(bool force) {
    JqEvent* event = FirstEvent(ActionType::MultiPress);
    if (force || (event && std::ranges::any_of(event->conditions, [](auto& condition) { return condition->StartsOver(); })))
        conditionTimer = 0;
}

// ---- each frame ----

void JqTrigger::OnUpdate(bool shaken) {
    // Each check looks up the live clause anew. When one fires, those after it already ask the
    // next clause in the same frame, so the order of these calls matters.
    CheckAction_None();
    CheckClickHandle();
    CheckAction_WaitTime();
    gestures_.CheckAction_Gyroscope();
    gestures_.CheckAction_UVScroll();
    gestures_.CheckAction_GyroAttitude();
    CheckAction_PhoneCharging();
    gestures_.CheckAction_MultiFinger();
    gestures_.CheckAction_MultiSlide();
    gestures_.CheckAction_MultiPress();
    gestures_.CheckAction_DoubleFingerZoomPro();
    gestures_.CheckAction_Rotate();
    gestures_.CheckAction_Erasure();
    if (shaken) CheckAction_Shake();
}

// What follows a talk, or would take words away, waits until they were read. Who reads fast goes on with a touch.
void JqTrigger::CheckAction_WaitTime() {
    JqEvent* event = FirstEvent(ActionType::WaitTime);
    ReadingTime& now = ReadingTime::I();
    // While things move the wait stands still: `condTimer_` isn't raised.
    if (!event || now.IsMoving()) return;
    Clock& clock = Session::Get<Clock>();
    // The moment the wait began, from the time counted so far: at 100 seconds with 2 counted it is
    // 98. It must be taken before this frame is added.
    double begun = clock.Time() - condTimer_;
    condTimer_ += clock.Delta();
    bool isForReader = after_ == After::talk || ChangesWords(*event);
    // The time has gone on during the reading. If 3 seconds are asked and the reading takes 5, the
    // event is answered in the first frame after it.
    if (isForReader && now.IsBeingRead(begun)) return;
    // A touch shortens the wait only when the clause before it left talk or words behind;
    // otherwise there was nothing to read.
    bool isHurried = isForReader && after_ != After::nothing && now.WasTouchedOn(begun);
    if (condTimer_ < event->waitTime && !isHurried) return;
    // Cleared before the answer, so that after a failed condition the full wait starts again.
    condTimer_ = 0;
    Answer(event, Rule::NotFailed);
}

void JqTrigger::CheckAction_PhoneCharging() {
    JqEvent* event = FirstEvent(ActionType::PhoneCharging);
    if (!event) return;
    bool charging = Session::Get<Input>().IsCharging();
    // The phone must first be seen off the charger, so one that is already plugged in doesn't set
    // it off. This is noticed only while the live clause has such an event.
    if (!charging) isDischarging_ = true;
    else if (isDischarging_) Answer(event, Rule::NotFailed);
}

// ---- touches ----

bool JqTrigger::AnswersTouch() {
    if (sceneTrigger || (IsItem() && !found)) return true;
    return std::ranges::any_of(TOUCHES, [this](ActionType type) { return FirstEvent(type) != nullptr; });
}

void JqTrigger::CheckAction_PressDown(int finger) {
    // Must be set before `Pointer` is asked below, which looks for the finger by this number.
    finger_ = finger;
    operationState = PRESSED;
    if (pull != Vec2{}) pull_.Begin(*(pullItem ? pullItem->node : node), pull, pullEitherWay, Pointer());
    First(ActionType::PressDown, Rule::NotFailed);
}

void JqTrigger::CheckAction_PressUp() {
    operationState = RELEASED;
    First(ActionType::PressUp, Rule::NotFailed);
}

// Once the finger is no longer among the touches, its last known place is returned.
Vec2 JqTrigger::Pointer() {
    for (const Input::Finger& finger : Session::Get<Input>().Fingers())
        if (finger.id == finger_) pointer_ = finger.position;
    return pointer_;
}

bool JqTrigger::IsTap(Vec2 moved) const {
    constexpr float STEADY = 20;
    // With a pull, a finger that moved by (12, 16), a length of 20, still taps; beyond that it
    // counts only if the thing was pulled far enough. Without one, the common click distance
    // decides.
    return pull == Vec2{} ? moved.Length() <= TriggerCtrl::clickDis : moved.Length() <= STEADY || pull_.WentFar();
}

SoundClip JqTrigger::TapSound() {
    JqEvent* event = FirstEvent(ActionType::Click);
    return event ? event->clickSoundClip : SoundClip();
}

void JqTrigger::CheckAction_Click() {
    // An item not yet taken is collected first, and its Click events aren't asked.
    if (IsItem() && !found) {
        ReadingTime::I().PlayerActs();
        return CallCollectPckItem();
    }
    JqEvent* event = FirstEvent(ActionType::Click);
    if (!event) return;
    if (event->clickSoundClip && window) window->PlaySound(event->clickSoundClip, false, 1);
    // With two clicks and 0.2 seconds, the first tap sets the count to 1 and the timer to 0. A
    // second within 0.2 makes it 2 and fires. After a longer pause `CheckClickHandle` has started
    // over, and it counts as the first again.
    if (firstClick_ || duralbeClickTimer_ <= event->clickInterval) {
        ++currentClickCount_;
        duralbeClickTimer_ = 0;
    }
    firstClick_ = false;
    if (currentClickCount_ < event->clickCount) return;
    // Reset before the answer, since these fields are shared by all clauses and the next one may
    // wait for clicks too.
    firstClick_ = true;
    currentClickCount_ = 0;
    Answer(event, Rule::NotFailed);
}

void JqTrigger::CheckClickHandle() {
    JqEvent* event = FirstEvent(ActionType::Click);
    if (!event) return;
    duralbeClickTimer_ += Session::Get<Clock>().Delta();
    if (firstClick_ || duralbeClickTimer_ <= event->clickInterval) return;
    currentClickCount_ = 0;
    firstClick_ = true;
}

void JqTrigger::CheckAction_BeginDrag() {
    operationState = DRAGGED;
    First(ActionType::BeginDrag, Rule::NotFailed);
}

void JqTrigger::OnDrag(Vec2 point) {
    if (!LiveClause()) return;
    // The item and the pull move first, so the conditions of the Drag event are checked with both
    // at the new point.
    drag_.Follow(point);
    pull_.Follow(point);
    CheckAction_Drag();
}

void JqTrigger::CheckAction_Drag() {
    JqEvent* event = operationState == DRAGGED ? FirstEvent(ActionType::Drag) : nullptr;
    // The timer is cleared once, when a Drag event is first met; `firstDrag_` is set again as soon
    // as there is none or the drag is over.
    if (event && firstDrag_) ClearConditionTimer(false);
    firstDrag_ = !event;
    if (!event) return;
    GroupResults groupResults;
    // Goes around `Check`, so a failed condition never leads on here, even with `failBreak`. The
    // event is asked again at the next move.
    if (CheckCondition(*event, groupResults) == ConditionState::Success) Fire(*event, groupResults);
}

void JqTrigger::OnPointerUp() {
    drag_.Release();
    pull_.Release();
    gestures_.Released();
}

void JqTrigger::CheckAction_Slide(Vec2 offset) {
    Every(ActionType::Slide, [&](const JqEvent& event) {
        // The limit itself isn't enough: with 100, an offset of -100 is no slide to the left, but
        // -101 is. Each direction looks at its own axis alone, so a slanted slide can answer both
        // Left and Up. None takes any direction by length.
        switch (event.slideDir) {
            case Direction::Left: return offset.x < -event.slideDis;
            case Direction::Right: return offset.x > event.slideDis;
            case Direction::Up: return offset.y > event.slideDis;
            case Direction::Down: return offset.y < -event.slideDis;
            case Direction::None: return offset.Length() > event.slideDis;
            default: return false;
        }
    });
}

// ---- items ----

void JqTrigger::CallCollectPckItem() {
    if (!IsItem() || found) return;
    if (window) window->ClickGoalItemHandle(this);
    // Set before the event, so that its results can't show the item again: `ShowItem` refuses what
    // was found. It also makes a second call do nothing.
    found = true;
    CheckAction_GoalItemFound();
    ChangeRaycast(false);
}

void JqTrigger::CollectPckItem(JqTrigger* trigger) {
    if (trigger) trigger->CallCollectPckItem();
}

ItemAnswer JqTrigger::CheckAction_PckItem(const std::string& tag) {
    Clause* clause = LiveClause();
    if (!clause) return {};
    for (JqEvent* event : CheckJqEvents(*clause, ActionType::PckItem)) {
        if (event->packItemTag != tag) continue;
        // The results call `ReturnPckItem` while `Check` runs, so the flag is cleared before it
        // and read right after it.
        tempReturnPckItem_ = false;
        if (Check(*clause, *event, Rule::NotFailed) == Outcome::Fired) return {!tempReturnPckItem_, tempReturnPckItem_, event->does};
        // The failure has already made another clause live, so the remaining events no longer
        // apply. Without `failBreak` the next event with the same tag gets its chance.
        if (clause->failBreak) break;
    }
    return {};
}

bool JqTrigger::Awaits(const std::string& item) { return FirstAbout(ActionType::PckItem, &JqEvent::packItemTag, item) != nullptr; }

// Looks only at the first matching event and its own results. Conditions aren't checked, so a true
// answer doesn't promise that the item will be accepted.
bool JqTrigger::MayUse(const std::string& item) {
    JqEvent* event = FirstAbout(ActionType::PckItem, &JqEvent::packItemTag, item);
    return event && std::ranges::none_of(event->results, [](auto& result) { return result->GivesItemBack(); });
}

// ---- what happens around it ----

void JqTrigger::CheckAction_Creat() {
    if (node->IsActiveInTree()) First(ActionType::Create, Rule::NotFailed);
}

void JqTrigger::CheckAction_IncentiveVideo(int triggerID) {
    if (triggerID == id) First(ActionType::IncentiveVideo, Rule::NotFailed);
}

void JqTrigger::CheckAction_KeyKey(const std::string& key) {
    Clause* clause = LiveClause();
    if (!clause || (key != "++" && key != "--")) return;
    NativeKey pressed = key == "++" ? NativeKey::soundPlus : NativeKey::soundMinus;
    for (JqEvent* event : CheckJqEvents(*clause, ActionType::NativeKeyDown)) {
        if (event->nativeKey != pressed) return;
        Check(*clause, *event, Rule::NotFailed);
    }
}

void JqTrigger::CheckAction_OnHintSkip(const std::string& hintID) {
    Answer(FirstAbout(ActionType::OnHintSkip, &JqEvent::tarHintID, hintID), Rule::Success);
}

void JqTrigger::CheckAction_OnDialogEffectEnd(const std::string& dialogKey) {
    Answer(FirstAbout(ActionType::Dialog_EffectCall, &JqEvent::dialogAssetKey, dialogKey), Rule::Success);
}

bool JqTrigger::AwaitsEndOf(const std::string& dialogKey) {
    return FirstAbout(ActionType::Dialog_EffectCall, &JqEvent::dialogAssetKey, dialogKey) != nullptr;
}

void JqTrigger::CheckAction_OnSwitchRole(CurTargetType target) {
    Answer(FirstAbout(ActionType::OnSwitchRole, &JqEvent::curTarget, target), Rule::Success);
}

void JqTrigger::Recover() {
    // Only what goes on by itself, or as he listens: all else may need him to walk.
    if (loopLogic || !(FirstEvent(ActionType::WaitTime) || FirstEvent(ActionType::Dialog_EffectCall))) return;
    // The check above found an event, so there is a live clause and the index lies inside the
    // list. Loops are left out because their index doesn't tell what has been done before.
    for (int past = 0; past < curentLogicID; ++past)
        for (JqEvent& event : clauses[past].events)
            for (auto& result : event.results) result->Recover(*this);
}

// The live clause isn't counted, as it hasn't fired yet. The pointer leads into this trigger's own
// clauses; nullptr means no words so far.
const TriggerResult* JqTrigger::LastWords() const {
    const TriggerResult* last = nullptr;
    for (int past = 0; past < curentLogicID; ++past)
        for (const JqEvent& event : clauses[past].events)
            for (auto& result : event.results)
                if (result->ChangesWords()) last = &*result;
    return last;
}

void JqTrigger::Contact(Collider& other, ActionType type) {
    if (other.node->Tag() == DecodeCommon::DETECTIVE_TAG) First(type, Rule::Success);
}

// ---- what results and scripts do to it ----

void JqTrigger::TriggerResultHandle(TriggerResults& results) {
    for (auto& result : results) {
        if (!IsHere()) return;  // one of them has ended the scene
        result->Run(*this);
    }
}

void JqTrigger::ShowItem() {
    if ((IsItem() && found) || node->IsActive()) return;
    constexpr int DEEPEST = 20;
    // A Show event may hide the thing and show it again, which nests these calls. After 20 levels
    // the thing stays hidden and the error is logged, instead of the stack running out.
    if (showing_ == DEEPEST) return Log::Error("The trigger " + std::to_string(id) + " is hidden and shown again without end");
    node->SetActive(true);
    Passage::Come(*node, comes);
    ++showing_;
    CheckAction_Show();
    --showing_;
}

void JqTrigger::HideItem() {
    if (!node->IsActive() || hiding_) return;
    hiding_ = true;  // its own Hide event may ask for it again
    Passage::Leave(*node, leaves);
    CheckAction_Hide();
    hiding_ = false;
    // Switched off last, so the Hide event still finds an active node. A request to show it from
    // within that event therefore does nothing.
    node->SetActive(false);
}

void JqTrigger::ChangeStateValue(OperationType operation, int value) {
    // Whatever is neither Set nor Add takes the value away: 5 with 2 gives 3.
    if (operation == OperationType::Set) stateValue = value;
    else stateValue += operation == OperationType::Add ? value : -value;
}

void JqTrigger::ChangeColor(Color color) {
    if (Graphic* graphic = GetGraphic()) graphic->SetColor(color);
}

// Only x and y count. An increment of (5, 0) moves (10, 20) to (15, 20).
void JqTrigger::ChangePosition(Vec3 position, bool increment) {
    node->SetAnchoredPosition((increment ? node->AnchoredPosition() : Vec2{}) + Vec2{position.x, position.y});
}

void JqTrigger::ChangeRotate(Vec3 angles, bool increment) { node->SetAngles((increment ? node->Angles() : Vec3{}) + angles); }

// An increment is added, not multiplied: a scale of 1 with 0.5 becomes 1.5.
void JqTrigger::ChangeScale(Vec3 scale, bool increment) { node->SetScale((increment ? node->Scale() : Vec2{}) + Vec2{scale.x, scale.y}); }

void JqTrigger::ChangeRaycast(bool takesTouches) {
    if (Graphic* graphic = GetGraphic()) graphic->takesTouches = takesTouches;
}

void JqTrigger::ChangeSibing(int index) { node->SetSiblingIndex(index < 0 ? SIZE_MAX : static_cast<size_t>(index)); }

void JqTrigger::ChangeSprites(JqTrigger* trigger, bool show) {
    if (trigger) show ? trigger->ShowItem() : trigger->HideItem();
}

void JqTrigger::AnimaitonOperate(AnimationOperationType operation, int animID, JqTrigger* callTrigger) {
    for (Component* component : node->Components()) {
        auto* animation = dynamic_cast<BaseAnimation_Trigger*>(component);
        // Other components and other numbers are passed over. The first animation with this number
        // gets the operation and ends the search.
        if (!animation || animation->animID != animID) continue;
        switch (operation) {
            case AnimationOperationType::Play: return animation->PlayAnimation(callTrigger);
            case AnimationOperationType::Stop: return animation->StopAnimation();
            case AnimationOperationType::Pause: return animation->PauseAnimation();
            case AnimationOperationType::Resume: return animation->ResumeAnimation();
            case AnimationOperationType::Kill: return animation->KillAnimation();
        }
    }
}

void JqTrigger::AnimaitonOperate(JqTrigger* trigger, AnimationOperationType operation, int animID, JqTrigger* callTrigger) {
    (trigger ? trigger : this)->AnimaitonOperate(operation, animID, callTrigger);
}

void JqTrigger::MobileVibration(int count) { Run(node, Vibrate(window, count)); }

void JqTrigger::RefreshRoadBlocks() {
    if (window) window->RefreshRoadBlocks();
}

void JqTrigger::AddToDragList(JqTrigger* item, JqTrigger* limit, bool changeScale, float itemScale, bool endReset, bool moveScene) {
    if (!item) return;
    drag_.Add(item, limit, endReset, moveScene);
    if (changeScale) item->node->SetScale(itemScale);
    // Puts the item under the finger at once, rather than at its next move.
    drag_.Follow(Pointer());
}

void JqTrigger::RemoveDragList(JqTrigger* item) {
    // Lets go only if this is the item being dragged; a call for another one leaves the drag
    // alone.
    if (item && item == drag_.Item()) drag_.Release();
}

COMPONENT(JqTrigger)

}  // namespace cases
