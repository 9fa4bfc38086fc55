#pragma once

#include "sound/Stereo.h"

namespace sound {

// What an ear would say about a sound. Loudness is in LUFS, as broadcasters measure it.
struct Loudness {
    float whole = -70;    // the sound as a whole, its pauses left out
    float loudest = -70;  // its loudest 0.2 seconds: short clicks seem softer than they are
    float peak = 0;       // the highest sample
};

Loudness Measure(const Stereo& sound);

// How loud the whole is from a phone's speaker, which has no deep notes.
float LoudnessOnPhone(const Stereo& sound);

// How much the step from the last sample to the first stands out from the steps around it.
// A click has far more than 1; the encoder alone leaves up to 2.
float SeamJump(const Stereo& loop);

}  // namespace sound
