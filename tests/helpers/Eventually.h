#pragma once
#include <chrono>
#include <thread>

// Waits for what another thread brings about, doing `meanwhile` between the looks. The limit only ends a test that would
// hang: no machine is so slow that it reaches it.
template <class Done, class Meanwhile>
bool Eventually(Done done, Meanwhile meanwhile) {
    auto limit = std::chrono::steady_clock::now() + std::chrono::minutes(2);
    while (!done()) {
        if (std::chrono::steady_clock::now() > limit) return false;
        meanwhile();
        std::this_thread::sleep_for(std::chrono::microseconds(500));
    }
    return true;
}

template <class Done>
bool Eventually(Done done) {
    return Eventually(done, [] {});
}
