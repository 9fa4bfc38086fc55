/*
 * Holds a sound as two channels of float samples at one fixed rate, with small helpers to measure
 * and scale it.
 */
#pragma once

#include <cmath>
#include <cstddef>
#include <vector>

namespace sound {

constexpr int RATE = 44100;  // samples a second, everywhere

using Channel = std::vector<float>;

struct Stereo {
    Channel left, right;

    explicit Stereo(std::size_t length = 0) : left(length), right(length) {}
    // Looks at the left channel only, so both must stay equally long.
    std::size_t Length() const { return left.size(); }
    double Seconds() const { return double(Length()) / RATE; }
};

// Twenty decibels are a factor of ten: -20 gives 0.1.
inline float FromDecibels(float decibels) { return std::pow(10.0f, decibels / 20); }

inline void Scale(Stereo& sound, float factor) {
    for (Channel* channel : {&sound.left, &sound.right})
        for (float& sample : *channel) sample *= factor;
}

}  // namespace sound
