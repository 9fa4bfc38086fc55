/*
 * Keeps messages from any thread in a queue under a lock and hands them to their callbacks in
 * order, a few in each EachFrame. Seven waiting messages take three frames: three, three and one.
 */
#include "platform/bridge/CorvaneSchedulerBehaviour.h"

#include <stdexcept>

#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"

COMPONENT(CorvaneSchedulerBehaviour)

IScheduler* CorvaneSchedulerBehaviour::CorvaneMainScheduler() {
    constexpr const char* NAME = "MessageFlowScheduler";
    Node& root = Session::Get<Scene>().Root();
    // Looked up by name first, so repeated calls give the same component and one queue.
    Node* home = root.Child(NAME);
    return (home ? home : root.AddChild(NAME))->GetOrAdd<CorvaneSchedulerBehaviour>();
}

void CorvaneSchedulerBehaviour::IntoMessageQueue(IMessageCallback callback, Message message) {
    std::lock_guard hold(lock_);
    _messageQueue.push({std::move(callback), std::move(message)});
}

void CorvaneSchedulerBehaviour::IntoQueue(std::function<void()>) { throw std::logic_error("UnSupported, Please use Schedulers.MainNet."); }

void CorvaneSchedulerBehaviour::EachFrame() {
    for (int i = 0; i < A_FRAME; ++i) {
        std::unique_lock hold(lock_);
        if (_messageQueue.empty()) return;
        Wrap next = std::move(_messageQueue.front());
        _messageQueue.pop();
        // Released before the callback runs, so that it may queue messages itself and other
        // threads needn't wait for it.
        hold.unlock();
        Guarded("native message", [&] { next.WeakCall(next.Msg); });
    }
}
