/*
 * Changes pictures by a timer. PlayAnimation notes the present picture and sets the first wait,
 * EachFrame adds up the time, and Tick shows the next picture and counts the passes. A wait_ above
 * 0 marks a run that can still be resumed or put back.
 */
#include "cases/engine/animations/DoFrameAnim_Trigger.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/draw/Image.h"

namespace cases {

void DoFrameAnim_Trigger::PlayAnimation(JqTrigger* shownAtEnd) {
    if (OnPlayMode) return;
    Begin(shownAtEnd);
    interval = std::max(interval, 0.1f);
    if (auto* image = node->Get<Image>()) startSprite_ = image->picture;
    timer_ = 0;
    wait_ = interval + startDelayTime;
    index_ = 0;
    loopCount_ = 0;
}

void DoFrameAnim_Trigger::EachFrame() {
    if (!OnPlayMode || spriteAtlas.size() < 2) return;
    timer_ += Session::Get<Clock>().Delta();
    if (timer_ < wait_) return;
    // What went over the wait is dropped, so a slow frame moves on by one picture at most.
    timer_ = 0;
    Tick();
}

void DoFrameAnim_Trigger::Tick() {
    // With three pictures and loops 1, two ticks show the second and the third; the next one ends
    // the run and leaves the third, or the start picture with autoKill.
    if (++index_ == spriteAtlas.size()) {
        index_ = 0;
        ++loopCount_;
        bool isLast = loops > 0 && loopCount_ >= loops;
        if (isLast) {
            StopAnimation();
            ended = !autoKill;
        }
        ShowCallTrigger();
        if (isLast) return;
    }
    Show(spriteAtlas[index_]);
    wait_ = interval + (index_ == spriteAtlas.size() - 1 ? endDelayTime : 0);
}

void DoFrameAnim_Trigger::StopAnimation() {
    if (wait_ > 0 && autoKill) Show(startSprite_);
    OnPlayMode = ended = false;
    wait_ = 0;
}

void DoFrameAnim_Trigger::ShowEnd() {
    if (!spriteAtlas.empty()) Show(spriteAtlas.back());
}

void DoFrameAnim_Trigger::Show(Picture picture) {
    auto* image = node->Get<Image>();
    if (!image) return;
    image->SetPicture(picture);
    if (resize) image->SetNativeSize();
}

COMPONENT(DoFrameAnim_Trigger)

}  // namespace cases
