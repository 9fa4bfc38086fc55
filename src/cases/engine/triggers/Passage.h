#pragma once
#include "engine/motion/Animator.h"

namespace cases {

// How a thing comes before the player's eyes or leaves them. docs/cases.md shows each.
enum class Motion {
    pop,
    fade,
    drop,
    rise,
    left,
    right,
    up,
    down,
    lid,
    flap,
    door,
    gate,
    turn,
    light,
    carry,
    shake,
    wait,
    wipe,
    dip,
    pour,
    strike
};
ENUM_NAMES(Motion, pop, fade, drop, rise, left, right, up, down, lid, flap, door, gate, turn, light, carry, shake, wait, wipe, dip, pour,
           strike)

// Moves the picture of a thing while it comes or leaves, and is gone when that is over, or when nobody sees it any more.
// To everybody else the thing is where it will be, or hidden already.
class Passage : public Animator {
public:
    static void Come(Node& thing, const std::vector<Motion>& how);         // right after it was shown
    static void Leave(const Node& thing, const std::vector<Motion>& how);  // right before it is hidden

    // What it looks like gives way softly to what comes in its place, and nobody waits for that. nullptr when it isn't seen.
    static Node* Dissolve(const Node& thing, float opacity = 1);
    static void HideSoftly(Node& thing);

    // How long what a drop causes there is unseen: until the item has arrived. 0 unless something was dropped just now.
    static float UnseenAfterDrop(const Node& thing);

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

// Of a drop: what comes and leaves in its scene while this lives is seen to do so once that which was dropped has gone on to its place.
class Consequences {
public:
    explicit Consequences(Consequences*& latest);  // as the scene knows it: one drop may end the errand of another
    ~Consequences();
    Consequences(const Consequences&) = delete;

    void AreSeenAtOnce();  // nothing goes there
    // The middle of that which comes or leaves nearest to a point, below that node.
    std::optional<Vec2> Nearest(Vec2 point, const Node& area) const;

private:
    friend class Passage;
    Consequences*& latest_;
    Consequences* before_;
    std::vector<Ref<Passage>> passages_;
};

}  // namespace cases
