/*
 * Brings together a dark room, a claw machine and a typed code, which share the scene's messages
 * but no state. OnUpdate moves the claw and switches the fog by the power trigger's number; the
 * two InvokeAction methods choose a branch by key and hand most of the work to ClawMachine or
 * s3_pwd_. What an object in a call means depends on its position, and this differs from key to
 * key.
 */
#include <ranges>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/FogCtrl.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/LvUtils.h"
#include "cases/kit/TypedCode.h"
#include "cases/scripts/chapter05/ClawMachine.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"

namespace cases {

// Lights Out: darkness but for the detective and a burning hoop, the code of a cash box, and a claw machine.
class Level_050 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        auto forg = adapter->GetObjInHelpCtrl<JqTrigger*>("forg", 0);
        sub1_ = forg.at(0);
        connectDian_ = forg.at(2);
        itemCangshu_ = adapter->GetObjInHelpCtrl<JqTrigger*>("itemCangshu", 0).at(0);

        // A node of its own, 40 above the hoop's anchor point, because FogInit is given a node and
        // no offset.
        Node* flames = forg.at(1)->node->AddChild("huoquanTmp");
        flames->SetAnchoredPosition({0, 40});
        fogCtrl_ = LvUtils::FogInit(window, sub1_->node, flames);
        fogCtrl_->node->SetActive(false);
    }

    void OnUpdate() override {
        // Comes before the return, so the claw moves whether or not the dark room is shown.
        claw_.Move(Session::Get<Clock>().Delta());
        if (!fogCtrl_ || !sub1_->node->IsActiveInTree()) return;
        bool dark = connectDian_->stateValue == 0;
        fogCtrl_->node->SetActive(dark);
        if (dark) fogCtrl_->OnUpdate();
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        auto node = [&](size_t i) { return call.objects.at(i).As<Node*>(); };
        auto thing = [&](size_t i) -> JqTrigger& { return *call.objects.at(i).As<JqTrigger*>(); };
        if (call.key == "zhuagan_init") {
            claw_.SetMode(call.texts.at(1), node(0));
        } else if (call.key == "wawa_zhua") {
            // Here the trigger's node holds the prizes and object 0 is the claw. In the next
            // branch the trigger itself is the claw, so it must be the one that got its number
            // here.
            ClawMachine::Grab(*trigger->node, thing(0), node(1), thing(2), thing(3));
        } else if (call.key == "wawa_zhuaending") {
            ClawMachine::Deliver(*trigger, thing(0), *node(1), thing(2), thing(3));
        } else if (call.key == "s3_cuowu" || call.key == "s3_clear") {
            s3_pwd_.typed.clear();
            s3_pwd_.Spell(call.objects);
        } else if (call.key == "s3_check_pwd") {
            s3_pwd_.Spell(call.objects);
            // A wrong code shows object 4 only when IsFull holds; object 3 is hidden in either
            // case.
            if (s3_pwd_.IsRight()) trigger->ShowItem();
            else if (s3_pwd_.IsFull()) thing(4).ShowItem();
            thing(3).HideItem();
        }
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& words) override {
        if (words.empty()) return;
        const std::string& key = words[0];
        if (key.find("clean_wawajiedian") != std::string::npos) {
            // The loop walks a copy, since SetParent takes children away from the node meanwhile.
            for (std::vector prizes = trigger->node->Children(); Node * prize : prizes | std::views::reverse) {
                prize->SetParent(adapter->This());
                prize->SetActive(false);
            }
        } else if (key.size() == 5 && key >= "s3_n1" && key <= "s3_n9") {
            // Size and range together let "s3_n1" to "s3_n9" through, while "s3_n10" is too long.
            // What is typed is the second word, not the key's digit.
            s3_pwd_.Type(words.at(1));
            trigger->ShowItem();
        } else if (key == "t3_skip") {
            ClawMachine::PopUp(*itemCangshu_, 0);
        }
    }

    ClawMachine claw_;
    Ref<FogCtrl> fogCtrl_;
    Ref<JqTrigger> sub1_;         // the dark room
    Ref<JqTrigger> connectDian_;  // its number is 1 once there is power
    Ref<JqTrigger> itemCangshu_;  // the hamster, in the chute
    TypedCode s3_pwd_{"528"};
};
CASE_SCRIPT(decode, "050", Level_050)

}  // namespace cases
