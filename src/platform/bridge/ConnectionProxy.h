#pragma once
#include <functional>
#include <map>
#include <memory>

#include "engine/base/Ref.h"
#include "platform/bridge/CorvaneAgent.h"

// The questions that the native library answers later, each at most once.
class ConnectionProxy : public Object {
public:
    // Reads an answer on the library's thread, and gives what is to be done with it.
    using Reader = std::function<std::function<void()>(const void* data, int32_t size)>;

    ConnectionProxy();
    ~ConnectionProxy() override;

    // A token of 0 takes a new number; another one replaces the question that waits under it.
    std::shared_ptr<ICorvaneAgentDisposable> Ask(int key, NativeRecord record, Reader read, IScheduler* scheduler, int64_t token);

private:
    struct Question;
    static void MessageCallbackProxy(int32_t key, int64_t token, const void* data, int32_t size);

    std::map<int64_t, std::shared_ptr<Question>> CallbackDict;
};
