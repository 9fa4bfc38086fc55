/*
 * Runs tweens that move, turn, scale, colour, fade or lead a node along a path. PlayAnimation
 * notes the start value and may have to wait, SetOut builds the sequence round the kind's own
 * Change, and Completed shows the call trigger. seq holds first the wait and then the sequence, so
 * one Kill stops either; started_ tells whether there is a start to go back to.
 */
#include "cases/engine/animations/TweenAnimations.h"

#include "cases/engine/triggers/GameUtility.h"
#include "cases/engine/triggers/Passage.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/FieldText.h"
#include "engine/scene/Node.h"
#include "framework/base/ModuleType.h"

namespace cases {

namespace {
constexpr float SHORTEST = 0.1f;
Graphic& Drawn(const Node& node) {
    auto* graphic = node.Get<Graphic>();
    if (!graphic) throw std::logic_error(node.Path() + " draws nothing whose colour could change");
    return *graphic;
}
}  // namespace

void TweenAnimation::PlayAnimation(JqTrigger* shownAtEnd) {
    if (OnPlayMode) return;
    seq.Kill();
    Begin(shownAtEnd);
    duration = std::max(duration, SHORTEST);
    // Has to come before any change, since ToStart and SaveStart rely on the value noted here.
    NoteStart();
    started_ = true;
    seq = Passage::WaitForDrop(*node);
    if (!seq.IsRunning()) return SetOut();
    seq.OnComplete({this, &TweenAnimation::SetOut});
}

void TweenAnimation::SetOut() {
    Sequence sequence;
    // The pauses are inside the repeated part: pauses of 1 and 0.5 round a duration of 2 make 3.5
    // seconds a pass, and 10.5 for three loops.
    sequence.AppendPause(startDelayTime).Append(Change().Ease(animationCurve)).AppendPause(endDelayTime);
    if (loops != 0) sequence.Loops(loops, loopType);
    // By this module type ComicPanel stops it with the rest when it hides.
    sequence.SetModuleType(ModuleType::Decode).OnComplete({this, &TweenAnimation::Completed});
    seq = sequence;
}

void TweenAnimation::Completed() {
    OnPlayMode = false;
    if (autoKill) StopAnimation();
    // Set after StopAnimation, which would clear it.
    ended = true;
    ShowCallTrigger();
}

void TweenAnimation::StopAnimation() {
    seq.Kill();
    OnPlayMode = ended = false;
    // The exchange lets a second stop pass without putting the node back again.
    if (std::exchange(started_, false)) ToStart();
}

void TweenAnimation::Save(DecodeClipData& data, AnimationInfo& info) const {
    info.called = ended;
    // An unfinished one may be caught midway, so its start value is saved as well.
    if (!ended) SaveStart(data);
}

void TweenAnimation::Restore(const AnimationInfo& info, JqTrigger* shownAtEnd) {
    BaseAnimation_Trigger::Restore(info, shownAtEnd);
    // With autoKill off, a restored one counts as started, so a later stop calls ToStart.
    started_ |= !autoKill;
}

// ---- each kind ----

void DoMove_Trigger::NoteStart() { start_ = node->AnchoredPosition(); }
void DoMove_Trigger::ToStart() {
    if (stopResetPos) node->SetAnchoredPosition(start_);
}
Tween DoMove_Trigger::Change() { return Tween::AnchoredMove(node, {EndPosition.x, EndPosition.y}, duration); }
void DoMove_Trigger::SaveStart(DecodeClipData& data) const { data.pos = GameUtility::VectorToList(Vec3{start_.x, start_.y}); }

void DoRotate_Trigger::NoteStart() { start_ = node->Angles(); }
void DoRotate_Trigger::ToStart() {
    if (stopResetPos) node->SetAngles(start_);
}
Tween DoRotate_Trigger::Change() {
    // A turn of 360 or more goes through the angles themselves: from 0 to 720, a share of 0.5
    // gives 360, so full turns are really made.
    if (std::max({std::abs(EndRotate.x), std::abs(EndRotate.y), std::abs(EndRotate.z)}) < 360)
        return Tween::Rotate(node, EndRotate, duration);
    return Tween::Value(0, 1, duration, {this, [this](float share) { node->SetAngles(Lerp(start_, EndRotate, share)); }});
}
void DoRotate_Trigger::ResumeAnimation() {
    // With nothing running to resume, it is played from the beginning with the same call trigger.
    if (seq.IsRunning()) BaseAnimation_Trigger::ResumeAnimation();
    else PlayAnimation(callTrigger.Get());
}
void DoRotate_Trigger::SaveStart(DecodeClipData& data) const { data.rot = GameUtility::VectorToList(start_); }

void DoScale_Trigger::NoteStart() { start_ = node->Scale(); }
void DoScale_Trigger::ToStart() { node->SetScale(start_); }
Tween DoScale_Trigger::Change() { return Tween::Scale(node, Vec2{EndScale.x, EndScale.y}, duration); }
void DoScale_Trigger::SaveStart(DecodeClipData& data) const { data.scale = GameUtility::VectorToList(Vec3{start_.x, start_.y, 1}); }

void DOColor_Trigger::NoteStart() {
    if (auto* graphic = node->Get<Graphic>()) start_ = graphic->color;
}
void DOColor_Trigger::ToStart() { Drawn(*node).SetColor(start_); }
Tween DOColor_Trigger::Change() { return Tween::Color(&Drawn(*node), EndColor, duration); }
void DOColor_Trigger::SaveStart(DecodeClipData& data) const { data.color = WriteColor(start_); }

void DOFade_Trigger::StopAnimation() {
    TweenAnimation::StopAnimation();
    // A stopped fade hides the node, whatever its opacity was before; ShowEnd agrees with this by
    // giving 0 under autoKill.
    node->SetOpacity(0);
}
Tween DOFade_Trigger::Change() { return Tween::Opacity(node, EndAlpha, duration); }
void DOFade_Trigger::ShowEnd() { node->SetOpacity(autoKill ? 0 : EndAlpha); }

void DoPath_Trigger::PlayAnimation(JqTrigger* shownAtEnd) {
    if (!wayPoints.empty()) TweenAnimation::PlayAnimation(shownAtEnd);
}
void DoPath_Trigger::NoteStart() { start_ = node->AnchoredPosition(); }
void DoPath_Trigger::ToStart() { node->SetAnchoredPosition(start_); }
Tween DoPath_Trigger::Change() {
    // The way sets out from where the node is now, in local space like the way points, so two way
    // points give a path of three.
    std::vector<Vec2> way{node->LocalPosition()};
    for (Vec3 point : wayPoints) way.push_back({point.x, point.y});
    PathOptions options;
    options.smooth = pathType == PathType::CatmullRom;
    options.closed = closePath;
    options.space = PathOptions::Space::local;
    return Tween::Path(node, way, duration, options);
}
void DoPath_Trigger::SaveStart(DecodeClipData& data) const { data.pos = GameUtility::VectorToList(Vec3{start_.x, start_.y}); }

COMPONENT(DoMove_Trigger)
COMPONENT(DoRotate_Trigger)
COMPONENT(DoScale_Trigger)
COMPONENT(DOColor_Trigger)
COMPONENT(DOFade_Trigger)
COMPONENT(DoPath_Trigger)

}  // namespace cases
