/*
 * A trigger animation that repeats an Animator clip, with its own count of passes and its place of
 * pausing.
 */
#pragma once
#include <optional>
#include <string>

#include "cases/engine/triggers/BaseAnimation_Trigger.h"

// Declared outside cases, where the class lives.
class Animator;

namespace cases {

// A clip of the node's Animator, so many times.
class DoAnimation_Trigger : public BaseAnimation_Trigger {
public:
    std::string animationName;

    TriggerAnimationType animType() const override { return TriggerAnimationType::Animation; }
    void PlayAnimation(JqTrigger* shownAtEnd) override;
    void PauseAnimation() override;
    void ResumeAnimation() override;
    void KillAnimation() override { StopAnimation(); }
    void StopAnimation() override;
    FIELDS(DoAnimation_Trigger, animationName)

private:
    void ShowEnd() override;
    Animator& Clips() const;
    void PassEnded();

    int finishCount_ = 0;
    // Empty unless paused, which is how ResumeAnimation knows that there is something to go on
    // with.
    std::optional<float> pausedAt_;
};

}  // namespace cases
