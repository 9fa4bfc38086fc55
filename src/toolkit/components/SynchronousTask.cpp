/*
 * Hands the outcome of one piece of work from the thread that runs it to the thread that waits.
 * The state leaves Waiting only once, under the lock, so the first outcome stands and later ones
 * are ignored.
 */
#include "toolkit/components/SynchronousTask.h"

#include "toolkit/core/Errors.h"

namespace toolkit {

void SynchronousTask::RunOnce() {
    {
        std::lock_guard guard(lock);
        GiveUpIfLate();
        if (state != SynchronousTaskState::Waiting) return;
        // From here on a waiter can't give the work up, however long it runs.
        deadline.reset();
    }
    try {
        Run();
        Finish(nullptr);
    } catch (...) {
        Finish(std::current_exception());
    }
}

void SynchronousTask::Finish(std::exception_ptr error) {
    std::lock_guard guard(lock);
    if (state != SynchronousTaskState::Waiting) return;
    state = SynchronousTaskState::Finished;
    exception = std::move(error);
    changed.notify_all();
}

void SynchronousTask::GiveUpIfLate() {
    if (state != SynchronousTaskState::Waiting || !deadline || std::chrono::steady_clock::now() < *deadline) return;
    state = SynchronousTaskState::Idle;
    exception = std::make_exception_ptr(TimeoutError("The main thread didn't get to it in time."));
    changed.notify_all();
}

SynchronousTaskState SynchronousTask::State() {
    std::lock_guard guard(lock);
    GiveUpIfLate();
    return state;
}

void SynchronousTask::Wait() {
    std::unique_lock guard(lock);
    while (GiveUpIfLate(), state == SynchronousTaskState::Waiting) {
        // Copied, since RunOnce may reset the deadline during the wait; a waiter woken at the old
        // time then waits on.
        if (std::optional<Time> until = deadline) changed.wait_until(guard, *until);
        else changed.wait(guard);
    }
    if (exception) std::rethrow_exception(exception);
}

}  // namespace toolkit
