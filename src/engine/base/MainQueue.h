#pragma once
#include <functional>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/base/Action.h"

// Brings work of other threads to the main thread: run once a frame, in the order in which it was posted.
class MainQueue : public Object {
public:
    MainQueue();

    // From any thread. What it captures must be safe to hold there.
    void Post(std::function<void()> task);

    // Somebody else works on something that will be posted: a load, a request. Keep the promise until it is, or until it is
    // clear that it won't be. Play scripts let no frame pass meanwhile, so that every run is the same.
    using Promise = std::shared_ptr<const void>;
    Promise Expect() const { return promise_; }
    bool IsExpecting() const { return promise_.use_count() > 1; }

private:
    void Drain();

    std::mutex lock_;
    std::vector<std::function<void()>> waiting_;
    Promise promise_ = std::make_shared<int>();
};
