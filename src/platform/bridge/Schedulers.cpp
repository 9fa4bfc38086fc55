/*
 * Supplies the scheduler that posts work to the main queue, and takes the thread remembered by
 * InternalCorvaneContext as its own.
 */
#include "platform/bridge/Schedulers.h"

#include "engine/base/MainQueue.h"
#include "engine/base/Session.h"
#include "platform/bridge/InternalCorvaneContext.h"

namespace {

class CorvaneSchedulerNet : public IScheduler {
public:
    bool EqSchedulerThread() const override { return context_.IsCorvaneThread(); }
    void IntoMessageQueue(IMessageCallback callback, Message message) override {
        // Holds both by value, because the task runs after this call has returned.
        IntoQueue([callback = std::move(callback), message = std::move(message)] { callback(message); });
    }
    void IntoQueue(std::function<void()> task) override {
        if (task) context_.CorvaneSyncContext.Post(std::move(task));
    }

private:
    // If the context doesn't exist yet, this makes it and the current thread becomes its main
    // thread.
    InternalCorvaneContext& context_ = Session::Get<InternalCorvaneContext>();
};

}  // namespace

IScheduler* Schedulers::MainNet() { return &Session::Get<CorvaneSchedulerNet>(); }
