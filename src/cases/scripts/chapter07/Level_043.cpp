/*
 * Runs two puzzles that the scene's triggers drive by key. An init call hands over the buttons or
 * discs and the trigger to show at the end, so it has to come before any click. Progress lives in
 * the triggers' own numbers: the completing trigger counts the buttons, and each disc holds its
 * position.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/LvUtils.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace cases {

// The Late Spring: six buttons want pressing in the order in which a tree grows; of three discs each turns the later ones backwards.
class Level_043 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key == "t2Init") {
            t2Btns_ = call.Triggers();
            t2CompleteCb_ = trigger;
        } else if (call.key == "t5Init") {
            t5ZhuanpanList_ = call.Triggers();
            t5CompleteCb_ = trigger;
            EnableDiscs(true);
            // The angle is worked out from the disc's number: with 8 positions a step is 45
            // degrees, so number 3 stands at -135. TurnFrom spins in the same sense, which keeps
            // angle and number together.
            for (size_t i = 0; i < t5RotateTimes.size(); ++i)
                t5ZhuanpanList_.at(i)->node->SetAngle(-EachZ(i) * static_cast<float>(t5ZhuanpanList_[i]->stateValue));
        }
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        if (keys[0] == "t2BtnClick") Press(*trigger);
        if (keys[0] == "t5ZhuanpanClick") TurnFrom(trigger->stateValue);
    }

    // ---- the buttons ----

    static JqTrigger* PressMark(const JqTrigger& button) { return button.node->Child(size_t{0})->Get<JqTrigger>(); }

    void Press(const JqTrigger& pressed) {
        int& done = t2CompleteCb_->stateValue;
        // The table is indexed by the button's number and gives its turn. With done at 0 only
        // number 1 is right, then number 5, whose turn is 2.
        bool right = t2CorrectPwd.at(pressed.stateValue) == done + 1;
        done = right ? done + 1 : 0;
        for (const Ref<JqTrigger>& button : t2Btns_) {
            JqTrigger* mark = PressMark(*button);
            // A right press changes only its own mark; a wrong one clears them all, which lets
            // every button take taps again below.
            if (!right || button.Get() == &pressed) {
                mark->stateValue = right;
                button->ChangeSprites(mark, right);
            }
            button->ChangeRaycast(mark->stateValue == 0);
        }
        if (done == std::ssize(t2CorrectPwd)) t2CompleteCb_->ShowItem();
    }

    // ---- the discs ----

    static float EachZ(size_t disc) { return 360.0f / static_cast<float>(t5RotateTimes[disc]); }
    void EnableDiscs(bool enabled) { LvUtils::JqTriggerSetEnabled(adapter.Get(), t5ZhuanpanList_, enabled); }

    void TurnFrom(size_t first) {
        EnableDiscs(false);
        Sequence turn;
        for (size_t i = first; i < t5RotateTimes.size(); ++i) {
            JqTrigger& disc = *t5ZhuanpanList_.at(i);
            int step = i == first ? 1 : -1;
            // Adding the count first keeps the remainder from going negative: (0 - 1 + 6) % 6 = 5.
            // With all discs at 0, a turn from disc 0 gives 1, 5, 3.
            disc.stateValue = (disc.stateValue + step + t5RotateTimes[i]) % t5RotateTimes[i];
            turn.Insert(0, Tween::Spin(disc.node, -EachZ(i) * static_cast<float>(step), t5RotateDua));
        }
        // The numbers are final before the spin has run. Once all are 0 the discs stay locked;
        // otherwise they open again when the spin ends.
        if (std::ranges::all_of(t5ZhuanpanList_, [](const Ref<JqTrigger>& disc) { return disc->stateValue == 0; }))
            turn.AppendPause(ALIGNED_WAIT).OnComplete({t5CompleteCb_.Get(), &JqTrigger::ShowItem});
        else turn.OnComplete({this, [this] { EnableDiscs(true); }});
        turn.SetModuleType(ModuleType::Decode);
    }

    static constexpr std::array t2CorrectPwd{5, 1, 6, 3, 4, 2};  // the turn of blossom, seed, cherry, sapling, bud and sprout
    static constexpr std::array t5RotateTimes{8, 6, 4};          // positions of each disc
    static constexpr float t5RotateDua = 0.2f, ALIGNED_WAIT = 0.5f;
    std::vector<Ref<JqTrigger>> t2Btns_, t5ZhuanpanList_;
    Ref<JqTrigger> t2CompleteCb_;  // its number counts the buttons pressed in order
    Ref<JqTrigger> t5CompleteCb_;
};
CASE_SCRIPT(decode, "043", Level_043)

}  // namespace cases
