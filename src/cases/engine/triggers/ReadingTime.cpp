/*
 * Decides how long the story waits, from the count of motions, the tweens since the last press and
 * the times of words and touches. Says makes the reading endless until HasSaid sets its end, so
 * they belong in that order. Passes waits for motion, words and a silence. Each MotionBegins needs
 * its MotionEnds, or IsMoving stays true.
 */
#include "cases/engine/triggers/ReadingTime.h"

#include <algorithm>
#include <cmath>

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/motion/Tween.h"
#include "engine/touch/Input.h"

namespace cases {

static double Time() { return Session::Get<Clock>().Time(); }

ReadingTime& ReadingTime::I() { return Session::Get<ReadingTime>(); }

// ---- what comes and goes ----

void ReadingTime::MotionEnds() {
    --moving_;
    silentSince_ = Time();
}

// Also what the last touch has set in motion; but figures walk on while they talk, and so does what takes long.
bool ReadingTime::IsMovingIn(const Node& scene) const {
    constexpr double LONG = 2.5;
    return IsMoving() || std::ranges::any_of(Tween::Changing(Session::Get<Input>().LastPress(), LONG), [&](const Node* changed) {
        auto* thing = changed->GetInParents<JqTrigger>();
        return changed->IsActiveInTree() && changed->IsBelow(&scene) && !(thing && thing->isTargetCtrl);
    });
}

Routine ReadingTime::IsSeen(const Node* scene) {
    constexpr double PATIENCE = 3;  // some things never rest
    // The patience covers only the tweens; counted motions are waited for to their end.
    double end = Time() + PATIENCE;
    while (IsMoving() || (IsMovingIn(*scene) && Time() < end)) co_await NextFrame();
}

// ---- words ----

RoutineHandle ReadingTime::OpenWords(Node& scene, Action<> open) {
    // With nothing to wait for, open has run before this returns, and the handle is empty.
    if (!IsMovingIn(scene)) return open(), RoutineHandle();
    return opening_ = Run(&scene, {this, [this, &scene, open]() -> Routine {
        co_await IsSeen(&scene);
        open();
    }});
}

void ReadingTime::Says(const Component& words) {
    words_ = &words;
    saidFrom_ = touchesCountFrom_ = Time();
    read_ = INFINITY;
}

void ReadingTime::ShowsAllLetters() {
    constexpr double TWICE = 0.15;  // and another touch right away means the same
    touchesCountFrom_ = Time() + TWICE;
}

void ReadingTime::HasSaid(size_t letters) {
    constexpr double TO_TAKE_IN = 2, EACH_LETTER = 0.025;
    // Right after ShowsAllLetters that time still lies ahead and stays; otherwise touches count
    // from 0.15 seconds after now.
    if (touchesCountFrom_ < Time()) ShowsAllLetters();  // a touch just now was still meant for them
    silentSince_ = Time();
    read_ = silentSince_ + TO_TAKE_IN + EACH_LETTER * static_cast<double>(letters);
}

void ReadingTime::PlayerActs() { actedAt_ = Time(); }

bool ReadingTime::IsBeingRead(double next) const {
    if (opening_.IsRunning()) return true;
    // Words begun at 10 with an act at 12 don't hold up what begins at 12.5, but still hold up
    // what began at 11.
    bool isComing = read_ == INFINITY, wasLeft = actedAt_ > saidFrom_ && actedAt_ <= next;
    return words_ && words_->IsWorking() && !wasLeft && (isComing || (Time() < read_ && !WasTouchedOn()));
}

bool ReadingTime::WasTouchedOn(double since) const { return Session::Get<Input>().LastPress() > std::max(since, touchesCountFrom_); }

Routine ReadingTime::Passes(const Node* scene) {
    constexpr double SILENCE = 1;
    // Taken before the first wait, so an act during the waiting doesn't release this one from the
    // words.
    double begun = Time();
    co_await IsSeen(scene);
    while (IsMoving() || IsBeingRead(begun) || Time() < silentSince_ + SILENCE) co_await NextFrame();
}

}  // namespace cases
