#pragma once
#include <vector>

#include "cases/engine/triggers/BaseAnimation_Trigger.h"
#include "engine/assets/Picture.h"

namespace cases {

// Pictures one after another in the node's image. What it shows before counts as the first of them.
class DoFrameAnim_Trigger : public BaseAnimation_Trigger {
public:
    std::vector<Picture> spriteAtlas;
    float interval = 1;                          // seconds a picture, at least 0.1
    float startDelayTime = 0, endDelayTime = 0;  // longer before the second and on the last
    bool resize = false;                         // each in its own size

    TriggerAnimationType animType() const override { return TriggerAnimationType::FrameAnim; }
    void PlayAnimation(JqTrigger* shownAtEnd) override;
    void PauseAnimation() override { OnPlayMode = false; }
    void ResumeAnimation() override { OnPlayMode = wait_ > 0; }
    void KillAnimation() override { OnPlayMode = false, wait_ = 0; }
    void StopAnimation() override;
    void EachFrame() override;
    FIELDS(DoFrameAnim_Trigger, spriteAtlas, interval, startDelayTime, endDelayTime, resize)

private:
    void ShowEnd() override;
    void Tick();
    void Show(Picture picture);

    Picture startSprite_;
    float timer_ = 0, wait_ = 0;  // wait_ is 0 when there is nothing to go on with
    size_t index_ = 0;
    int loopCount_ = 0;
};

}  // namespace cases
