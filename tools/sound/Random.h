#pragma once

#include <cstdint>

namespace sound {

// The same small chance every time a score is played.
class Random {
public:
    explicit Random(std::uint32_t seed) : state(seed * 2654435761u + 88172645u) {}

    // From -1 to 1.
    float Next() {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return float(std::int32_t(state)) / 2147483648.0f;
    }

private:
    std::uint32_t state;
};

}  // namespace sound
