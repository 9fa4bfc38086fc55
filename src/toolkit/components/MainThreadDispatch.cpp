/*
 * Carries work to the main thread through three locked queues: tasks that somebody waits for,
 * functions that nobody waits for, and conditions with something to run once they hold. The
 * session's Dispatcher owns the queues, publishes them in `current` for other threads, and works
 * them off from an update listener of CallProvider. Initialize must come first, because the thread
 * that creates the queues counts as the main one from then on.
 */
#include "toolkit/components/MainThreadDispatch.h"

#include <atomic>
#include <cmath>
#include <deque>
#include <thread>

#include "toolkit/components/CallProvider.h"

namespace toolkit {
namespace {

using Task = std::shared_ptr<SynchronousTask>;

struct SynchronousAwait {
    std::function<bool()> tester;
    Task awaiter;
};

InvalidOperationError NotInitialized() {
    return InvalidOperationError(
        "The main thread dispatcher has not been initialized. Make sure to call Initialize() at least once from the main thread before using the dispatcher.");
}

// What all threads put in and the main thread takes out.
class Workload {
public:
    std::deque<Task> SynchronousWorkload;
    std::deque<std::function<void()>> AsynchronousWorkload;
    std::deque<SynchronousAwait> SynchronousAwaits;

    // Tests `closed` under the lock that Close holds too: an item is either queued in time for
    // Close to see it or refused here, so no thread waits for a task that nobody will finish.
    template <class Item>
    void Put(std::deque<Item>& queue, Item item) {
        std::lock_guard guard(lock);
        if (closed) throw NotInitialized();
        queue.push_back(std::move(item));
    }
    // Lets go of the lock before the caller runs the item, so that work may itself put more in.
    template <class Item>
    std::optional<Item> Take(std::deque<Item>& queue) {
        std::lock_guard guard(lock);
        if (queue.empty()) return std::nullopt;
        std::optional<Item> first = std::move(queue.front());
        queue.pop_front();
        return first;
    }
    // Nobody will do what is left: whoever waits for it learns that.
    void Close() {
        std::lock_guard guard(lock);
        closed = true;
        auto end = std::make_exception_ptr(DisposedError("MainThreadDispatch", "The main thread has ended."));
        for (Task& task : SynchronousWorkload) task->RaiseException(end);
        for (SynchronousAwait& pending : SynchronousAwaits) pending.awaiter->RaiseException(end);
    }

    bool IsMainThread() const { return std::this_thread::get_id() == mainThread; }
    // On the main thread, at once.
    void RunInline(SynchronousTask& task) {
        // RunOnce keeps the work's exceptions in the task, so the flag is reset even when the work
        // fails.
        runsInline = true;
        task.RunOnce();
        runsInline = false;
    }
    // The thread is tested first: other threads must not read the flag, which no lock guards.
    bool RunsInline() const { return IsMainThread() && runsInline; }

private:
    const std::thread::id mainThread = std::this_thread::get_id();
    bool runsInline = false;  // known to the main thread only
    std::mutex lock;
    bool closed = false;
};

// That of the running session, which other threads can't ask for it.
std::atomic<std::shared_ptr<Workload>> current;

std::shared_ptr<Workload> Initialized() {
    // This copy keeps the queues alive for a thread still using them when the Dispatcher is
    // destroyed.
    std::shared_ptr<Workload> workload = current;
    return workload ? workload : throw NotInitialized();
}
std::shared_ptr<Workload> Enter() {
    std::shared_ptr<Workload> workload = Initialized();
    if (workload->RunsInline()) throw LockRecursionError("Work that the dispatcher runs at once can't call the dispatcher again.");
    return workload;
}

struct Budget {
    int milliseconds = 30;
};

// The main thread's side.
class Dispatcher : public Object {
public:
    Dispatcher() {
        current = workload;
        Session::Current().Each(Phase::Start, {this, &Dispatcher::Register});
        Register();
    }
    ~Dispatcher() override {
        // Unpublished first, so new callers fail at once; those that already hold the queues are
        // refused by Put after Close.
        current.store(nullptr);
        workload->Close();
    }

private:
    // With each new provider: the old one went with its scene.
    void Register() {
        // An empty reference means that there is no provider yet or the last one is gone. The
        // second test keeps Instance from throwing while the application quits.
        if (provider || !CallProvider::CanAccessInstance()) return;
        provider = &CallProvider::Instance();
        CallProvider::AddUpdateListener({this, &Dispatcher::OnUpdate});
    }

