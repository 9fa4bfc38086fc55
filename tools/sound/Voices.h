#pragma once

#include <functional>
#include <map>
#include <string>

#include "sound/Random.h"
#include "sound/Score.h"
#include "sound/Stereo.h"

namespace sound {

// An instrument: how one note of it sounds, and what a player would have switched on.
struct Voice {
    std::function<Channel(const Note&, Random&)> play;
    float reverb = 0.2f;  // share of the sound that goes into the room
    float chorus = 0;     // 0 to 1: width
    float tremolo = 0;    // 0 to 1: slow swaying between left and right
    std::string drums;    // the letters of its drums; empty when it plays pitches
};

using VoiceMap = std::map<std::string, Voice, std::less<>>;

const VoiceMap& Voices();

// The families that make it up, one file each.
void AddStruckVoices(VoiceMap& voices);     // vibraphone, marimba, bells, piano
void AddPluckedVoices(VoiceMap& voices);    // harp, guitar, bass
void AddSustainedVoices(VoiceMap& voices);  // strings, winds, pads, organs
void AddDrums(VoiceMap& voices);
void AddRawVoices(VoiceMap& voices);  // noise and tones, to build effects from

}  // namespace sound
