#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Fields.h"

// The byte form of the records that the game and the native library exchange: the members of the FIELDS line one after the
// other, without names. Numbers are little-endian; a text is its length and its UTF-8 bytes; a nested record begins with a
// byte that says whether it is there; lists and maps begin with their count. What may be absent is a std::optional, and is
// written as the length or count -1.
//
// Both sides must list the same members in the same order.

using Bytes = std::vector<uint8_t>;

class NativeDataWriter {
public:
    // Adds the record's members.
    void Write(const void* record, const Type& type);
    const Bytes& Data() const { return data_; }

private:
    void WriteValue(const void* value, const Type& type);
    void WriteNested(const void* record, const Type& type);
    void WriteText(const std::string& text);
    void WriteCount(size_t count);
    void Append(const void* bytes, size_t count);

    Bytes data_;
};

// A text longer than what is left reads as an empty one; a number beyond the end, or a list longer than what is left,
// raises std::out_of_range.
class NativeDataReader {
public:
    explicit NativeDataReader(std::span<const uint8_t> data) : rest_(data) {}
    void Read(void* record, const Type& type);

private:
    void ReadValue(void* value, const Type& type);
    void ReadText(std::string& text, int32_t length);
    void ReadElements(void* value, const Type& type, int32_t count);
    bool ReadPresence();
    // -1 when nothing is left to tell it.
    int32_t ReadCount();
    void Take(void* to, size_t count);

    std::span<const uint8_t> rest_;
};

template <class T>
Bytes ToNativeData(const T& record) {
    NativeDataWriter writer;
    writer.Write(&record, TypeOf<T>());
    return writer.Data();
}
template <class T>
T FromNativeData(std::span<const uint8_t> bytes) {
    T record;
    NativeDataReader(bytes).Read(&record, TypeOf<T>());
    return record;
}
