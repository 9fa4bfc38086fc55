#pragma once
#include <cstdlib>

// How many times longer than usual a test of endurance runs: SOAK=300 garden_tests ...
inline int Soak() {
    const char* times = std::getenv("SOAK");
    return times ? std::atoi(times) : 1;
}
