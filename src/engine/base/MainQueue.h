#pragma once
#include <functional>
#include <mutex>
#include <vector>

#include "engine/base/Action.h"

// Brings work of other threads to the main thread: run once a frame, in the order in which it was posted.
class MainQueue : public Object {
public:
    MainQueue();

    // From any thread. What it captures must be safe to hold there.
    void Post(std::function<void()> task);

private:
    void Drain();

    std::mutex lock_;
    std::vector<std::function<void()>> waiting_;
};
