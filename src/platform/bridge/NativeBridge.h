#pragma once
#include <cstdint>

#include "engine/base/Ref.h"

void* FindNative(const char* name);

// One function of the native library, found by its name when it is first called. Raises std::runtime_error when the
// library or the function is missing.
template <class F>
class NativeFunction;
template <class R, class... Args>
class NativeFunction<R(Args...)> {
public:
    explicit NativeFunction(const char* name) : name_(name) {}
    // For tests: answers in the library's place.
    NativeFunction& operator=(R (*function)(Args...)) { return function_ = function, *this; }

    R operator()(Args... args) {
        if (!function_) function_ = reinterpret_cast<R (*)(Args...)>(FindNative(name_));
        return function_(args...);
    }

private:
    const char* name_;
    R (*function_)(Args...) = nullptr;
};

// Everything that the native library, libcorvane-agent.so, offers. Truths cross as whole numbers.
class NativeBridge : public Object {
public:
    using MessageProxy = void (*)(int32_t key, int32_t state, const void* data, int32_t dataSize, uint8_t type);
    using ConnectionCallback = void (*)(int32_t key, int64_t token, const void* data, int32_t size);

    NativeFunction<void()> CorvaneStarted{"CorvaneAgent_CorvaneStarted"};
    // The functions that the library calls, on threads of its own; nullptr ends that.
    NativeFunction<void(MessageProxy)> SetMessageProxy{"CorvaneAgent_SetMessageProxy"};
    NativeFunction<void(ConnectionCallback)> SetConnectionCallback{"CorvaneAgent_SetConnectionCallback"};

    NativeFunction<void(int32_t msgId, int32_t state, const void* bytes, int32_t dataSize, uint8_t type)> CorvanePostMessage{
        "CorvaneAgent_CorvanePostMessage"};
    NativeFunction<void(int32_t key, const void* record, int32_t size)> CallNative{"CorvaneAgent_CallNative"};
    // The answer goes back to the library by DestroyByteArray.
    NativeFunction<void*(int32_t key, const void* record, int32_t size, int32_t* returnSize)> CallNativeReturn{
        "CorvaneAgent_CallNativeReturn"};
    NativeFunction<void(void* answer)> DestroyByteArray{"CorvaneAgent_DestroyByteArray"};
    NativeFunction<void(int32_t key, int64_t token, const void* record, int32_t size)> CallNativeCallBack{
        "CorvaneAgent_CallNativeCallBack"};

    NativeFunction<void(const char* filePath, int32_t type, int32_t platform, int32_t showMark)> Share{"CorvaneAgent_Share"};
    NativeFunction<void(int32_t state, int64_t code)> Return{"CorvaneAgent_Return"};
    NativeFunction<int64_t()> TickCount{"CorvaneAgent_TickCount"};
};
