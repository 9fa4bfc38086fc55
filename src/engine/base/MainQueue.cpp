/*
 * Gathers tasks under a lock and runs them in each frame's background phase.
 */
#include "engine/base/MainQueue.h"

#include "engine/base/Log.h"
#include "engine/base/Session.h"

MainQueue::MainQueue() { Session::Current().Each(Phase::Background, {this, &MainQueue::Drain}); }

void MainQueue::Post(std::function<void()> task) {
    std::lock_guard hold(lock_);
    waiting_.push_back(std::move(task));
}

void MainQueue::Drain() {
    // Swapped out, so tasks run unlocked and may post again, for the next drain.
    std::vector<std::function<void()>> due;
    {
        std::lock_guard hold(lock_);
        due.swap(waiting_);
    }
    for (auto& task : due) Guarded("posted task", task);
}
