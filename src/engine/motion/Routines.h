#pragma once
#include "engine/motion/Routine.h"
#include "engine/scene/Component.h"

// A routine on its host, with everything it awaits.
struct RunningRoutine {
    Callback<Routine> function;  // holds what a lambda has captured
    Routine routine;
    Ref<Node> host;
    Routine::Handle inner;  // the innermost one: it goes on when the wait is over
    const Wait* wait = nullptr;
    double until = 0;
    int64_t since = 0;  // the frame in which the wait began
    bool sinceItsEnd = false;
    bool stopped = false;

    bool IsOrphan() const;
};

// Lets all routines go on when what they wait for has come.
class Routines : public Object {
public:
    Routines();
    RoutineHandle Run(Node* host, Routine routine, Callback<Routine> function = nullptr);
    void Stop(RunningRoutine& running);
    void StopOn(const Node* host);
    void BeginWait(RunningRoutine& running, const Wait& wait) const;

private:
    void Step();
    bool IsDue(const RunningRoutine& running) const;
    static void GoOn(const std::shared_ptr<RunningRoutine>& running);

    std::vector<std::shared_ptr<RunningRoutine>> running_;
    bool endOfFrame_ = false;  // that is what is being stepped now
};

// Sits on a node that hosts routines, and ends them when the node goes to sleep.
class RoutineHost : public Component {
public:
    void Disabled() override;
    FIELDS(RoutineHost)
};
