/*
 * Plays motions one after another on what the player sees, while the thing itself already counts
 * as shown or hidden. What comes moves itself; for what leaves, its likeness moves instead. SetOut
 * strings the clips together, Enabled and Disabled count the motion in ReadingTime, and Animate
 * switches the passage off when nothing plays any more, which also removes it. If there are
 * consequences of a drop around the thing, a wait of GOES_ON goes first.
 */
#include "cases/engine/triggers/Passage.h"

#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/Consequences.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "engine/draw/FadesAsOne.h"
#include "engine/draw/Likeness.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

namespace {

bool IsFigure(const Node& thing) { return thing.GetInTree<Skeleton>() != nullptr; }

constexpr float GOES_ON = 0.25f;  // seconds

Consequences* OfDropAround(const Node& thing) {
    auto* scene = thing.GetInParents<IJqTriggerAdapter>();
    return scene ? scene->OfDrop() : nullptr;
}

}  // namespace

void Passage::Come(Node& thing, const std::vector<Motion>& how) {
    if ((!how.empty() || OfDropAround(thing)) && thing.IsActiveInTree()) SetOut(thing, how, false, IsFigure(thing));
}

void Passage::Leave(const Node& thing, const std::vector<Motion>& how) {
    if (how.empty() && !OfDropAround(thing)) return;
    if (Likeness* picture = Likeness::Of(thing)) SetOut(*picture->node, how, true, IsFigure(thing));
}

Node* Passage::Dissolve(const Node& thing, float opacity) {
    constexpr float SECONDS = 0.25f;
    Likeness* likeness = Likeness::Of(thing);
    if (!likeness) return nullptr;
    Node* last = likeness->node;
    last->Add<FadesAsOne>();
    last->SetOpacity(opacity);
    Tween::Opacity(last, 0, SECONDS).OnComplete({last, &Node::Destroy});
    return last;
}

void Passage::HideSoftly(Node& thing) {
    Dissolve(thing);
    thing.SetActive(false);
}

Tween Passage::WaitForDrop(const Node& thing) {
    constexpr float FRAME = 1 / 60.0f;  // in which it is seen again
    Consequences* ofDrop = OfDropAround(thing);
    // Without a drop the Tween is empty. Otherwise it takes 0.25 + 1/60, about 0.267 seconds, one
    // frame longer than the wait clip, and is also kept in waits_.
    return ofDrop ? ofDrop->waits_.emplace_back(Tween::Delay(&thing, GOES_ON + FRAME)) : Tween();
}

void Passage::Add(Clip part) {
    // The names are the positions, and each clip changes into the next, "0" into "1" and "1" into
    // "2", so Play("0") runs them in the order of adding.
    part.name = std::to_string(clip.size());
    if (!clip.empty()) change.push_back({clip.back().name, part.name, ""});
    clip.push_back(std::move(part));
}

void Passage::SetOut(Node& node, const std::vector<Motion>& how, bool leaves, bool isFigure) {
    Measures measures = MeasuresOf(node, isFigure);
    node.GetOrAdd<FadesAsOne>();
    auto* passage = node.Add<Passage>();
    if (Consequences* ofDrop = OfDropAround(node)) {
        passage->Add(WaitClip(GOES_ON, leaves));
        ofDrop->passages_.emplace_back(passage);
    }
    for (Motion motion : how) passage->Add(ClipOf(motion, leaves, measures));
    passage->Play("0");
}

// Without the wait for what was dropped.
void Passage::GoesOn() { clip.size() > 1 ? Play(clip[1].name) : SetEnabled(false); }

void Passage::SpringBack(Node& thing, Vec2 away) {
    constexpr float SECONDS = 0.15f;
    auto* passage = thing.Add<Passage>();
    passage->Add(HomeClip(away, SECONDS));
    passage->Play("0");
}

void Passage::GoOn(Node& dropped, Vec2 place, const std::vector<Motion>& deed) {
    Vec2 from = dropped.LocalPosition();
    // The node is put at its goal first, and the clip starts from the difference: going from x 30
    // to x 100, away is -70 and runs to 0.
    dropped.SetPosition(place);
    Vec2 away = from - dropped.LocalPosition();
    Measures measures = MeasuresOf(dropped, false);
    dropped.GetOrAdd<FadesAsOne>();
    auto* passage = dropped.Add<Passage>();
    passage->Add(HomeClip(away, GOES_ON));
    for (Motion motion : deed) passage->Add(ClipOf(motion, true, measures));
    passage->Add(VanishClip());
    passage->Play("0");
}

void Passage::Enabled() {
    Animator::Enabled();
    ReadingTime::I().MotionBegins();
}

void Passage::Disabled() {
    Animator::Disabled();
    ReadingTime::I().MotionEnds();
    // Comes before the removal, so that the thing doesn't stay where the clip had it. A likeness
    // goes with its whole node, a real thing loses just this component.
    TakeBack();
    if (node->Get<Likeness>()) node->Destroy();
    else Component::Destroy();
}

void Passage::Animate(float seconds) {
    Animator::Animate(seconds);
    if (!IsPlaying()) SetEnabled(false);
}

}  // namespace cases
