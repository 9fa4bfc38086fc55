#pragma once

#include <array>
#include <cmath>
#include <cstdint>

#include "sound/Stereo.h"

namespace sound {

inline float Frequency(float pitch) { return 440 * std::exp2((pitch - 69) / 12); }
inline float PitchOf(float frequency) { return 69 + 12 * std::log2(frequency / 440); }

// From 0 to 1 while `part` does, without a corner: a sound that begins with one clicks.
inline float Rise(float part) { return part < 1 ? part * part * (3 - 2 * part) : 1; }

extern const std::array<float, 4097> SINE;

// A sine wave, `turns` full circles in.
inline float Sine(double turns) {
    double place = turns * 4096;
    std::int64_t whole = std::int64_t(place) - (place < 0);
    std::size_t index = std::size_t(whole & 4095);
    return SINE[index] + (SINE[index + 1] - SINE[index]) * float(place - double(whole));
}

// Low-pass, band-pass and high-pass in one; its frequency may move while it works.
class Filter {
public:
    void Tune(float frequency, float resonance);

    void Step(float input) {
        high = (input - (g + k) * s1 - s2) * scale;
        band = g * high + s1;
        low = g * band + s2;
        s1 = g * high + band;
        s2 = g * band + low;
    }

    float low = 0, band = 0, high = 0;

private:
    float g = 0, k = 1, scale = 1, s1 = 0, s2 = 0;
};

}  // namespace sound
