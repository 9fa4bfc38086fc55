#pragma once
#include "engine/sound/SoundClip.h"

class Node;

namespace cases {

// What a thing sounds like under a finger, or when an item touches it: as the scene says of a tap on it, else like what it is
// made of, which the names of its picture and its node tell.
SoundClip TouchSound(const Node& thing);

}  // namespace cases
