/*
 * Runs two puzzles from keyed messages: a pin lock, which it hands on to PinLock, and a drain,
 * which it keeps itself. The init messages must come first, since they bring the objects that
 * later messages work on. A ring's number leads and its angle follows: TurnRing raises the number,
 * spins the ring and then lets OpenDrain test the result.
 */
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/LvUtils.h"
#include "cases/scripts/chapter09/PinLock.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace cases {

// The Cellmate: the pin lock of a locker, and a drain of five rings whose numbers count their quarter turns.
class Level_019 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        auto thing = [&](size_t i) { return call.objects.at(i).As<JqTrigger*>(); };
        if (call.key == "kaisuoInit") {
            lock_.SetUp({thing(0), thing(1), thing(2), thing(3)}, thing(4), call.objects.at(5).As<Node*>(), trigger);
        } else if (call.key == "kaisuo") {
            lock_.Push(thing(0)->stateValue);
        } else if (call.key == "jiguanInit") {
            jiguanCompleteCb_ = trigger;
            quanList_ = {thing(0), thing(1), thing(2), thing(3), thing(4)};
            rotateBtn_ = thing(5);
            rotateBtn_->ChangeRaycast(true);
            LvUtils::JqTriggerSetEnabled(adapter.Get(), quanList_, true);
            for (auto& ring : quanList_) ring->node->SetAngle(QUARTER * ring->stateValue);  // it may have been saved in mid-turn
            // A drain that was solved before a restart opens at once, without another turn.
            OpenDrain();
        }
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& words) override {
        if (words.empty()) return;
        if (words[0] == "clickRotateBtn") TurnRing(trigger);
        else if (words[0] == "skipKaisuo") lock_.Skip();
    }

    // The chooser's number is the ring.
    void TurnRing(JqTrigger* chooser) {
        // Also turns away taps that come before jiguanInit, while the list is still empty.
        if (chooser->stateValue < 0 || chooser->stateValue >= std::ssize(quanList_)) return;
        Ref<JqTrigger> ring = quanList_[chooser->stateValue];
        // Button and ring stay off for the 0.3 seconds of the spin, so that no second turn starts
        // from a half-turned ring.
        LvUtils::JqTriggerSetEnabled(adapter.Get(), {rotateBtn_, ring}, false);
        // Counted before the spin, so a save in mid-turn already holds the final place. The count
        // wraps from 3 to 0, as the fourth quarter closes the circle.
        ring->stateValue = (ring->stateValue + 1) % 4;
        Tween::Spin(ring->node, QUARTER, 0.3f).Ease(Ease::Flash).SetModuleType(ModuleType::Decode).OnComplete({this, [this, ring] {
            LvUtils::JqTriggerSetEnabled(adapter.Get(), {rotateBtn_, ring}, true);
            OpenDrain();
        }});
    }

    void OpenDrain() {
        if (quanList_[0]->stateValue == 3) jiguanCompleteCb_->ShowItem();
    }

    static constexpr float QUARTER = -90;
    PinLock lock_;
    std::vector<Ref<JqTrigger>> quanList_;  // the rings, from the outermost
    Ref<JqTrigger> rotateBtn_, jiguanCompleteCb_;
};
CASE_SCRIPT(decode, "019", Level_019)

}  // namespace cases
