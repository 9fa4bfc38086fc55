#pragma once
#include <string>
#include <vector>

#include "cases/engine/scripts/EngineObject.h"

namespace cases {

class JqTrigger;

// The claw of "Lights Out". It swings over the prizes, takes the nearest and carries it to the chute at the left.
// The scene leads it from step to step.
class ClawMachine {
public:
    // "0" stops the claw, "1" swings it, "3" swings it anew to the right; "2" returns it and shows `object` at the chute.
    // The first call hands over the claw itself.
    void SetMode(const std::string& mode, Node* object);
    void Move(float seconds);

    // The claw's number tells afterwards what it holds.
    static void Grab(const Node& prizes, JqTrigger& claw, Node* holder, JqTrigger& grabbed, JqTrigger& hiddenWhenEmpty);
    static void Deliver(const JqTrigger& claw, JqTrigger& missed, const Node& holder, JqTrigger& hamster, JqTrigger& delivered);
    static void PopUp(JqTrigger& hamster, float delay);

private:
    enum class State { stopped, swinging, returning };

    Ref<Node> zhuaGuang_;
    Vec2 zhuaGuanpoinstion_;
    State zhuaGuanState_ = State::stopped;
    bool iszhuaguangmoveRight_ = true;
    Ref<JqTrigger> zhuaEndingGb_;
};

}  // namespace cases
