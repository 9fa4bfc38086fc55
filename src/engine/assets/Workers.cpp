/*
 * Runs queued jobs on a few threads, started only as work outgrows the idle ones; lock_ guards the
 * queue and the counters, but is free while a job runs.
 */
#include "engine/assets/Workers.h"

#include <algorithm>

#include "engine/base/Session.h"

Workers::Workers() : queue_(Session::Get<MainQueue>()) {}

Workers::~Workers() {
    {
        std::lock_guard guard(lock_);
        ending_ = true;
        waiting_.clear();
    }
    news_.notify_all();
    for (std::thread& thread : threads_) thread.join();
}

void Workers::Run(std::function<void()> work) {
    {
        std::lock_guard guard(lock_);
        waiting_.push_back([work = std::move(work), promise = queue_.Expect()] { work(); });
        // One to four threads: 8 cores give 4, an unknown count (0) gives 1.
        size_t most = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
        if (waiting_.size() > idle_ && threads_.size() < most) threads_.emplace_back([this] { Work(); });
    }
    news_.notify_one();
}

void Workers::Work() {
    std::unique_lock guard(lock_);
    while (true) {
        ++idle_;
        news_.wait(guard, [this] { return ending_ || !waiting_.empty(); });
        --idle_;
        if (ending_) return;
        auto work = std::move(waiting_.front());
        waiting_.pop_front();
        guard.unlock();
        work();
        // Drops the captures, the promise among them, before the thread takes the lock and perhaps
        // waits for long.
        work = nullptr;
        guard.lock();
    }
}
