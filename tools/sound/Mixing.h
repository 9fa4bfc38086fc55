#pragma once

#include "sound/Stereo.h"

namespace sound {

// The desk between the instruments and the listener. `loop`: the end of the sound runs on into its start,
// so everything that rings, sways or follows the loudness must come round to where it began.

// Swaying between left and right; `amount` from 0 to 1.
void Tremolo(Stereo& sound, float amount);

// A second and third player, each a little late and a little off; `amount` from 0 to 1.
void Chorus(Stereo& sound, float amount, bool loop);

// Only the answer of a room that takes `seconds` to fall silent.
Stereo Reverb(const Stereo& sound, float seconds, bool loop);

// The waver, warmth and soft top of an old tape; `amount` from 0 to 1.
void Tape(Stereo& sound, float amount, bool loop);

// Takes away what is too deep for any speaker of a phone, and brings out breath, strings and brushes.
void Clear(Stereo& sound, bool loop);

// Brings loud and soft passages a little closer together.
void Compress(Stereo& sound, bool loop);

// No sample goes beyond `ceiling`.
void Limit(Stereo& sound, float ceiling, bool loop);

}  // namespace sound
