#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"

namespace cases {

// Hammering at Midnight: a hook that lifts a gate as it sinks. A screw that it has passed keeps it from rising again.
class Level_068 : public DecodeLevelBase, public IActionEvent<std::string> {
    // A height above which the hook doesn't rise, and where the slate beside it then stands.
    struct Stop {
        float hook, slate;
    };
    static constexpr Stop SHUT{450, -300}, HALF_OPEN{200, -100}, OPEN{45, 150};
    static constexpr float pos_up = 32;  // the lowest that it sinks
    enum Screw { MISSING = 0, FITTED = 1, ROUND_LOCKED = 5, SQUARE_LOCKED = 6 };
    enum class Winch { still, down, up };

    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        auto A1 = adapter->GetObjInHelpCtrl<Node*>("A1", 0);
        A1_t_gouzi_ = A1.at(0);
        A1_c_men_ = A1.at(1)->Get<JqTrigger>();
        yuanluosi_state_ = A1.at(2)->Get<JqTrigger>();
        fangluosi_state_ = A1.at(3)->Get<JqTrigger>();
        A1_t_showmimamen_ = A1.at(4);
        A1_qiang_ = A1.at(5);
        // What was locked before a restart still holds the hook.
        if (yuanluosi_state_->stateValue == ROUND_LOCKED) pos_down_ = HALF_OPEN.hook;
        if (fangluosi_state_->stateValue == SQUARE_LOCKED) pos_down_ = OPEN.hook;
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& words) override {
        if (words.empty()) return;
        const std::string& key = words[0];
        if (key == "down") winch_ = Winch::down;
        else if (key == "up") winch_ = Winch::up;
        else if (key == "show") speed_gouzi_ = 80, speed_men_ = 50;
        else if (key == "hide") speed_gouzi_ = 800, speed_men_ = 500;
        else if (key == "switch_support") A1_c_men_->roadBlock = false;
        else if (key == "switch_player") A1_c_men_->roadBlock = true;
    }

    void OnUpdate() override {
        A1_qiang_->SetActive(ApplyScrews());
        float seconds = Session::Get<Clock>().Delta();
        if (winch_ == Winch::down && HookHeight() > pos_up) Lower(seconds);
        if (winch_ == Winch::up && HookHeight() < pos_down_) Lower(-seconds);
    }

    // Returns whether the wall hides the workshop.
    bool ApplyScrews() {
        int &round = yuanluosi_state_->stateValue, &square = fangluosi_state_->stateValue;
        if (round == FITTED && HookHeight() < HALF_OPEN.hook) {
            round = ROUND_LOCKED;
            HoldAt(HALF_OPEN);
            adapter->TipMark("useyuanluosi");
        } else if (square == FITTED && HookHeight() < OPEN.hook) {
            square = SQUARE_LOCKED;
            HoldAt(OPEN);
            adapter->TipMark("usefangluosi");
        } else if (round != MISSING && square == MISSING && HookHeight() < HALF_OPEN.hook) {
            HoldAt(HALF_OPEN);
        } else if (round == MISSING && square == MISSING) {
            HoldAt(SHUT);
            return adapter->targetCtrl() == adapter->playerCtrl();
        }
        return round != ROUND_LOCKED && square != SQUARE_LOCKED;
    }

    void HoldAt(Stop stop) {
        pos_down_ = stop.hook;
        A1_t_showmimamen_->SetLocalPosition({0, stop.slate});
        A1_c_men_->RefreshRoadBlocks();
    }

    float HookHeight() const { return A1_t_gouzi_->LocalPosition().y; }

    void Lower(float seconds) {
        A1_t_gouzi_->SetLocalPosition(A1_t_gouzi_->LocalPosition() - Vec2{0, seconds * speed_gouzi_});
        A1_c_men_->node->SetLocalPosition(A1_c_men_->node->LocalPosition() + Vec2{0, seconds * speed_men_});
    }

    Ref<Node> A1_t_gouzi_, A1_t_showmimamen_, A1_qiang_;  // the hook, the slate, the wall
    Ref<JqTrigger> A1_c_men_;                             // the gate
    Ref<JqTrigger> yuanluosi_state_, fangluosi_state_;    // the round and the square screw
    Winch winch_ = Winch::still;
    float pos_down_ = SHUT.hook;               // the highest that the hook rises
    float speed_gouzi_ = 80, speed_men_ = 50;  // of hook and gate, a second
};
CASE_SCRIPT(decode, "068", Level_068)

}  // namespace cases
