/*
 * Turns the flat C calls that arrive from NativeBridge into calls of the one Agent behind
 * Agent::One. Pointers with a size become strings or views on the way in, and an answer goes out
 * as a block of memory that the caller owns until it hands it to CorvaneAgent_DestroyByteArray.
 * CorvaneAgent_Desktop links the other side: it gives the agent its desktop and returns the agent
 * as that desktop's controls.
 */
#include <cstdlib>
#include <cstring>

#include "standins/agent/Agent.h"

// The functions of the library, as NativeBridge calls them.

#define EXPORT extern "C" __attribute__((visibility("default")))

static std::string Text(const void* data, int32_t size) {
    return data && size > 0 ? std::string(static_cast<const char*>(data), size) : std::string();
}

EXPORT void CorvaneAgent_CorvaneStarted() { Agent::One(); }
EXPORT void CorvaneAgent_SetMessageProxy(NativeBridge::MessageProxy proxy) { Agent::One().SetMessageProxy(proxy); }
EXPORT void CorvaneAgent_SetConnectionCallback(NativeBridge::ConnectionCallback callback) { Agent::One().SetConnectionCallback(callback); }
EXPORT void CorvaneAgent_CorvanePostMessage(int32_t msgId, int32_t state, const void* bytes, int32_t dataSize, uint8_t type) {
    Agent::One().Receive(msgId, state, type, Text(bytes, dataSize));
}
EXPORT void CorvaneAgent_CallNative(int32_t key, const void* record, int32_t size) { Agent::One().Call(key, Text(record, size)); }
EXPORT void* CorvaneAgent_CallNativeReturn(int32_t key, const void* record, int32_t size, int32_t* returnSize) {
    auto answer = Agent::One().Answer(key, {static_cast<const uint8_t*>(record), size_t(record ? size : 0)});
    // returnSize stays untouched here, so a caller must look at the pointer first.
    if (!answer) return nullptr;
    *returnSize = int32_t(answer->size());
    // The extra byte keeps malloc from being asked for 0 bytes, where it may return null: an empty
    // answer still differs from none. No terminator is written; only returnSize tells the length.
    return std::memcpy(std::malloc(answer->size() + 1), answer->data(), answer->size());
}
EXPORT void CorvaneAgent_DestroyByteArray(void* answer) { std::free(answer); }
EXPORT void CorvaneAgent_CallNativeCallBack(int32_t key, int64_t token, const void* record, int32_t size) {
    Agent::One().CallLater(key, token, Text(record, size));
}
EXPORT void CorvaneAgent_Share(const char* filePath, int32_t, int32_t, int32_t) { Agent::One().Share(filePath ? filePath : ""); }
EXPORT void CorvaneAgent_Return(int32_t state, int64_t) { Agent::One().Return(state); }
EXPORT int64_t CorvaneAgent_TickCount() { return Agent::One().Ticks(); }

EXPORT AgentControls* CorvaneAgent_Desktop(AgentDesktop* desktop) {
    Agent::One().SetDesktop(desktop);
    return &Agent::One();
}
