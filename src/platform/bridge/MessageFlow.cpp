/*
 * Passes the native library's messages to the callbacks registered for their key. The library
 * calls MessageCallbackProxy, which finds the listening flow and lets Dispatch run each callback
 * at once or queue it on its scheduler. Registering, unregistering and dispatching share one
 * recursive lock, held for the whole dispatch.
 */
#include "platform/bridge/MessageFlow.h"

#include <algorithm>
#include <mutex>
#include <stdexcept>

#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "platform/bridge/NativeBridge.h"
#include "platform/bridge/Schedulers.h"

namespace {
// The library calls without saying whom: this is who listens, and the lock that guards everything about it. A handler that
// runs inside the library's call may register and unregister.
std::recursive_mutex lock;
MessageFlow* listening = nullptr;
}  // namespace

MessageFlow::MessageFlow() {
    Schedulers::MainNet();  // made earlier, it ends later
    {
        std::lock_guard hold(lock);
        listening = this;
    }
    // Comes after the pointer is set, since a message that finds no listener is lost.
    Session::Get<NativeBridge>().SetMessageProxy(&MessageCallbackProxy);
}

MessageFlow::~MessageFlow() {
    {
        std::lock_guard hold(lock);
        // Waits for a dispatch on another thread to end; later calls find nobody.
        listening = nullptr;
    }
    Guarded("native library", [] { Session::Get<NativeBridge>().SetMessageProxy(nullptr); });
}

void MessageFlow::Register(int key, IMessageCallback callBack, IScheduler* scheduler) {
    if (!callBack) throw std::invalid_argument("CallBack is null. key: " + std::to_string(key));
    auto& flow = Session::Get<MessageFlow>();
    std::lock_guard hold(lock);
    auto& callbacks = flow.registered_[key];
    // Compares within this key only. A callback that is already there keeps its first scheduler,
    // even if another is given now.
    if (std::none_of(callbacks.begin(), callbacks.end(), [&](auto& there) { return there.Callback == callBack; }))
        callbacks.push_back({std::move(callBack), scheduler});
}

void MessageFlow::UnRegister(int key, const IMessageCallback& callback) {
    auto& flow = Session::Get<MessageFlow>();
    std::lock_guard hold(lock);
    auto callbacks = flow.registered_.find(key);
    if (callbacks == flow.registered_.end()) return;
    std::erase_if(callbacks->second, [&](auto& there) { return there.Callback == callback; });
    // Drops the key with its last callback, so Dispatch returns early for it.
    if (callbacks->second.empty()) flow.registered_.erase(callbacks);
}

void MessageFlow::UnRegister(int key) {
    auto& flow = Session::Get<MessageFlow>();
    std::lock_guard hold(lock);
    flow.registered_.erase(key);
}

void MessageFlow::MessageCallbackProxy(int32_t key, int32_t state, const void* data, int32_t dataSize, uint8_t type) {
    // Because of this lock, UnRegister from another thread returns only after the running
    // callbacks have ended. It doesn't take back messages already queued on a scheduler.
    std::lock_guard hold(lock);
    if (listening) listening->Dispatch(key, state, data, dataSize, type);
}

void MessageFlow::Dispatch(int32_t key, int32_t state, const void* data, int32_t dataSize, uint8_t type) {
    auto found = registered_.find(key);
    if (found == registered_.end()) return;
    // A callback that an earlier one unregisters is therefore still called for this message.
    auto callbacks = found->second;  // handlers may change the list
    for (auto& [callback, scheduler] : callbacks)
        Guarded("native message", [&] {
            // Made anew for each callback, as queueing moves it away.
            Message message(key, state, type, data, dataSize);
            if (!scheduler || scheduler->EqSchedulerThread()) callback(message);
            else scheduler->IntoMessageQueue(callback, std::move(message));
        });
}
