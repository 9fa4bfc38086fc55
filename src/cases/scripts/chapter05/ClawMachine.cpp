/*
 * Moves a claw sideways and decides what it catches and how that falls. SetMode picks the state,
 * and Move carries it out frame by frame on a remembered position, which it writes to the node.
 * Grab leaves its result in the claw's stateValue and Deliver branches on it, so a Deliver without
 * a fresh Grab acts on an old number.
 */
#include "cases/scripts/chapter05/ClawMachine.h"

#include <cmath>
#include <utility>

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/motion/Tween.h"

namespace cases {

namespace {
constexpr float CHUTE_X = -190, RIGHT_END = 211, SPEED = 300, REACH = 45;
enum Catch { NOTHING, TOY, HAMSTER };

void DropIntoChute(Node* prize, float seconds) {
    Tween::MoveY(prize, prize->Position().y - 180, seconds);
    Tween::Scale(prize, 0.001f, 1);
}
}  // namespace

void ClawMachine::SetMode(const std::string& mode, Node* object) {
    if (!zhuaGuang_) {
        zhuaGuang_ = object;
        zhuaGuanpoinstion_ = object->LocalPosition();
    }
    if (mode == "0") {
        zhuaGuanState_ = State::stopped;
    } else if (mode == "1") {
        zhuaGuanState_ = State::swinging;
    } else if (mode == "2") {
        zhuaGuanState_ = State::returning;
        zhuaEndingGb_ = object->Get<JqTrigger>();
    } else if (mode == "3") {
        // Takes over the place where the scene has put the claw; mode "1" goes on from the
        // remembered one, and Move would set the node back there.
        zhuaGuanpoinstion_ = zhuaGuang_->LocalPosition();
        iszhuaguangmoveRight_ = true;
        zhuaGuanState_ = State::swinging;
    }
}

void ClawMachine::Move(float seconds) {
    if (!zhuaGuang_ || zhuaGuanState_ == State::stopped) return;
    float& x = zhuaGuanpoinstion_.x;
    float step = SPEED * seconds;
    if (zhuaGuanState_ == State::returning) {
        if (x > CHUTE_X) x -= step, iszhuaguangmoveRight_ = false;
    } else if (iszhuaguangmoveRight_ && x <= RIGHT_END) {
        x += step;
    } else {
        // The turn comes just past the end: with steps of 6, 210 goes to 216, and the next frame
        // returns to 210 and heads left.
        x -= step;
        iszhuaguangmoveRight_ = x < CHUTE_X;
    }
    zhuaGuang_->SetLocalPosition(zhuaGuanpoinstion_);
    // The exchange empties the field before ShowItem runs, so the item is shown once although this
    // state lasts.
    if (zhuaGuanState_ == State::returning && x <= CHUTE_X && zhuaEndingGb_) std::exchange(zhuaEndingGb_, nullptr)->ShowItem();
}

void ClawMachine::Grab(const Node& prizes, JqTrigger& claw, Node* holder, JqTrigger& grabbed, JqTrigger& hiddenWhenEmpty) {
    Node* nearest = nullptr;
    float least = REACH;
    for (Node* prize : prizes.Children())
        if (float away = std::abs(prize->Position().x - claw.node->Position().x); away < least) nearest = prize, least = away;

    claw.stateValue = NOTHING;
    if (nearest && nearest->IsActiveInTree()) {
        // Done after the loop, so the children don't change while they are walked, and before
        // ChildCount, which must no longer count this prize.
        nearest->SetParent(holder);
        nearest->SetLocalPosition({});
        claw.stateValue = nearest->Name() == "ZJ_t_cangshu" ? HAMSTER : TOY;
        if (!prizes.ChildCount()) hiddenWhenEmpty.HideItem();
    }
    grabbed.ShowItem();
}

void ClawMachine::Deliver(const JqTrigger& claw, JqTrigger& missed, const Node& holder, JqTrigger& hamster, JqTrigger& delivered) {
    switch (claw.stateValue) {
        case NOTHING: return missed.ShowItem();
        // The holder's first child is Grab's catch only if the holder was empty before.
        case TOY: DropIntoChute(holder.Children().at(0), 0.8f); return delivered.ShowItem();
        case HAMSTER:
            DropIntoChute(holder.Children().at(0), 1);
            PopUp(hamster, 1);
            return delivered.ShowItem();
    }
}

void ClawMachine::PopUp(JqTrigger& hamster, float delay) {
    hamster.ShowItem();
    Tween::MoveY(hamster.node, hamster.node->Position().y + 130, 0.3f).After(delay);
    Tween::Scale(hamster.node, 1, 0.3f).After(delay);
}

}  // namespace cases
