#pragma once
#include <chrono>
#include <stdexcept>
#include <thread>

#include "engine/base/MainQueue.h"
#include "engine/base/Session.h"

// Waits for what another thread brings about, doing `meanwhile` between the looks. The limit only ends a test that would
// hang: no machine is so slow that it reaches it.
template <class Done, class Meanwhile>
bool Eventually(Done done, Meanwhile meanwhile) {
    auto limit = std::chrono::steady_clock::now() + std::chrono::minutes(2);
    while (!done()) {
        if (std::chrono::steady_clock::now() > limit) return false;
        meanwhile();
        std::this_thread::sleep_for(std::chrono::microseconds(100));
    }
    return true;
}

template <class Done>
bool Eventually(Done done) {
    return Eventually(done, [] {});
}

// Until the answer to every load and request is there for the next frame.
inline void AwaitAnswers() {
    if (!Eventually([] { return !Session::Get<MainQueue>().IsExpecting(); })) throw std::runtime_error("A load or a request never ends");
}
