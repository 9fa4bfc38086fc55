#pragma once
#include <functional>

#include "platform/messages/Message.h"

// Where a handler runs whose message or answer comes on a thread of the native library.
class IScheduler {
public:
    virtual ~IScheduler() = default;
    // Whether the calling thread is the scheduler's own.
    virtual bool EqSchedulerThread() const = 0;
    // Both bring work to the scheduler's thread, in order, from any thread.
    virtual void IntoMessageQueue(IMessageCallback callback, Message message) = 0;
    virtual void IntoQueue(std::function<void()> task) = 0;
};

namespace Schedulers {
// The main thread, in its next frame. To be asked for on the main thread.
IScheduler* MainNet();
}  // namespace Schedulers
