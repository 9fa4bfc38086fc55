/*
 * Plays a clip pass by pass, led by its end event. PassEnded counts the passes and decides whether
 * to replay, to stop or to show the call trigger, and ignores an end that comes while OnPlayMode
 * is off. Pausing keeps the clip's time, so that resuming goes on from there.
 */
#include "cases/engine/animations/DoAnimation_Trigger.h"

#include "engine/motion/Animator.h"
#include "engine/scene/Node.h"

namespace cases {

Animator& DoAnimation_Trigger::Clips() const {
    auto* animator = node->Get<Animator>();
    if (!animator) throw std::logic_error(node->Path() + " has no Animator with the clip " + animationName);
    return *animator;
}

void DoAnimation_Trigger::PlayAnimation(JqTrigger* shownAtEnd) {
    Begin(shownAtEnd, true);
    finishCount_ = 0;
    pausedAt_ = {};
    Clips().AddEndEvent(animationName, {this, &DoAnimation_Trigger::PassEnded});
    Clips().Play(animationName);
}

void DoAnimation_Trigger::PassEnded() {
    if (!OnPlayMode) return;
    if (loops != -1 && ++finishCount_ == loops) {
        StopAnimation();
        // Set after StopAnimation, which clears it.
        ended = true;
        return ShowCallTrigger();
    }
    if (autoKill) StopAnimation();
    else if (!Clips().IsPlaying()) Clips().Play(animationName);  // a clip that doesn't repeat by itself
}

void DoAnimation_Trigger::PauseAnimation() {
    if (!OnPlayMode) return;
    OnPlayMode = false;
    // Taken before Stop, while the clip is still at its place.
    pausedAt_ = Clips().Time();
    Clips().Stop();
}

void DoAnimation_Trigger::ResumeAnimation() {
    if (!pausedAt_) return;
    OnPlayMode = true;
    Clips().Play(animationName, *std::exchange(pausedAt_, {}));
}

void DoAnimation_Trigger::StopAnimation() {
    Clips().Stop();
    OnPlayMode = ended = false;
    pausedAt_ = {};
}

void DoAnimation_Trigger::ShowEnd() {
    // Starting at the clip's full length and stopping at once leaves its last pose.
    Clips().Play(animationName, Clips().LengthOf(animationName));
    Clips().Stop();
}

COMPONENT(DoAnimation_Trigger)

}  // namespace cases
