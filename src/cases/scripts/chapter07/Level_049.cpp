/*
 * Handles four small scenes of one level, set up by keyed init calls and then driven by touches
 * and frames. The pointer methods watch for two buttons held at once, and for releases on the
 * buttons that OnUpdate shows and hides as the beams swing. Beams move only after an init call has
 * supplied both nodes and a start call has set them playing. The last scene puts a copy of the
 * detective in the close-up and later moves the player himself into the basket.
 */
#include <algorithm>
#include <set>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/LvUtils.h"
#include "framework/base/ModuleType.h"

namespace cases {

namespace {

// Two beams that swing against each other, mirrored at the middle of their frame.
struct Beams {
    static constexpr float JIGUANG_MOVE_SPEED = 2;  // a frame
    Ref<Node> top, bottom;
    bool playing = false;
    float direction = 1;

    bool Move() const { return playing && top && bottom; }
    void Start() {
        direction = 1;
        Place(0);
    }
    // Moves both beams by one frame's step and returns the top one's new height; the bottom one
    // gets its negative. At a limit the height is clamped and the direction turns: with a limit of
    // 85, a step from 84 gives 86, which becomes 85, and the next frame gives 83.
    float Swing(float lowest, float highest) {
        float y = top->AnchoredPosition().y + JIGUANG_MOVE_SPEED * direction;
        if (y >= highest) y = highest, direction = -direction;
        if (y <= lowest) y = lowest, direction = -direction;
        Place(y);
        return y;
    }
    void Place(float y) const {
        top->SetAnchoredPosition({0, y});
        bottom->SetAnchoredPosition({0, -y});
    }
};

}  // namespace

// The Growing Smile: a door for two thumbs, two showcases whose buttons show only while their beams are apart, and a balloon ride.
class Level_049 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<bool>, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        auto node = [&](size_t i) { return call.objects.at(i).As<Node*>(); };
        auto button = [&](size_t i) { return call.objects.at(i).As<JqTrigger*>(); };
        if (call.key == "t2Step3Init") {
            t2Step3Set_.clear();
            t2Step3CompleteCb_ = trigger;
            t2Step3LeftBtn_ = button(0), t2Step3RightBtn_ = button(1);
        } else if (call.key == "t5Init") {
            t5_.top = node(1), t5_.bottom = node(2), t5Btn_ = button(3);
            // With centred pivots this is the height at which the beam's outer edge meets the edge
            // of the frame: a frame of 300 and a beam of 40 give 130.
            t5MaxY_ = (node(0)->Height() - t5_.top->Height()) / 2;
            // Half the button and half the beam: above this height the beam's inner edge has
            // cleared a button in the middle. A button of 60 and a beam of 40 give 50.
            t5ShowBtnY_ = (t5Btn_->node->Height() + t5_.top->Height()) / 2;
        } else if (call.key == "t6Init") {
            t6CompleteCb_ = trigger;
            t6_.top = node(0), t6_.bottom = node(1), t6LeftBtn_ = button(2), t6RightBtn_ = button(3);
        } else if (call.key == "t8Init") {
            t8Changjing_ = node(0);
            // The scene node is taken afresh at each call, but the copy is made only once, or a
            // second figure would stand in the basket.
            if (std::exchange(isT8Init_, true)) return;
            TargetCtrl* copy = LvUtils::CopyDetective(adapter.Get(), node(1));
            copy->node->SetScale(1.1f);
            StandInBasket(*copy, ZHENTAN_IN_T8_TEXIE_POS);
        }
    }

    // Starts or stops the beams of the showcase that the trigger is named for.
    void InvokeAction(JqTrigger* showcase, const std::vector<bool>& start) override {
        if (showcase->node->Name() == "t5") {
            t5_.playing = start.at(0);
            // A stop leaves beams and button as they are; only a start goes on to reset them.
            if (!t5_.Move()) return;
            t5Btn_->HideItem();
            t5_.Start();
        } else if (showcase->node->Name() == "t6") {
            t6_.playing = start.at(0);
            if (!t6_.Move()) return;
            for (JqTrigger* button : {t6LeftBtn_.Get(), t6RightBtn_.Get()}) {
                // Each start forgets earlier catches, so both buttons have to be caught within one
                // run of the beams.
                button->stateValue = 0;
                button->HideItem();
            }
            t6_.Start();
        }
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        if (keys.empty() || keys[0] != "t8Start") return;
        adapter->SwitchPlayerMove(false, true);
        // The new parent comes first, because the sibling index and the anchored position set next
        // are meant within it.
        adapter->playerCtrl()->node->SetParent(t8Changjing_.Get());
        StandInBasket(*adapter->playerCtrl(), ZHENTAN_IN_T8_POS);
        HopIn(adapter->playerCtrl()->PlayerSk->node);
    }

    // Only his picture does: he himself is aboard.
    static void HopIn(Node* picture) {
        // The picture's present place is taken as the end of the hop, so it must be at rest when
        // this is called.
        Vec2 end = picture->AnchoredPosition(), start = end + Vec2{-420, -65};
        picture->SetAnchoredPosition(start);
        Tween::Path(picture, {start, end + Vec2{-160, 255}, end}, 0.5f, {.smooth = true, .space = PathOptions::Space::anchored})
            .SetModuleType(ModuleType::Decode);
    }

    static void StandInBasket(TargetCtrl& figure, Vec2 place) {
        figure.node->SetSiblingIndex(2);  // between the basket's back and its front
        figure.node->SetAnchoredPosition(place);
        figure.PlayAnimation(PlayerState::font_idle, false);
    }

    void OnUpdate() override {
        if (t5_.Move()) t5Btn_->ChangeSprites(t5Btn_.Get(), t5_.Swing(0, t5MaxY_) > t5ShowBtnY_);
        if (!t6_.Move()) return;
        float y = t6_.Swing(-T6_MAX_Y, T6_MAX_Y);
        // The two buttons show at opposite ends of the swing, above 55 and below -55, so never
        // together. A caught one is left out here, or the next swing would show it again.
        if (t6LeftBtn_->stateValue == 0) t6LeftBtn_->ChangeSprites(t6LeftBtn_.Get(), y > T6_SHOW_BTN_Y);
        if (t6RightBtn_->stateValue == 0) t6RightBtn_->ChangeSprites(t6RightBtn_.Get(), y < -T6_SHOW_BTN_Y);
    }

    bool IsThumbprint(const JqTrigger* button) const { return button == t2Step3LeftBtn_.Get() || button == t2Step3RightBtn_.Get(); }

    void OnPointerDown(const TouchEvent& touch) override {
        auto* button = touch.pressed->Get<JqTrigger>();
        if (!IsThumbprint(button)) return;
        t2Step3Set_.insert(button);
        // Stays set after the thumbs lift, so they need not leave together; the release of the
        // last one completes the step.
        if (t2Step3Set_.size() == 2) t2Step3Success_ = true;
    }

    void OnPointerUp(const TouchEvent& touch) override {
        auto* button = touch.pressed->Get<JqTrigger>();
        if (IsThumbprint(button)) {
            t2Step3Set_.erase(button);
            if (!t2Step3Success_) return;
            button->ChangeRaycast(false);
            if (t2Step3Set_.empty()) t2Step3CompleteCb_->ShowItem();
        } else if (button == t6LeftBtn_.Get() || button == t6RightBtn_.Get()) {
            // A catch counts at the release, and the number 1 keeps OnUpdate from touching this
            // button again.
            button->stateValue = 1;  // caught
            button->HideItem();
            if (t6LeftBtn_->stateValue == 1 && t6RightBtn_->stateValue == 1) t6CompleteCb_->ShowItem();
        }
    }

    static constexpr float T6_MAX_Y = 85, T6_SHOW_BTN_Y = 55;
    static constexpr Vec2 ZHENTAN_IN_T8_POS{-29, -333}, ZHENTAN_IN_T8_TEXIE_POS{-44, -208};  // in the room's balloon, in the close-up's

    Ref<JqTrigger> t2Step3LeftBtn_, t2Step3RightBtn_, t2Step3CompleteCb_;
    std::set<const JqTrigger*> t2Step3Set_;  // held just now
    bool t2Step3Success_ = false;
    Beams t5_, t6_;
    Ref<JqTrigger> t5Btn_, t6LeftBtn_, t6RightBtn_, t6CompleteCb_;
    float t5MaxY_ = 0, t5ShowBtnY_ = 0;
    Ref<Node> t8Changjing_;
    bool isT8Init_ = false;
};
CASE_SCRIPT(decode, "049", Level_049)

}  // namespace cases
