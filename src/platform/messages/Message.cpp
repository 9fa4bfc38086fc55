/*
 * Builds messages from raw memory, turns their bytes into a text or a byte vector as DataType
 * says, and prints them for logs.
 */
#include "platform/messages/Message.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

Message::Message(int32_t key, int32_t state, uint8_t type, const void* data, int32_t byteSize) : Key(key), State(state), DataType(type) {
    if (!data || byteSize < 0) return;
    auto bytes = static_cast<const uint8_t*>(data);
    // A size of 0 still gives a present but empty RawData, which prints as "" and not as null.
    RawData.emplace(bytes, bytes + byteSize);
}

template <class T>
std::optional<T> Message::CovertData() const {
    constexpr uint8_t WANTED = std::is_same_v<T, std::string> ? TypeString : TypeBytes;
    switch (DataType) {
        case TypeNothing: return {};
        case TypeNativeData: throw std::invalid_argument("please call CovertNativeData");
        case TypeString:
        case TypeBytes: break;
        default: throw std::invalid_argument(fmt::format("type error.type code: {}", DataType));
    }
    // Checked before RawData, so asking for the wrong T throws even when RawData is absent.
    if (DataType != WANTED) throw std::invalid_argument(fmt::format("Input Type is error.type code: {}", DataType));
    if (!RawData) return {};
    return T(RawData->begin(), RawData->end());
}
// The template's body is in this file, so other files can link only the forms instantiated here.
template std::optional<std::string> Message::CovertData() const;
template std::optional<Bytes> Message::CovertData() const;

std::string Message::ToString() const {
    std::string data = "null";
    if (RawData && DataType == TypeString) data = '"' + std::string(RawData->begin(), RawData->end()) + '"';
    else if (RawData) data = fmt::format("\"{:02X}\"", fmt::join(*RawData, "-"));
    return fmt::format(R"({{ "Key": {}, "State": {}, "Type": {}, "RawData": {}}})", Key, State, DataType, data);
}
