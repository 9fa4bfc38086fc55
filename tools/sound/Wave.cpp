/*
 * Fills a table with one turn of a sine and works out a filter's coefficients.
 */
#include "sound/Wave.h"

#include <algorithm>
#include <numbers>

namespace sound {

const std::array<float, 4097> SINE = [] {
    std::array<float, 4097> table;
    for (int i = 0; i <= 4096; ++i) table[std::size_t(i)] = float(std::sin(2 * std::numbers::pi * i / 4096));
    return table;
}();

void Filter::Tune(float frequency, float resonance) {
    // tan() runs off to infinity at half the sample rate, so the frequency stops at 0.45 of the
    // rate, 19845 Hz.
    g = std::tan(std::numbers::pi_v<float> * std::clamp(frequency, 10.0f, RATE * 0.45f) / RATE);
    k = 1 / resonance;
    scale = 1 / (1 + g * (g + k));
}

}  // namespace sound
