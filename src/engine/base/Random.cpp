/*
 * Steps a 64-bit state that starts from the session's seed; integers, floats and points all derive
 * from Next.
 */
#include "engine/base/Random.h"

#include "engine/base/Session.h"

Random::Random() : state_(Session::Current().Options().seed) {}

// SplitMix64: every seed is a good one.
uint64_t Random::Next() {
    uint64_t z = (state_ += 0x9E3779B97F4A7C15);
    z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
    z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
    return z ^ (z >> 31);
}

int Random::Range(int low, int high) {
    if (low == high) return low;
    if (low > high) std::swap(low, high);
    uint64_t width = static_cast<uint64_t>(static_cast<int64_t>(high) - low);
    // Scales 32 random bits to the width: for Range(0, 10), a draw of 2^31 gives 5.
    return static_cast<int>(low + static_cast<int64_t>(((Next() >> 32) * width) >> 32));
}

// 24 bits fit a float exactly; the largest draw gives a factor of 1.
float Random::Range(float low, float high) { return Lerp(low, high, static_cast<float>(Next() >> 40) / static_cast<float>((1 << 24) - 1)); }

Vec2 Random::InUnitCircle() {
    // Redraws points in the square's corners, so the number of draws varies.
    while (true) {
        Vec2 point{Range(-1.0f, 1.0f), Range(-1.0f, 1.0f)};
        if (point.SqLength() <= 1) return point;
    }
}
