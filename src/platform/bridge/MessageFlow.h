#pragma once
#include <map>
#include <vector>

#include "platform/messages/Message.h"

class IScheduler;

// Brings the native library's messages to whoever registered for their key.
//
//     MessageFlow::Register(32, {this, &Account::OnMessageReceived}, Schedulers::MainNet());
//
// Without a scheduler the callback runs on the library's thread, inside its call. Messages that nobody registered for are
// lost, so register first, then ask.
class MessageFlow : public Object {
public:
    MessageFlow();
    ~MessageFlow() override;

    // Registering the same callback again changes nothing.
    static void Register(int key, IMessageCallback callBack, IScheduler* scheduler);
    static void UnRegister(int key, const IMessageCallback& callback);
    static void UnRegister(int key);

private:
    struct WrapMessageCallback {
        IMessageCallback Callback;
        IScheduler* Scheduler;
    };
    static void MessageCallbackProxy(int32_t key, int32_t state, const void* data, int32_t dataSize, uint8_t type);
    void Dispatch(int32_t key, int32_t state, const void* data, int32_t dataSize, uint8_t type);

    std::map<int, std::vector<WrapMessageCallback>> registered_;
};
