#pragma once
#include "engine/sound/SoundClip.h"

class Node;

namespace cases {

// What a thing sounds like under a finger, or when an item touches it: as the scene says of a tap on it, else as its picture
// does, or the first one in it. Where nothing is drawn, it is what lies behind.
SoundClip TouchSound(const Node& thing);

}  // namespace cases
