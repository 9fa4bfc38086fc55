#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/MainQueue.h"

// Threads for what would keep a frame waiting: reading and unpacking files. What has not begun when the run ends is dropped.
class Workers : public Object {
public:
    Workers();
    ~Workers() override;

    // What it captures must be safe to use on another thread. It catches its own errors.
    void Run(std::function<void()> work);

private:
    void Work();

    const MainQueue& queue_;  // expects news while there is work
    std::mutex lock_;
    std::condition_variable news_;
    std::deque<std::function<void()>> waiting_;
    bool ending_ = false;
    size_t idle_ = 0;
    std::vector<std::thread> threads_;
};
