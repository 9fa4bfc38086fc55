#pragma once
#include <mutex>
#include <vector>

#include "platform/messages/Message.h"

// Listeners that come and go on any thread. A call reaches those that were there when it began.
class LifecycleEvent {
public:
    void Add(Action<> listener);
    void Remove(const Action<>& listener);
    void operator()() const;

private:
    mutable std::mutex lock_;
    std::vector<Action<>> listeners_;
};

// Tells when the player leaves the game for another program and when they come back. Listeners run on a thread of the
// native library: they post their work to the main thread.
class EventCenter : public Object {
public:
    EventCenter();
    ~EventCenter() override;

    LifecycleEvent ApplicationBecomeActive, ApplicationEnterBackground;

private:
    void OnMessageReceived(const Message& message);
};
