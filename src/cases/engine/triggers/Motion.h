#pragma once
#include "engine/base/Fields.h"
#include "engine/base/Math.h"

class Node;
struct Clip;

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

// What a motion goes by, from the thing's pivot, in the units in which its place is written.
struct Measures {
    Rect body;  // all that it shows
    Rect view;  // what the player sees of the room or close-up
    bool walks;
};
Measures MeasuresOf(const Node& thing, bool isFigure);

// What each looks like.
Clip ClipOf(Motion motion, bool leaves, const Measures& measures);
// What else the picture of a thing does.
Clip HomeClip(Vec2 away, float seconds);  // from so far away, more and more slowly
Clip WaitClip(float seconds, bool leaves);
Clip VanishClip();  // once an item has done its work

}  // namespace cases
