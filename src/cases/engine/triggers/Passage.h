#pragma once
#include "cases/engine/triggers/Motion.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"

namespace cases {

// Moves the picture of a thing while it comes or leaves, and is gone when that is over, or when nobody sees it any more.
// To everybody else the thing is where it will be, or hidden already.
class Passage : public Animator {
public:
    static void Come(Node& thing, const std::vector<Motion>& how);         // right after it was shown
    static void Leave(const Node& thing, const std::vector<Motion>& how);  // right before it is hidden

    // What it looks like gives way softly to what comes in its place, and nobody waits for that. nullptr when it isn't seen.
    static Node* Dissolve(const Node& thing, float opacity = 1);
    static void HideSoftly(Node& thing);

    // Until what a drop causes there is seen. Doesn't run unless something was dropped just now.
    static Tween WaitForDrop(const Node& thing);

    static void SpringBack(Node& thing, Vec2 away);  // to where it is, from so far away
    // What was dropped goes on to that place, does its work there, and is gone.
    static void GoOn(Node& dropped, Vec2 place, const std::vector<Motion>& deed);

    void Enabled() override;
    void Disabled() override;
    void Animate(float seconds) override;

    FIELDS(Passage)

private:
    friend class Consequences;
    void Add(Clip part);
    void GoesOn();
    static void SetOut(Node& node, const std::vector<Motion>& how, bool leaves, bool isFigure);
};

}  // namespace cases
