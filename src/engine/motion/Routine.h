#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <vector>

#include "engine/base/Action.h"

class Node;
struct RunningRoutine;

// A function that waits in the middle. Its first step runs at once when it is started on its host; it ends for good when
// the host is deactivated or destroyed, and may stop or destroy its own host while it runs. An error ends it, and is
// logged.
//
//     Routine GameManager::Begin() {
//         co_await NextFrame();
//         co_await Seconds(0.5f);
//         GameStart();
//     }
//     Run(node, Begin());
//     Run(node, {this, [this]() -> Routine { ... }});     // a lambda that captures must be given like this, uncalled
//
// Awaits: NextFrame(), EndOfFrame() (the layout is finished), Seconds(s) of game time, RealSeconds(s),
// Until(condition) asked once a frame, Until(load) or another started routine, and any Routine as a part of this one.
//
// It also ends with every object that it was given by pointer or reference, its own `this` included; give it a Ref for
// one that it can do without.
class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine() = default;
    explicit Routine(Handle handle) : handle_(handle) {}
    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle_, other.handle_);
        return *this;
    }
    ~Routine() {
        if (handle_) handle_.destroy();
    }

    bool IsDone() const { return !handle_ || handle_.done(); }

    // Awaited by another routine: runs at once, inside it. Its errors are raised there.
    bool await_ready() const { return IsDone(); }
    std::coroutine_handle<> await_suspend(Handle outer);
    void await_resume() const;

private:
    friend class Routines;
    Handle handle_;
};

// A started routine: stop it, or ask whether it still runs.
class RoutineHandle {
public:
    bool IsRunning() const;
    bool IsDone() const { return !IsRunning(); }
    void Stop();

private:
    friend class Routines;
    std::weak_ptr<RunningRoutine> running_;
};

RoutineHandle Run(Node* host, Routine routine);
RoutineHandle Run(Node* host, Callback<Routine> function);
void StopRoutines(Node* host);

// What a routine waits for.
struct Wait {
    enum class For : uint8_t { frame, endOfFrame, time, realTime, condition } what = For::frame;
    float seconds = 0;
    std::function<bool()> condition;

    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle routine);
    void await_resume() const {}
};
inline Wait NextFrame() { return {}; }
inline Wait EndOfFrame() { return {Wait::For::endOfFrame}; }
inline Wait Seconds(float seconds) { return {Wait::For::time, seconds}; }
inline Wait RealSeconds(float seconds) { return {Wait::For::realTime, seconds}; }
inline Wait Until(std::function<bool()> condition) { return {Wait::For::condition, 0, std::move(condition)}; }
template <class T>
    requires requires(const T& awaited) {
        { awaited.IsDone() } -> std::convertible_to<bool>;
    }
Wait Until(T awaited) {
    return Until([awaited] { return awaited.IsDone(); });
}

// What the compiler keeps with each routine.
struct Routine::promise_type {
    RunningRoutine* running = nullptr;  // the started routine that this is a part of
    Handle outer;                       // the one that awaits this
    std::exception_ptr error;
    std::vector<Ref<const Object>> needed;  // what it can't run without

    promise_type() = default;
    template <class... Args>
    explicit promise_type(Args&... args) {
        (Need(args), ...);
    }

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() { return {}; }
    // Goes on with the routine that awaited this one.
    struct Return {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ended) noexcept;
        void await_resume() noexcept {}
    };
    Return final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

private:
    template <class T>
    void Need(T& arg) {
        if constexpr (std::is_convertible_v<T*, const Object*>) needed.emplace_back(&arg);
        else if constexpr (std::is_convertible_v<T, const Object*>) {
            if (arg) needed.emplace_back(arg);
        }
    }
};

// What a routine is given must outlast the call that starts it. A temporary wouldn't: take it by value. (The first
// argument may be the object that a const member function belongs to.)
template <class First, class... Others>
struct std::coroutine_traits<Routine, First, Others...> {
    template <class T>
    static constexpr bool MAY_BE_TEMPORARY =
        std::is_rvalue_reference_v<T> || (std::is_lvalue_reference_v<T> && std::is_const_v<std::remove_reference_t<T>>);
    static_assert(!(MAY_BE_TEMPORARY<Others> || ...), "A routine takes its arguments by value");
    using promise_type = Routine::promise_type;
};
