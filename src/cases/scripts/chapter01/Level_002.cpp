/*
 * Runs a countdown on four digit images. The "boomTime" call finds the images under the trigger's
 * node, collects the digit pictures and sets the time; from then on OnUpdate subtracts the frame
 * time and redraws. A remaining time of 0 or less means idle, both before the start and after the
 * end.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/draw/Image.h"

namespace cases {

// The Ticking Parcel: four digits count ten minutes down. What happens at 00:00 is up to the scene.
class Level_002 : public DecodeLevelBase, public IActionEvent<Value> {
    void InvokeAction(JqTrigger* display, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key != "boomTime") return;
        for (size_t i = 0; i < numbers_.size(); ++i) numbers_[i] = display->node->Child("number" + std::to_string(i + 1))->Get<Image>();
        // Show uses a digit as the index, so the objects must come in the order 0 to 9.
        for (const EngineObject& digit : call.objects) numberImages_.push_back(digit.As<Picture>());
        remianTime_ = MAX_SECOND;
        Show(MAX_SECOND - 1);
    }

    void OnUpdate() override {
        if (remianTime_ <= 0) return;
        remianTime_ -= Session::Get<Clock>().Delta();
        Show(static_cast<int>(remianTime_));
    }

    void Show(int seconds) {
        // A long last frame can take the time below zero, which would give negative indexes.
        seconds = std::clamp(seconds, 0, 3599);
        // 599 seconds become 0, 9, 5, 9, shown as 09:59.
        std::array digits{seconds / 600, seconds / 60 % 10, seconds % 60 / 10, seconds % 10};
        for (size_t i = 0; i < digits.size(); ++i) numbers_[i]->SetPicture(numberImages_.at(digits[i]));
    }

    static constexpr int MAX_SECOND = 600;
    std::array<Ref<Image>, 4> numbers_;
    std::vector<Picture> numberImages_;  // by digit
    float remianTime_ = 0;
};
CASE_SCRIPT(decode, "002", Level_002)

}  // namespace cases
