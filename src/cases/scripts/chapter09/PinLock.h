#pragma once
#include <vector>

#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

// A lock whose pins are pushed up with a wire, in the order of their containers' numbers. The wire's number counts those
// that are up, and a pin's is 1 while it stays there. One mistake drops them all.
class PinLock : public Object {
public:
    // Also draws the lock as its numbers say: a restart may have cut a push short.
    void SetUp(const std::vector<JqTrigger*>& containers, JqTrigger* wire, Node* body, JqTrigger* opened);
    void Push(int index);
    void Skip();

private:
    struct Pin {
        Ref<JqTrigger> container, tiekuai;  // the second is the block that moves
        Ref<Node> tanpian, tanpianSuccess;  // its spring, slack and set

        bool IsSet() const { return tiekuai->stateValue == 1; }
        void ShowSpring(bool set) const;
        float PushedHeight() const;
        float OpenHeight() const;
    };

    void Pushed(const Pin& pin, bool right);
    void Rise();
    void Fall();
    void LoosePinsTakeTaps(bool take);
    bool AllSet() const { return tiesi_->stateValue >= std::ssize(tiekuais_); }

    std::vector<Pin> tiekuais_;
    Ref<JqTrigger> tiesi_;  // the wire
    Ref<Node> suoBg_;       //   and what it moves in
    float tiesiOriY_ = 0;   //   and where it rests
    Ref<JqTrigger> kaisuoCompleteCb_;
};

}  // namespace cases
