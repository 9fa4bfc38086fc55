/*
 * Stores the wheels and the trigger that "t2Init" hands over; after that each "t2Mima" turns one
 * wheel and compares the whole row with the code. The two calls share mimaList_ and
 * mimaCompleteCb_, so a turn that arrives before the init does nothing.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/StripWheel.h"

namespace cases {

// The Pirate's Treasure: his chest opens to five wheels of sea creatures.
class Level_039 : public DecodeLevelBase, public IActionEvent<Value> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key == "t2Init") {
            mimaCompleteCb_ = trigger;
            mimaList_ = call.Triggers();
            for (const Ref<JqTrigger>& wheel : mimaList_) StripWheel::Rest(*wheel, *trigger);
        } else if (call.key == "t2Mima" && mimaCompleteCb_) {
            StripWheel::Turn(*call.Triggers().at(0), *mimaCompleteCb_);
            // The comparison also fails when the lengths differ, so the chest stays shut unless
            // exactly five wheels were handed over.
            if (std::ranges::equal(mimaList_, mimaCorrect, {}, [](auto& wheel) { return wheel->stateValue; })) mimaCompleteCb_->ShowItem();
        }
    }

    static constexpr std::array mimaCorrect{4, 2, 5, 1, 3};  // shark, fish, anchor, crab, octopus
    std::vector<Ref<JqTrigger>> mimaList_;
    Ref<JqTrigger> mimaCompleteCb_;
};
CASE_SCRIPT(decode, "039", Level_039)

}  // namespace cases
