#pragma once
#include <mutex>
#include <queue>
#include <thread>

#include "engine/scene/Component.h"
#include "platform/bridge/Schedulers.h"

// Hands out messages in small portions, three a frame, for receivers that take long over each.
class CorvaneSchedulerBehaviour : public Component, public IScheduler {
public:
    // The one of this run, on a node that outlives the scenes.
    static IScheduler* CorvaneMainScheduler();

    bool EqSchedulerThread() const override { return std::this_thread::get_id() == _mainThread; }
    void IntoMessageQueue(IMessageCallback callback, Message message) override;
    // Always raises: it takes messages only.
    void IntoQueue(std::function<void()> task) override;

    void EachFrame() override;
    FIELDS(CorvaneSchedulerBehaviour)

private:
    static constexpr int A_FRAME = 3;
    struct Wrap {
        IMessageCallback WeakCall;
        Message Msg;
    };
    std::mutex lock_;
    std::queue<Wrap> _messageQueue;
    std::thread::id _mainThread = std::this_thread::get_id();
};
