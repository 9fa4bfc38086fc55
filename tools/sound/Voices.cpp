/*
 * Gathers the families of instruments into one map at the first call and returns that same map
 * from then on.
 */
#include "sound/Voices.h"

namespace sound {

const VoiceMap& Voices() {
    static const VoiceMap VOICES = [] {
        VoiceMap voices;
        AddStruckVoices(voices);
        AddPluckedVoices(voices);
        AddSustainedVoices(voices);
        AddDrums(voices);
        AddRawVoices(voices);
        return voices;
    }();
    return VOICES;
}

}  // namespace sound
