/*
 * Holds the one running session, its services by slot and the actions of each phase. Keep notes
 * the order of making, and the destructor ends services from the back. Step advances the clock,
 * runs the phases and then frees what was dropped.
 */
#include "engine/base/Session.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"

namespace {
Session* current = nullptr;  // the one pointer that leads to everything else
// Indexed by Phase, so both must keep the same order.
constexpr const char* PHASE_NAMES[] = {"background", "input", "start",      "frame",  "routines",     "tweens", "animations",
                                       "colliders",  "late",  "late start", "layout", "end of frame", "free"};
}  // namespace

Session::Session(SessionOptions options) : options_(std::move(options)) {
    if (current) throw std::logic_error("A session is running already");
    current = this;
}

Session::~Session() {
    // Dropped services end first, while the others can still be reached.
    dropped_.clear();
    while (!order_.empty()) End(order_.back());
    current = nullptr;
}

Session& Session::Current() {
    if (!current) throw std::logic_error("No session is running");
    return *current;
}

bool Session::IsRunning() { return current != nullptr; }

size_t Session::NewSlot() {
    static std::atomic<size_t> next{0};  // numbers types, not what a run does
    return next++;
}

void* Session::Keep(size_t slot, std::shared_ptr<void> service) {
    if (slot >= services_.size()) services_.resize(slot + 1);
    // A service first asked for in another's constructor is kept before it, and so ends after it.
    order_.push_back(slot);
    void* place = service.get();
    services_[slot] = {std::move(service), place};
    return place;
}

void Session::End(size_t slot) {
    if (!Find(slot)) return;
    // Moved out because the destructor may make another service, and that may resize services_.
    auto owner = std::move(services_[slot].owner);
    owner.reset();
    services_[slot].place = nullptr;
    // Removed by value: services made during the destructor now stand behind this slot.
    std::erase(order_, slot);
}

void Session::LetGo(size_t slot) {
    if (!Find(slot)) return;
    dropped_.push_back(std::move(services_[slot].owner));
    services_[slot].place = nullptr;
    std::erase(order_, slot);
}

void Session::Each(Phase phase, Action<> action) { phases_[static_cast<int>(phase)].push_back(std::move(action)); }

void Session::Step() {
    Get<Clock>().Advance();
    for (int phase = 0; phase < static_cast<int>(Phase::Count); ++phase) {
        auto& actions = phases_[phase];
        for (size_t i = 0; i < actions.size(); ++i) {
            // Copied, and walked by index, because an action may add to this phase and move the
            // vector; the added one still runs this frame.
            Action<> action = actions[i];
            Guarded(PHASE_NAMES[phase], [&] { action(); });
        }
    }
    // What these destructors drop in turn lands in the emptied dropped_ and waits for the next
    // frame.
    auto ending = std::move(dropped_);
    dropped_.clear();
}
