#pragma once
#include <chrono>
#include <condition_variable>
#include <exception>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>

namespace toolkit {

enum class SynchronousTaskState {
    Waiting,   // to be run
    Finished,  // run, or failed
    Idle,      // its time was up before anybody ran it: nobody will
};

// Work that one thread does and another waits for. Whoever looks first when its time is up, of the two, gives it up.
class SynchronousTask {
public:
    using Time = std::chrono::steady_clock::time_point;

    virtual ~SynchronousTask() = default;

    // Before anybody else knows of it.
    void SetDeadline(Time time) { deadline = time; }
    // Runs it on this thread, unless its time is up.
    void RunOnce();
    void RaiseException(std::exception_ptr error) { Finish(error); }

    SynchronousTaskState State();
    // Until it is finished or given up; then raises what went wrong.
    void Wait();

protected:
    virtual void Run() = 0;

private:
    void Finish(std::exception_ptr error);
    void GiveUpIfLate();

    std::mutex lock;
    std::condition_variable changed;
    SynchronousTaskState state = SynchronousTaskState::Waiting;
    std::optional<Time> deadline;  // none any more once it runs
    std::exception_ptr exception;
};

template <class T>
class SynchronousFunction final : public SynchronousTask {
public:
    explicit SynchronousFunction(std::function<T()> function) : function(std::move(function)) {}
    T& Result() { return *result; }

private:
    void Run() override { result = function(); }
    std::function<T()> function;
    std::optional<T> result;
};
template <>
class SynchronousFunction<void> final : public SynchronousTask {
public:
    explicit SynchronousFunction(std::function<void()> function) : function(std::move(function)) {}
    void Result() {}

private:
    void Run() override { function(); }
    std::function<void()> function;
};

// What becomes of such work.
template <class T>
class Future {
public:
    explicit Future(std::shared_ptr<SynchronousFunction<T>> task) : task_(std::move(task)) {}

    bool IsCompleted() const { return task_->State() != SynchronousTaskState::Waiting; }
    // Waits for the result; raises the error that the work raised, or a timeout error.
    T Get() const {
        task_->Wait();
        return task_->Result();
    }

private:
    std::shared_ptr<SynchronousFunction<T>> task_;
};

}  // namespace toolkit
