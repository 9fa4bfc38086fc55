/*
 * Collects key presses into a decimal number, compares it with the right one and wipes a full
 * wrong one after a flashing phase. "phoneInit" supplies the display and the keys, and rebuilds
 * the picture from the saved number. Each press then draws a digit and extends that number. At
 * five digits the keys are locked, and either the item appears or OnUpdate runs the flashing,
 * clears the display and unlocks them.
 */
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"

namespace cases {

// Forty Brown Suitcases: a telephone with the keys 1 to 9. Its display keeps what was dialled as its number; a wrong
// number flashes four times and vanishes.
class Level_026 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<int> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key != "phoneInit") return;
        completeTrigger_ = trigger;
        haomaView_ = call.objects.at(0).As<JqTrigger*>();
        buttons_.clear();
        // The keys must come in the order 1 to 9, because Draw finds a digit's picture at index
        // digit - 1.
        for (size_t i = 1; i < call.objects.size(); ++i) buttons_.emplace_back(call.objects[i].As<JqTrigger*>());

        haomaView_->node->DestroyChildren();
        for (char digit : Dialled()) Draw(digit - '0');
        bool solved = completeTrigger_->stateValue != 0;
        // A wrong number that was saved while it flashed must still go, or no later one would have five digits.
        displayError_ = !solved && Dialled().size() >= DIGITS;
        EnableButtons(!solved && !displayError_);
    }

    void InvokeAction(JqTrigger*, const std::vector<int>& pressed) override {
        if (pressed.empty() || !haomaView_) return;
        int digit = pressed[0] + 1;
        Draw(digit);
        // The pressed index counts from zero: with 47 on the display, index 1 is the digit 2 and
        // gives 472.
        haomaView_->stateValue = haomaView_->stateValue * 10 + digit;
        bool full = Dialled().size() == DIGITS;
        EnableButtons(!full);
        if (haomaView_->stateValue == CORRECT_NUMBERS) {
            completeTrigger_->stateValue = 1;
            completeTrigger_->ShowItem();
        } else if (full) {
            displayError_ = true;
        }
    }

    void OnUpdate() override {
        if (!displayError_) return;
        timer_ += Session::Get<Clock>().Delta();
        // The first step waits for nothing; each later one waits 0.2 seconds.
        if (displayCount_ > 0 && timer_ < ERROR_INTERVAL) return;
        timer_ = 0;
        // Even steps show the digits and odd ones hide them. Steps 0 to 7 make four flashes, and
        // the last hides them just before they are destroyed.
        for (Node* digit : haomaView_->node->Children()) digit->SetActive(displayCount_ % 2 == 0);
        if (++displayCount_ < ERROR_STEPS) return;
        displayError_ = false;
        displayCount_ = 0;
        haomaView_->stateValue = 0;
        haomaView_->node->DestroyChildren();
        EnableButtons(true);
    }

    // Zero means nothing dialled. Without this case it would count as one digit and be drawn as
    // key 0, which doesn't exist.
    std::string Dialled() const { return haomaView_->stateValue == 0 ? "" : std::to_string(haomaView_->stateValue); }

    void Draw(int digit) { buttons_.at(digit - 1)->node->Child("NM_t_anniu_01")->Children().at(0)->Clone(haomaView_->node); }

    void EnableButtons(bool enabled) {
        for (const Ref<JqTrigger>& button : buttons_) button->ChangeRaycast(enabled);
    }

    static constexpr int CORRECT_NUMBERS = 47285, ERROR_STEPS = 8;
    static constexpr size_t DIGITS = 5;
    static constexpr float ERROR_INTERVAL = 0.2f;
    std::vector<Ref<JqTrigger>> buttons_;
    Ref<JqTrigger> haomaView_, completeTrigger_;
    bool displayError_ = false;
    int displayCount_ = 0;
    float timer_ = 0;
};
CASE_SCRIPT(decode, "026", Level_026)

}  // namespace cases
