#pragma once
#include <string>

#include "cases/engine/triggers/BaseAnimation_Trigger.h"

class Skeleton;

namespace cases {

// An animation of the node's figure.
class DoOsseo_Trigger : public BaseAnimation_Trigger {
public:
    std::string animationName;
    bool loop = false;    // endless, and shows its call trigger after every pass
    bool freeze = false;  // stopped, the figure keeps its pose
    bool Called = false;  // its call trigger has been shown

    TriggerAnimationType animType() const override { return TriggerAnimationType::Osseo; }
    void PlayAnimation(JqTrigger* shownAtEnd) override;
    void PauseAnimation() override { OnPlayMode = false; }
    void ResumeAnimation() override { OnPlayMode = true; }
    void StopAnimation() override;
    void Save(DecodeClipData& data, AnimationInfo& info) const override { info.called = Called; }
    void Restore(const AnimationInfo& info, JqTrigger* shownAtEnd) override { PlayAnimation(shownAtEnd), Called = info.called; }
    FIELDS(DoOsseo_Trigger, animationName, loop, freeze)

private:
    Skeleton& Figure() const;
    void PassEnded(const std::string& animation);
    int animCount_ = 0;
};

}  // namespace cases
