/*
 * Pairs each question to the native library with the answer that comes later, by token. Ask files
 * the question in CallbackDict and then calls the library; MessageCallbackProxy, which the library
 * calls, takes it out, reads the bytes and passes the result to the question's scheduler. Both
 * touch the dictionary and the pointer to the asking proxy only under GlobalLock, and neither
 * calls the library or a reader while holding it.
 */
#include "platform/bridge/ConnectionProxy.h"

#include <mutex>

#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "platform/bridge/InternalCorvaneContext.h"
#include "platform/bridge/NativeBridge.h"
#include "platform/bridge/Schedulers.h"

namespace {
// The library answers without saying whom: this is who asked, and the lock that guards the questions.
std::mutex GlobalLock;
ConnectionProxy* asking = nullptr;
}  // namespace

struct ConnectionProxy::Question : ICorvaneAgentDisposable {
    Question(Reader read, IScheduler* scheduler) : read(std::move(read)), scheduler(scheduler) {}
    void Dispose() override { disposed = true; }

    Reader read;
    IScheduler* scheduler;
    // Atomic, since the asker may dispose on one thread while the answer arrives on another.
    std::atomic<bool> disposed{false};
};

ConnectionProxy::ConnectionProxy() {
    Session::Get<InternalCorvaneContext>();  // made earlier, it ends later
    {
        std::lock_guard hold(GlobalLock);
        asking = this;
    }
    Session::Get<NativeBridge>().SetConnectionCallback(&MessageCallbackProxy);
}

ConnectionProxy::~ConnectionProxy() {
    {
        std::lock_guard hold(GlobalLock);
        asking = nullptr;
    }
    // The pointer is cleared first, so a call that still comes finds nobody and returns. A missing
    // library raises, which mustn't leave a destructor.
    Guarded("native library", [] { Session::Get<NativeBridge>().SetConnectionCallback(nullptr); });
}

std::shared_ptr<ICorvaneAgentDisposable> ConnectionProxy::Ask(int key, NativeRecord record, Reader read, IScheduler* scheduler,
                                                              int64_t token) {
    if (!token) token = Session::Get<InternalCorvaneContext>().NewID();
    // The record only points at the caller's value, so it is turned into bytes before anything
    // else can happen to it.
    Bytes bytes = record.ToBytes();
    auto question = std::make_shared<Question>(std::move(read), scheduler);
    {
        std::lock_guard hold(GlobalLock);
        auto& place = CallbackDict[token];
        if (place) place->Dispose();
        place = question;
    }
    // The question is filed before this call, since the answer may arrive on another thread before
    // the call returns.
    Session::Get<NativeBridge>().CallNativeCallBack(key, token, bytes.data(), int32_t(bytes.size()));
    return question;
}

void ConnectionProxy::MessageCallbackProxy(int32_t, int64_t token, const void* data, int32_t size) {
    std::shared_ptr<Question> question;
    {
        std::lock_guard hold(GlobalLock);
        if (!asking) return;
        auto found = asking->CallbackDict.find(token);
        if (found == asking->CallbackDict.end()) return;
        question = std::move(found->second);
        // Taken out before it is read, so a second answer with the same token finds nothing.
        asking->CallbackDict.erase(found);
    }
    if (question->disposed) return;
    Guarded("native answer", [&] {
        auto answer = question->read(data, size);
        auto tell = [question, answer = std::move(answer)] {
            // Looked at again, as the asker may dispose while the answer waits in the scheduler's
            // queue.
            if (!question->disposed) answer();
        };
        if (!question->scheduler || question->scheduler->EqSchedulerThread()) tell();
        else question->scheduler->IntoQueue(tell);
    });
}
