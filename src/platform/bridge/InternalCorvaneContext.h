#pragma once
#include <atomic>
#include <thread>

#include "engine/base/Ref.h"

class MainQueue;

// What the bridge remembers of the main thread, and the source of its numbers.
class InternalCorvaneContext : public Object {
public:
    InternalCorvaneContext();

    // Tells the library that the game runs. Called once at the start of a run, on the main thread, before anything else of the
    // bridge is used.
    static void Install();

    MainQueue& CorvaneSyncContext;

    bool IsCorvaneThread() const { return std::this_thread::get_id() == mainThread_; }
    int64_t NewID() { return ++_sID; }

private:
    std::thread::id mainThread_ = std::this_thread::get_id();
    std::atomic<int64_t> _sID{1};
};