    void OnUpdate() {
        Stopwatch timer;
        timer.Restart();
        // Whole milliseconds count: with 30, work still begins at 30.9 but not at 31.0. Both loops
        // share one timer, so asynchronous calls get what the waited-for tasks leave.
        auto inTime = [&] { return std::floor(timer.Milliseconds()) <= Session::Get<Budget>().milliseconds; };
        while (inTime()) {
            auto task = workload->Take(workload->SynchronousWorkload);
            if (!task) break;
            (*task)->RunOnce();
        }
        while (inTime()) {
            auto action = workload->Take(workload->AsynchronousWorkload);
            if (!action) break;
            try {
                (*action)();
            } catch (const std::exception& error) {
                Log::Error(std::string("An asynchronous call on the main thread caused an exception:\n") + error.what());
            }
        }
        // Conditions are tested outside the time limit. Those not yet true are held here until the
        // loop is over; put back at once, they would be taken again and the loop wouldn't end.
        std::vector<SynchronousAwait> syncAwaitCache;
        while (auto pending = workload->Take(workload->SynchronousAwaits)) {
            try {
                if (pending->tester()) pending->awaiter->RunOnce();
                else syncAwaitCache.push_back(std::move(*pending));
            } catch (...) {
                pending->awaiter->RaiseException(std::current_exception());
            }
        }
        for (SynchronousAwait& pending : syncAwaitCache) workload->Put(workload->SynchronousAwaits, std::move(pending));
    }

    const std::shared_ptr<Workload> workload = std::make_shared<Workload>();
    Ref<CallProvider> provider;
};

}  // namespace

void MainThreadDispatch::Initialize() {
    std::shared_ptr<Workload> workload = current;
    if (workload && !workload->IsMainThread())
        throw InvalidOperationError(
            "The main thread dispatch has already been initialized from another thread, are you sure you only call initialize from the main thread?");
    Session::Get<Dispatcher>();
}

bool MainThreadDispatch::CheckAccess() { return Initialized()->IsMainThread(); }

int MainThreadDispatch::MaxWorkTimeMs() { return Session::Get<Budget>().milliseconds; }

void MainThreadDispatch::SetMaxWorkTimeMs(int value) {
    if (value < 1) throw OutOfRangeError("value", "The max work time must be larger than zero.");
    Session::Get<Budget>().milliseconds = value;
}

void MainThreadDispatch::Post(std::function<void()> action) {
    std::shared_ptr<Workload> workload = Enter();
    workload->Put(workload->AsynchronousWorkload, std::move(action));
}

void MainThreadDispatch::Submit(const std::shared_ptr<SynchronousTask>& task, std::optional<Duration> timeout) {
    try {
        std::shared_ptr<Workload> workload = Enter();
        if (workload->IsMainThread()) return workload->RunInline(*task);
        // Set before the task is queued, because SetDeadline takes no lock.
        if (timeout) task->SetDeadline(std::chrono::steady_clock::now() + *timeout);
        workload->Put(workload->SynchronousWorkload, task);
    } catch (const Error&) {
        // The dispatcher's own errors go into the task, so they show up when the future is asked.
        task->RaiseException(std::current_exception());
    }
}

void MainThreadDispatch::Await(std::function<bool()> tester, std::function<void()> awaiter) {
    std::shared_ptr<Workload> workload = Enter();
    auto task = std::make_shared<SynchronousFunction<void>>(std::move(awaiter));
    if (workload->IsMainThread()) workload->RunInline(*task);
    else workload->Put(workload->SynchronousAwaits, {std::move(tester), task});
    // On the main thread the task has already run, so this returns at once or raises the awaiter's
    // error. Other threads block here, and also get what the tester threw.
    task->Wait();
}

}  // namespace toolkit
