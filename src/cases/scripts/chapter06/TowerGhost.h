#pragma once
#include <vector>

#include "engine/scene/Node.h"

namespace cases {

class JqTrigger;

// The White Lady of the bell tower. She chases the detective; or she waltzes from her cage to one corner after another and
// rests in it between.
class TowerGhost {
public:
    // `looks`: at large, and the two in the cage. The number of `caged` is 1 while she rests.
    void Init(const std::vector<Node*>& looks, JqTrigger* caged);

    void Start();  // from the cage, towards the first corner
    void Patrol(float seconds);
    void Chase(Vec2 prey);  // a frame's step
    void Rest(float seconds);
    void Hide() { ghostC_->SetActive(false); }

private:
    void Leave(size_t corner);
    void SetLeg(Vec2 from, Vec2 to);
    void SetCaged(bool caged);
    void Face(bool left);

    Ref<Node> ghostC_, ghostInCage_, ghostT_;
    Ref<JqTrigger> t6_;
    size_t ghostPathIndex_ = 0;
    bool returning_ = false, isGhostStaying_ = false;
    float ghostPathTimer_ = 0, ghostStayTimer_ = 0;
    Vec2 legStart_, ghostPathOffset_;  // the latter in a second
};

}  // namespace cases
