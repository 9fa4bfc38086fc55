#include "sound/Voices.h"

#include <algorithm>
#include <array>
#include <numbers>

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

float Sine(double turns) {
    constexpr int SIZE = 4096;
    static const std::array<float, SIZE + 1> TABLE = [] {
        std::array<float, SIZE + 1> table;
        for (int i = 0; i <= SIZE; ++i) table[i] = float(std::sin(2 * std::numbers::pi * i / SIZE));
        return table;
    }();
    double place = (turns - std::floor(turns)) * SIZE;
    int index = int(place);
    float rest = float(place - index);
    return TABLE[index] + (TABLE[index + 1 > SIZE ? SIZE : index + 1] - TABLE[index]) * rest;
}

void Filter::Tune(float frequency, float resonance) {
    g = std::tan(std::numbers::pi_v<float> * std::clamp(frequency, 10.0f, RATE * 0.45f) / RATE);
    k = 1 / resonance;
    scale = 1 / (1 + g * (g + k));
}

void Filter::Step(float input) {
    high = (input - (g + k) * s1 - s2) * scale;
    band = g * high + s1;
    low = g * band + s2;
    s1 = g * high + band;
    s2 = g * band + low;
}

}
