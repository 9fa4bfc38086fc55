/*
 * Opens a mask step by step and then shows an item. "naiMaskInit" stores the trigger, the mask and
 * its full height; "jinai" closes the mask and starts the opening, and is ignored before that
 * setup. OnUpdate then widens it until the full height is reached.
 */
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/draw/Mask.h"

namespace cases {

// The Cow in the Lift: a jet of milk shoots down, as a mask over it opens.
class Level_007 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key != "naiMaskInit") return;
        completeCb_ = trigger;
        naiMask_ = call.objects.at(0).As<Mask*>();
        naiMaskHeight_ = naiMask_->node->Height();
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        if (keys.empty() || keys[0] != "jinai" || !naiMask_) return;
        isChanging_ = true;
        Reveal(0);
    }

    void OnUpdate() override {
        if (!isChanging_) return;
        // Counts updates, not seconds: a height of 138 grows by 10 each time and is full at the
        // 14th. The min makes the last step land exactly on the height, which ends the run.
        Reveal(std::min(totalChange_ + naiMaskHeight_ / FRAMES, naiMaskHeight_));
        if (totalChange_ < naiMaskHeight_) return;
        // Cleared before the call, so ShowItem runs once per opening.
        isChanging_ = false;
        completeCb_->ShowItem();
    }

    void Reveal(float length) {
        totalChange_ = length;
        naiMask_->insets.y = naiMaskHeight_ - length;
    }

    static constexpr float FRAMES = 0.23f * 60;
    Ref<Mask> naiMask_;
    Ref<JqTrigger> completeCb_;
    float naiMaskHeight_ = 0, totalChange_ = 0;
    bool isChanging_ = false;
};
CASE_SCRIPT(decode, "007", Level_007)

}  // namespace cases
