#pragma once
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/scene/Node.h"

namespace cases {

class JqTrigger;

// The three hats of "The Trick That Worked", which swap places six times. A hat's number is its place; its children
// "maozi_up" and "maozi_down" show it open and tipped over. Which hat is the right one only the scene knows.
class HatShuffle : public Object {
public:
    void Init(std::vector<Ref<JqTrigger>> hats);
    void Begin(Node* rabbit, Node* hat);  // it dives in, the hat tips over, and they shuffle
    void Lift(Node* hat);                 // and shuffle again

private:
    void TipOverAndShuffle(Sequence& sequence, Node* hat);
    void ChangeMaozi();
    std::vector<int> T5GetRandomIndexs() const;
    void UpdateMaoziData();

    std::vector<Ref<JqTrigger>> maoziList_;  // by their places
    std::vector<int> preChangeIndexs_;
    int changeCount_ = 0;
    Tween running_;
};

}  // namespace cases
