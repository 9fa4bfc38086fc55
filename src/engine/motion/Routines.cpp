/*
 * Resumes coroutines frame by frame. Run takes a routine up to its first wait, BeginWait notes in
 * its RunningRoutine what it waits for, and Step, called in two phases of a frame, resumes those
 * that IsDue finds ready. Routines that await each other form a chain through their outer handles,
 * and inner points at its deepest link, where the next step goes on. Stopping empties a slot of
 * running_, and Step clears out the empty slots when its loop is over.
 */
#include "engine/motion/Routines.h"

#include <stdexcept>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/scene/Node.h"

// ---- what the compiler calls ----

std::coroutine_handle<> Routine::await_suspend(Handle outer) {
    RunningRoutine* running = outer.promise().running;
    // A routine that stopped itself in this step must not enter another one: the no-op handle
    // gives control back to GoOn.
    if (running->stopped) return std::noop_coroutine();
    handle_.promise().outer = outer;
    handle_.promise().running = running;
    // The returned handle is resumed in place of the outer one, so the awaited routine starts at
    // once.
    return running->inner = handle_;
}

void Routine::await_resume() const {
    if (handle_ && handle_.promise().error) std::rethrow_exception(handle_.promise().error);
}

std::coroutine_handle<> Routine::promise_type::Return::await_suspend(Handle ended) noexcept {
    Handle outer = ended.promise().outer;
    RunningRoutine* running = ended.promise().running;
    // The outermost routine has nobody to go on with, so control returns to GoOn, which then finds
    // it done.
    if (!outer || running->stopped) return std::noop_coroutine();
    return running->inner = outer;
}

void Wait::await_suspend(Routine::Handle routine) { Session::Get<Routines>().BeginWait(*routine.promise().running, *this); }

// ---- what the game calls ----

bool RoutineHandle::IsRunning() const {
    auto running = running_.lock();
    return running && !running->stopped && !running->IsOrphan();
}

void RoutineHandle::Stop() {
    if (auto running = running_.lock()) Session::Get<Routines>().Stop(*running);
}

RoutineHandle Run(Node* host, Routine routine) { return Session::Get<Routines>().Run(host, std::move(routine)); }

RoutineHandle Run(Node* host, Callback<Routine> function) {
    Routine routine = function();
    return Session::Get<Routines>().Run(host, std::move(routine), std::move(function));
}

void StopRoutines(Node* host) { Session::Get<Routines>().StopOn(host); }

// ---- how they run ----

COMPONENT(RoutineHost)

void RoutineHost::Disabled() {
    if (auto* routines = Session::Peek<Routines>()) routines->StopOn(node);
}

bool RunningRoutine::IsOrphan() const {
    if (!host) return true;
    // Goes from the innermost routine outwards: one lost object anywhere in the chain ends the
    // whole of it.
    for (Routine::Handle at = inner; at; at = at.promise().outer)
        for (auto& needed : at.promise().needed)
            if (!needed) return true;
    return false;
}

Routines::Routines() {
    Session& session = Session::Current();
    session.Each(Phase::Routines, {this, &Routines::Step});
    session.Each(Phase::EndOfFrame, {this, [this] {
        endOfFrame_ = true;
        Step();
        endOfFrame_ = false;
    }});
}

RoutineHandle Routines::Run(Node* host, Routine routine, Callback<Routine> function) {
    if (!host) throw std::logic_error("A routine needs a host");
    RoutineHandle handle;
    if (routine.IsDone()) return handle;
    auto& promise = routine.handle_.promise();
    if (!host->IsActiveInTree()) {
        Log::Warning("A routine was not started: its host " + host->Path() + " is inactive");
        return handle;
    }
    if (const Object* owner = function.Owner()) promise.needed.emplace_back(owner);
    host->GetOrAdd<RoutineHost>();

    auto running = std::make_shared<RunningRoutine>();
    running->function = std::move(function);
    // Taken before the move below, which leaves routine without its handle.
    running->inner = routine.handle_;
    running->routine = std::move(routine);
    running->host = host;
    promise.running = running.get();
    // It is listed before its first step, so that Stop can already find it if that step ends it.
    running_.push_back(running);
    handle.running_ = running;
    GoOn(running);
    return handle;
}

// One step, until it waits again. It may stop itself: its memory goes when this returns.
void Routines::GoOn(const std::shared_ptr<RunningRoutine>& running) {
    auto keep = running;
    keep->inner.resume();
    if (!keep->routine.IsDone()) return;
    keep->stopped = true;
    // Raises the error that the outermost routine kept, if there is one, inside Guarded.
    Guarded("routine", [&] { keep->routine.await_resume(); });
}

void Routines::Stop(RunningRoutine& running) {
    running.stopped = true;
    // The slot is emptied, not erased, so the indices of a Step or StopOn that is under way stay
    // valid.
    for (size_t i = 0; i < running_.size(); ++i)
        if (running_[i].get() == &running) auto ending = std::move(running_[i]);
}

void Routines::StopOn(const Node* host) {
    for (size_t i = 0; i < running_.size(); ++i)
        if (auto running = running_[i]; running && running->host == host) Stop(*running);
}

void Routines::BeginWait(RunningRoutine& running, const Wait& wait) const {
    Clock& clock = Session::Get<Clock>();
    // The Wait lives in the suspended coroutine, so this pointer holds until the routine is
    // resumed.
    running.wait = &wait;
    running.since = clock.Frames();
    running.sinceItsEnd = endOfFrame_;
    // At a game time of 12, Seconds(0.5f) gives 12.5.
    running.until = (wait.what == Wait::For::realTime ? clock.RealTime() : clock.Time()) + wait.seconds;
}

bool Routines::IsDue(const RunningRoutine& running) const {
    Clock& clock = Session::Get<Clock>();
    // A wait can't end in the frame it began in, except for EndOfFrame() called before that
    // frame's end step.
    bool later = clock.Frames() > running.since;
    if (endOfFrame_) return running.wait->what == Wait::For::endOfFrame && (later || !running.sinceItsEnd);
    if (!later) return false;
    switch (running.wait->what) {
        case Wait::For::frame: return true;
        case Wait::For::endOfFrame: return false;
        case Wait::For::time: return clock.Time() > running.until - SAME_TIME;
        case Wait::For::realTime: return clock.RealTime() > running.until - SAME_TIME;
        case Wait::For::condition: return running.wait->condition();
    }
    return false;
}

void Routines::Step() {
    // The count is taken beforehand: routines started during this step are appended behind it and
    // wait for the next one.
    for (size_t i = 0, count = running_.size(); i < count; ++i) {
        auto running = running_[i];
        if (!running) continue;
        bool due = false;
        if (!running->IsOrphan() && !running->stopped && Guarded("routine", [&] { due = IsDue(*running); })) {
            if (due) GoOn(running);
            if (!running->stopped) continue;
        }
        // Reached by orphans, by routines that finished or were stopped, and by those for which
        // Guarded gave false.
        Stop(*running);
    }
    std::erase(running_, nullptr);
}
