#pragma once
#include <coroutine>
#include <memory>

#include "engine/base/Action.h"

class Node;

// A function that waits in the middle. Its first step runs at once when it is started on its host; it ends for good when
// the host is deactivated or destroyed, and may stop its own host while it runs.
//
//     Routine GameManager::Begin() {
//         co_await NextFrame();
//         co_await Seconds(0.5f);
//         GameStart();
//     }
//     Run(node, Begin());
//
// Awaits: NextFrame(), EndOfFrame() (the layout is finished), Seconds(s) of game time, RealSeconds(s),
// Until(condition) asked once a frame, another Routine.
class Routine {
public:
    struct promise_type;
    Routine(std::coroutine_handle<promise_type> handle) : handle_(handle) {}
    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept;
    ~Routine();

    bool IsDone() const;

private:
    friend class Routines;
    std::coroutine_handle<promise_type> handle_;
};

// A started routine: stop it, or ask whether it still runs.
class RoutineHandle {
public:
    bool IsRunning() const;
    void Stop();

private:
    friend class Routines;
    std::weak_ptr<struct RunningRoutine> running_;
};

RoutineHandle Run(Node* host, Routine routine);
void StopRoutines(Node* host);
