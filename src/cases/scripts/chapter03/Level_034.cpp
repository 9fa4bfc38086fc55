/*
 * Turns a tapped wheel and opens the box once all wheels show the combination. The list call
 * stores the wheels and the object to reveal, and puts each wheel to rest. Later taps go through
 * StripWheel, after which the wheels' numbers are compared in order.
 */
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/EngineObject.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/StripWheel.h"

namespace cases {

// The Secret Recipe: a strongbox with five wheels. Each is a strip of six digits, and its number the digit that shows.
class Level_034 : public DecodeLevelBase, public IActionEvent<EngineObject>, public IActionEvent<> {
    void InvokeAction(JqTrigger*, const std::vector<EngineObject>& objects) override {
        wheels_.clear();
        // The opened box follows the five wheels in the list, and is taken first because resting a
        // wheel needs it.
        open_ = objects.at(std::size(COMBINATION)).As<JqTrigger*>();
        for (size_t i = 0; i < std::size(COMBINATION); ++i) StripWheel::Rest(*wheels_.emplace_back(objects.at(i).As<JqTrigger*>()), *open_);
    }

    void InvokeAction(JqTrigger* wheel) override {
        bool isKnown = std::ranges::any_of(wheels_, [wheel](auto& known) { return known.Get() == wheel; });
        // Before the list has come no wheel is known, so open_ is not touched while empty. Once it
        // is active, the wheels stay as they are.
        if (!isKnown || open_->node->IsActive()) return;
        StripWheel::Turn(*wheel, *open_);
        if (std::ranges::equal(wheels_, COMBINATION, {}, [](auto& each) { return each->stateValue; })) open_->ShowItem();
    }

    static constexpr int COMBINATION[] = {2, 4, 0, 5, 1};
    std::vector<Ref<JqTrigger>> wheels_;
    Ref<JqTrigger> open_;
};
CASE_SCRIPT(decode, "034", Level_034)

}  // namespace cases
