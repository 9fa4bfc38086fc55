#pragma once
#include "engine/motion/Animator.h"

namespace cases {

// How a thing comes before the player's eyes or leaves them. docs/cases.md shows each.
enum class Motion { pop, fade, drop, rise, left, right, up, down, lid, flap, door, gate, turn, light, carry, shake, wait };
ENUM_NAMES(Motion, pop, fade, drop, rise, left, right, up, down, lid, flap, door, gate, turn, light, carry, shake, wait)

// Moves the picture of a thing while it comes or leaves, and is gone when that is over, or when nobody sees it any more.
// To everybody else the thing is where it will be, or hidden already.
class Passage : public Animator {
public:
    static void Come(Node& thing, const std::vector<Motion>& how);         // right after it was shown
    static void Leave(const Node& thing, const std::vector<Motion>& how);  // right before it is hidden

    void Enabled() override;
    void Disabled() override;
    void Animate(float seconds) override;

    FIELDS(Passage)

private:
    static void SetOut(Node& node, const std::vector<Motion>& how, bool leaves, bool isFigure);
};

}  // namespace cases
