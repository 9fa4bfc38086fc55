#pragma once
#include "engine/sound/SoundClip.h"

class Graphic;

// What a picture sounds like under a finger: the content builder notes it as its label. Empty when that isn't said; figures pop.
SoundClip MaterialSound(const Graphic& seen);
