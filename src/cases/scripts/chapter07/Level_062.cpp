/*
 * Links three turning plates and hands a separate running game to runner_. A drag on one plate
 * turns those linked to it, after which each plate judges its own angle; when all three fit, the
 * completing trigger is shown and further drags are ignored. Frames, presses and releases go
 * straight to the runner, which Init has to set up before them.
 */
#include <algorithm>
#include <array>
#include <cmath>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/DogRunner.h"
#include "cases/kit/LvUtils.h"
#include "framework/player/AudioManager.h"

namespace cases {

// One Mitten at a Time: three plates that drive each other must all stand at their marks; then the dog runs the snow tunnel.
class Level_062 : public DecodeLevelBase, public IActionEvent<std::string> {
    struct Turnplate {
        Ref<JqTrigger> plate;  // its number is 1 while it stands at its target
        Ref<JqTrigger> copy;
        std::vector<JqTrigger*> dots;
        float targetZ = 0;

        void Turn(float degrees) const { plate->ChangeRotate({0, 0, degrees}, true); }
        // Besides judging, this brings the copy to the plate's angle, switches the dots and stores
        // the result, so it has to run for each plate after every turn.
        bool Judge() const {
            copy->node->SetAngles(plate->node->Angles());
            // A plain difference, not wrapped at 360: a target of 270 accepts 265 to 275, but a
            // target near 0 would miss angles just below 360.
            bool atTarget = std::abs(plate->node->Angle() - targetZ) <= A2_TURNPLATE_OFFSET_Z;
            for (JqTrigger* dot : dots) plate->ChangeSprites(dot, atTarget);
            plate->stateValue = atTarget;
            return atTarget;
        }
    };

    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        auto find = [window](const std::string& name, float targetZ) {
            return Turnplate{window->GetTriggerScriptBySearchKey(name + "_turnplate"),
                             window->GetTriggerScriptBySearchKey(name + "_turnplate_c"),
                             window->GetObjInHelpCtrl<JqTrigger*>(name + "_lv_dians", 0), targetZ};
        };
        // OnDrag unpacks the array in this order: centre, left, right.
        turnplates_ = {find("a2_center", A2_CENTER_TARGET_Z), find("a2_left", A2_LEFT_TARGET_Z), find("a2_right", A2_RIGHT_TARGET_Z)};
        a2Complete_ = window->GetTriggerScriptBySearchKey("a2_complete");
        runner_.Init(window, {.prefix = "b3_",
                              .roadblocks = "ab",
                              .musicAfter = AudioCommon::Decode_Bgm_Dog,
                              .audio_jump = window->GetObjInHelpCtrl<SoundClip>("audios", 0).at(0),
                              .soundsInVain = true});
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        if (keys[0] == "enter_b3_game") runner_.Enter();
        if (keys[0] == "b3GameSkip") runner_.Skip();
    }

    // Nobody sees him run any more.
    void OnFocusHide(const std::string&) override {
        if (runner_.IsOn()) runner_.Skip();
    }

    void OnUpdate() override { runner_.OnUpdate(); }
    void OnPointerDown(const TouchEvent& touch) override { runner_.OnPointerDown(touch.pressed->Get<JqTrigger>()); }
    void OnPointerUp(const TouchEvent& touch) override { runner_.OnPointerUp(touch.pressed->Get<JqTrigger>()); }

    void OnDrag(const TouchEvent& touch) override {
        auto* pressed = touch.pressed->Get<JqTrigger>();
        auto isPressed = [pressed](const Turnplate& turnplate) { return turnplate.plate.Get() == pressed; };
        if (a2Complete_->stateValue != 0 || std::ranges::none_of(turnplates_, isPressed)) return;

        auto& [center, left, right] = turnplates_;
        float turned = LvUtils::TurnplateDrag(touch, pressed);
        if (isPressed(center)) {
            // Ten degrees at the centre turn the left plate by 40 and the right one by 20.
            left.Turn(turned * A2_LEFT_LINKED_SCALE);
            right.Turn(turned * A2_RIGHT_LINKED_SCALE);
        } else {
            // The reverse of the above: 40 degrees on the left or 20 on the right turn the centre
            // by 10. The other side plate stays where it is, so the sides can be shifted against
            // each other.
            center.Turn(turned / (isPressed(left) ? A2_LEFT_LINKED_SCALE : A2_RIGHT_LINKED_SCALE));
        }
        // Counting visits all the plates. A test that stops at the first miss would leave the
        // copies and dots of the others out of date.
        if (std::ranges::count_if(turnplates_, &Turnplate::Judge) < std::ssize(turnplates_)) return;
        a2Complete_->stateValue = 1;
        a2Complete_->ShowItem();
    }

    static constexpr float A2_LEFT_LINKED_SCALE = 4, A2_RIGHT_LINKED_SCALE = 2;  // how much faster than the centre they turn
    static constexpr float A2_CENTER_TARGET_Z = 180, A2_LEFT_TARGET_Z = 180, A2_RIGHT_TARGET_Z = 270, A2_TURNPLATE_OFFSET_Z = 5;
    std::array<Turnplate, 3> turnplates_;
    Ref<JqTrigger> a2Complete_;
    DogRunner runner_;
};
CASE_SCRIPT(decode, "062", Level_062)

}  // namespace cases
