/*
 * Handles touches on a dial and a photograph, and sets the hint marks for three rooms. The dial is
 * unknown until the t2Init action hands it over, so before that its drags and turns do nothing. A
 * finger or a touched sign turns it; both ways end in LetGoOfDial, which snaps it when it stands
 * near enough to the right angle and then shows what it opens.
 */
#include <algorithm>
#include <optional>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/LvUtils.h"
#include "engine/draw/Graphic.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace cases {

// The Hungry House: a photograph that slides, a dial, and hint marks that follow the mouth of the room.
class Level_046 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        t4Zhaopian_ = adapter->GetObjInHelpCtrl<JqTrigger*>("t4Zhaopian", 0).at(0);
        auto fed = adapter->GetObjInHelpCtrl<JqTrigger*>("sub2_4", 0);
        sub2_ = fed.at(0);
        sub4_ = fed.at(1);
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key != "t2Init") return;
        t1CompleteCb_ = trigger;
        t1Mima_ = call.objects.at(0).As<JqTrigger*>();
        t1PreDragPos_.reset();
        if (!t1Mima_->GetGraphic()->takesTouches) SnapDial();  // the game may have ended while it snapped
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& keys) override {
        if (!keys.empty() && keys[0] == "turnToSign") return TurnTo(*trigger->node);
        enum Room { BLUE, RED, GREEN };
        int room = trigger->stateValue;
        if (keys.empty() || keys[0] != "changeRoom" || room < BLUE || room > GREEN) return;
        const char* const MOUTHS[] = {"blueMouth", "redMouth", "greenMouth"};
        // A mark that lasts stays when the room changes. In room 1 with sub2_ at 1 and sub4_ at 0,
        // redMouth is marked, greenMouth removed and blueMouth left alone.
        const bool lasts[] = {sub2_->stateValue != 0, false, sub4_->stateValue != 0};
        adapter->TipMark(MOUTHS[room]);
        for (int other : {BLUE, GREEN, RED})
            if (other != room && !lasts[other]) adapter->RemoveTipMark(MOUTHS[other]);
    }

    void OnBeginDrag(const TouchEvent& touch) override {
        if (!IsOn(touch, t1Mima_)) return;
        // Otherwise the running turn and the finger would both set the angle.
        turning_.Kill();
        t1PreDragPos_ = touch.position;
    }

    void OnDrag(const TouchEvent& touch) override {
        if (IsOn(touch, t1Mima_) && t1PreDragPos_) {
            Node* dial = t1Mima_->node;
            // Adds only the change in the finger's angle, so the dial doesn't jump to the finger
            // when it is grabbed. With the dial at 10, a finger going from 30 to 50 brings it to
            // 30.
            dial->SetAngle(dial->Angle() + AngleOnDial(touch.position) - AngleOnDial(*t1PreDragPos_));
            t1PreDragPos_ = touch.position;
        } else if (IsOn(touch, t4Zhaopian_)) {
            Vec2 at = t4Zhaopian_->node->LocalPosition();
            t4Zhaopian_->node->SetLocalPosition({std::clamp(at.x + touch.delta.x, T4_ZHAOPIAN_MIN_X, T4_ZHAOPIAN_MAX_X), at.y});
        }
    }

    void OnEndDrag(const TouchEvent& touch) override {
        if (!IsOn(touch, t1Mima_)) return;
        t1PreDragPos_.reset();
        LetGoOfDial();
    }

    // As if the player had dragged the needle there.
    void TurnTo(const Node& sign) {
        constexpr float NEEDLE = 90;  // points up while the dial stands at 0
        if (!t1Mima_ || !t1Mima_->GetGraphic()->takesTouches) return;
        turning_.Kill();
        // A sign at 152 degrees needs the dial at 62, where the needle points at it.
        turning_ = Tween::Rotate(t1Mima_->node, AngleOnDial(sign.Position()) - NEEDLE, 0.4f);
        turning_.SetModuleType(ModuleType::Decode).OnComplete({this, [this] {
            LetGoOfDial();
            t1Mima_->CheckAction_EndDrag();
        }});
    }

    float AngleOnDial(Vec2 at) const {
        Vec2 center = t1Mima_->node->Position();
        return LvUtils::GetAngleOfLine(at.x, at.y, center.x, center.y);
    }

    void LetGoOfDial() {
        // Angles from 52 to 72 snap, both ends included; at 73 the dial stays where it was left.
        if (std::abs(t1Mima_->node->Angle() - T1_CORRECT_Z) <= T1_OFFSET_Z) SnapDial();
    }

    void SnapDial() {
        // Touches go off before the snap, so TurnTo can't start a second rotation against it. A
        // t2Init that finds them off plays the snap again, so that its own trigger gets the
        // completion.
        t1Mima_->ChangeRaycast(false);
        Tween::Rotate(t1Mima_->node, T1_CORRECT_Z, 0.2f)
            .SetModuleType(ModuleType::Decode)
            .OnComplete({t1CompleteCb_.Get(), &JqTrigger::ShowItem});
    }

    static bool IsOn(const TouchEvent& touch, const Ref<JqTrigger>& thing) { return thing && touch.pressed.Get() == thing->node; }

    static constexpr float T1_CORRECT_Z = 62, T1_OFFSET_Z = 10;
    static constexpr float T4_ZHAOPIAN_MIN_X = -480, T4_ZHAOPIAN_MAX_X = 0;
    Ref<JqTrigger> t1Mima_, t1CompleteCb_;  // the dial, and what it opens
    std::optional<Vec2> t1PreDragPos_;
    Tween turning_;               // to a touched sign
    Ref<JqTrigger> t4Zhaopian_;   // the photograph
    Ref<JqTrigger> sub2_, sub4_;  // their numbers are 1 once the blue and the green mouth are fed
};
CASE_SCRIPT(decode, "046", Level_046)

}  // namespace cases
