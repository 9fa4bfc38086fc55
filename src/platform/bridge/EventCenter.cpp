/*
 * Turns the library's lifecycle messages into two events, state 1 for coming back and state 2 for
 * leaving. Other states are ignored.
 */
#include "platform/bridge/EventCenter.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/MessageFlow.h"

void LifecycleEvent::Add(Action<> listener) {
    std::lock_guard hold(lock_);
    listeners_.push_back(std::move(listener));
}

void LifecycleEvent::Remove(const Action<>& listener) {
    std::lock_guard hold(lock_);
    // Takes out one entry: a listener added twice stays once.
    auto found = std::find(listeners_.begin(), listeners_.end(), listener);
    if (found != listeners_.end()) listeners_.erase(found);
}

void LifecycleEvent::operator()() const {
    std::unique_lock hold(lock_);
    // Called from a copy without the lock, so listeners may add and remove. One removed meanwhile
    // may still be called this time.
    auto listeners = listeners_;
    hold.unlock();
    for (auto& listener : listeners) Guarded("lifecycle listener", [&] { listener(); });
}

EventCenter::EventCenter() { MessageFlow::Register(MessageKey::Lifecycle, {this, &EventCenter::OnMessageReceived}, nullptr); }

// Removes whatever is registered for this key. It waits for a dispatch running on another thread,
// so none reaches the events while they are destroyed.
EventCenter::~EventCenter() { MessageFlow::UnRegister(MessageKey::Lifecycle); }

void EventCenter::OnMessageReceived(const Message& message) {
    if (message.State == 1) ApplicationBecomeActive();
    else if (message.State == 2) ApplicationEnterBackground();
}
