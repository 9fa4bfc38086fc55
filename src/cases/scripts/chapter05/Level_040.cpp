/*
 * Handles the scene's messages for three matters: a shuffle passed on to HatShuffle, a toggle that
 * makes the detective's head vanish, and a maze where a pin replaces his figure. zhentanHideMark_
 * joins the last two: hideInit or mazeInit must set it before the toggle has an effect, and its
 * number also decides whether the pin is seen. Dying is a timed exchange: a ghost rises while the
 * figure is off, and the completion brings the figure back.
 */
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/LvDetectiveDie.h"
#include "cases/scripts/chapter05/HatShuffle.h"

namespace cases {

// The Trick That Worked: three hats, a cream that makes the detective's head vanish, and a maze in which he is a map pin.
class Level_040 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        // Casts when it is called, since the type at an index depends on the key.
        auto node = [&](size_t i) { return call.objects.at(i).As<Node*>(); };
        if (call.key == "hideInit") {
            zhentanHideMark_ = call.objects.at(0).As<JqTrigger*>();
            ShowFigure(true);
            if (Node* pin = Pin()) pin->SetActive(false);
        } else if (call.key == "mazeInit") {
            // Has to be set before BecomePin, which reads its number.
            zhentanHideMark_ = call.objects.at(1).As<JqTrigger*>();
            BecomePin(call.objects.at(0).As<Picture>());
            node(2)->SetActive(false);
            node(3)->SetActive(false);
        } else if (call.key == "t5Init") {
            std::vector<Ref<JqTrigger>> hats;
            for (const EngineObject& hat : call.objects) hats.emplace_back(hat.As<JqTrigger*>());
            hats_.Init(std::move(hats));
        } else if (call.key == "t5BeginGame") {
            hats_.Begin(node(0), node(1));
        } else if (call.key == "t5ClickMaozi") {
            hats_.Lift(node(0));
        } else if (call.key == "zhentanDie") {
            Die(trigger, call.objects.at(0).As<Image*>(), node(1));
        }
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        if (keys.empty() || keys[0] != "detectiveHide" || !zhentanHideMark_) return;
        // From 0 the number becomes 1, the head goes and "getinvisible" replaces "notinvisible";
        // from 1 each of these is reversed.
        bool invisible = zhentanHideMark_->stateValue == 0;
        zhentanHideMark_->stateValue = invisible;
        adapter->TipMark(invisible ? TIP_MARK_GETINVISIBLE : TIP_MARK_NOINVISIBLE);
        adapter->RemoveTipMark(invisible ? TIP_MARK_NOINVISIBLE : TIP_MARK_GETINVISIBLE);
        adapter->ChangeDetectiveSkin(invisible ? DetectiveSkin::wutou : DetectiveSkin::normal);
    }

    PlayerCtrl& Detective() const { return *adapter->playerCtrl(); }
    // Null until BecomePin has added the child, which is found again by its name.
    Node* Pin() const { return Detective().zhentan->Child(zhentanLocationIcon); }

    void ShowFigure(bool seen) {
        // The figure is hidden by its alpha because the pin hangs below the same zhentan node and
        // would vanish with it if that were inactive.
        Detective().ChangeColor({1, 1, 1, seen ? 1.0f : 0.0f});
        Detective().zhentan->Child("shadow")->SetActive(seen);
    }

    void BecomePin(const Picture& picture) {
        ShowFigure(false);
        // Made once; later calls keep the pin with its first picture.
        if (!Pin()) {
            auto* pin = Detective().zhentan->AddChild(zhentanLocationIcon)->Add<Image>();
            pin->takesTouches = false;
            pin->SetPicture(picture);
            pin->SetNativeSize();
            pin->node->SetScale(locIconScale);
        }
        // With a number of 1 the pin stays hidden as well as the figure.
        Pin()->SetActive(zhentanHideMark_->stateValue == 0);
        Detective().node->SetActive(true);
    }

    void Die(JqTrigger* revived, Image* ghost, Node* cover) {
        adapter->SwitchPlayerMove(false, true);
        Sequence death = LvDetectiveDie::Rise(ghost, *Detective().node, DIE_MOVE_Y, ZHENTAN_DIE_DUA);
        Detective().node->SetActive(false);
        cover->SetActive(true);
        // Runs when the sequence from Rise ends, so revived, ghost and cover must live until then.
        death.OnComplete({this, [this, revived, ghost, cover] {
            revived->ShowItem();
            Detective().node->SetActive(true);
            cover->SetActive(false);
            ghost->node->SetActive(false);
        }});
    }

    static constexpr float locIconScale = 2.5f, ZHENTAN_DIE_DUA = 3, DIE_MOVE_Y = 300;
    static constexpr const char* zhentanLocationIcon = "location";
    static constexpr const char *TIP_MARK_GETINVISIBLE = "getinvisible", *TIP_MARK_NOINVISIBLE = "notinvisible";
    Ref<JqTrigger> zhentanHideMark_;  // its number is 1 while the head is gone
    HatShuffle hats_;
};
CASE_SCRIPT(decode, "040", Level_040)

}  // namespace cases
