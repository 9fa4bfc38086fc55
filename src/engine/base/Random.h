#pragma once
#include <cstdint>

#include "engine/base/Math.h"

// The only source of chance: the same seed gives the same run.
class Random {
public:
    Random();
    void Seed(uint64_t seed) { state_ = seed; }

    uint64_t Next();
    // From low up to (not including) high; equal bounds give low.
    int Range(int low, int high);
    // Both bounds can come.
    float Range(float low, float high);
    float Unit() { return Range(0.0f, 1.0f); }
    Vec2 InUnitCircle();

private:
    uint64_t state_;
};
