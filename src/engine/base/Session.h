#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Action.h"

// The steps of one frame, in the order in which they run.
enum class Phase {
    Background,  // finished loads, answers, posted tasks
    Input,
    Start,  // components that were made since the last frame
    Frame,
    Routines,
    Tweens,
    Animations,  // clips, then skeletons
    Colliders,
    Late,
    LateStart,  // components that this frame made
    Layout,
    EndOfFrame,  // routines that wait for the finished layout
    Free,        // memory of what was destroyed
    Count
};

// What a run is started with.
struct SessionOptions {
    std::string contentFolder;  // what the content builder wrote; empty: only what tests hand in
    std::string saveFile;       // empty: kept in memory only
    std::string settingsFile;   // the outside world's answers: servers, online parameters; empty: defaults
    uint64_t seed = 1;          // of the random source
    bool testClock = false;     // time passes only by Step, and starts at 2026-01-01 12:00:00
    double uptime = 0;          // test clock: seconds for which the device has run already
    bool silent = false;        // no sound device
};

// One run of the game, from start to exit. It owns everything that lives that long: services of the engine and
// managers of the game, each made when it is first asked for and ended in reverse order.
//
//     Session::Get<Clock>().Now()
//
// Nothing else in the program is static and changeable, so a test can play, quit, and start again on the same save.
class Session {
public:
    explicit Session(SessionOptions options = {});
    ~Session();
    Session(const Session&) = delete;
    Session& operator=(const Session&) = delete;

    static Session& Current();
    static bool IsRunning();

    // The one T of this run.
    template <class T>
    static T& Get() {
        Session& session = Current();
        size_t slot = SlotOf<T>();
        if (T* there = static_cast<T*>(session.Find(slot))) return *there;
        return *static_cast<T*>(session.Keep(slot, std::make_shared<T>()));
    }
    // The same, or nullptr when nobody asked for it yet.
    template <class T>
    static T* Peek() {
        return IsRunning() ? static_cast<T*>(Current().Find(SlotOf<T>())) : nullptr;
    }
    // Lets go of it: the next Get makes a fresh one. Its memory goes at the end of the frame, so it may drop itself.
    template <class T>
    static void Drop() {
        Current().LetGo(SlotOf<T>());
    }

    const SessionOptions& Options() const { return options_; }

    // Calls the action in that phase of every frame, in the order in which they were added.
    void Each(Phase phase, Action<> action);

    // One frame of 1/60 s of game time, without drawing.
    void Step();

private:
    static size_t NewSlot();
    template <class T>
    static size_t SlotOf() {
        static const size_t slot = NewSlot();
        return slot;
    }
    struct Service {
        std::shared_ptr<void> owner;
        void* place = nullptr;  // outlives the owner while it ends: what it destroys may call back into it
    };
    void* Find(size_t slot) const { return slot < services_.size() ? services_[slot].place : nullptr; }
    void* Keep(size_t slot, std::shared_ptr<void> service);
    void End(size_t slot);
    void LetGo(size_t slot);

    SessionOptions options_;
    std::vector<Service> services_;
    std::vector<size_t> order_;  // in which the services were made
    std::vector<std::shared_ptr<void>> dropped_;
    std::vector<Action<>> phases_[static_cast<int>(Phase::Count)];
};
