#pragma once
#include <optional>
#include <stdexcept>
#include <string>

#include "engine/base/Action.h"
#include "platform/messages/NativeData.h"

// Something that the native library told the game.
struct Message {
    enum : uint8_t { TypeString = 1, TypeBytes = 2, TypeNothing = 3, TypeNativeData = 4 };

    std::optional<Bytes> RawData;
    int32_t Key = 0;
    int32_t State = 0;
    uint8_t DataType = TypeNothing;

    Message() = default;
    Message(int32_t key, int32_t state, uint8_t type, std::optional<Bytes> data)
        : RawData(std::move(data)), Key(key), State(state), DataType(type) {}
    // Copies the library's memory: nothing for a null pointer or a negative size.
    Message(int32_t key, int32_t state, uint8_t type, const void* data, int32_t byteSize);

    // What a message of type 1 (std::string) or 2 (Bytes) says; nothing when it carries nothing.
    template <class T>
    std::optional<T> CovertData() const;

    // The record of a message of type 4.
    template <class T>
    std::optional<T> CovertNativeData() const {
        if (DataType != TypeNativeData) throw std::invalid_argument("type is not NativeData");
        if (!RawData) return {};
        return FromNativeData<T>(*RawData);
    }

    // One line for logs.
    std::string ToString() const;
};

// Who receives messages: {this, &Travel::OnMessageReceived}.
using IMessageCallback = Action<const Message&>;
