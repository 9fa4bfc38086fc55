/*
 * Converts records to bytes and back by walking their Type descriptions, so no record needs code
 * of its own. WriteValue and ReadValue choose the form by kind and call themselves for elements,
 * keys and nested records. The writer only appends to data_, and the reader only takes from the
 * front of rest_. Nothing in the bytes names a member, so a change to one side's order or form
 * needs the same change on the other.
 */
#include "platform/messages/NativeData.h"

#include <cstring>
#include <limits>
#include <stdexcept>

// Append and Take copy numbers straight from and to memory, which gives the little-endian form
// only on a little-endian machine.
static_assert(std::endian::native == std::endian::little);

namespace {

const Type& TEXT = TypeOf<std::string>();

// Visits the base's fields before the type's own, at every level of inheritance. Writer and reader
// both rely on this order.
template <class F>
void EachField(const Type& type, F&& function) {
    if (type.base) EachField(type.base(), function);
    if (type.ownFields)
        for (const Field& field : type.ownFields()) function(field);
}

// A logic_error means that the type's description is unsupported, while bad input raises
// out_of_range.
[[noreturn]] void HasNoForm(const Type& type) { throw std::logic_error("The native library knows no " + std::string(type.name)); }

}  // namespace

void NativeDataWriter::Append(const void* bytes, size_t count) {
    auto from = static_cast<const uint8_t*>(bytes);
    data_.insert(data_.end(), from, from + count);
}

// Counts travel as int32_t. A larger one would turn negative and read as absent, so it throws
// before anything is written.
void NativeDataWriter::WriteCount(size_t count) {
    if (count > size_t(std::numeric_limits<int32_t>::max())) throw std::length_error("Too long for the native library");
    auto number = int32_t(count);
    Append(&number, sizeof number);
}

// "Hi" becomes 02 00 00 00 48 69. An empty text is a count of 0, which differs from the -1 of an
// absent one.
void NativeDataWriter::WriteText(const std::string& text) {
    WriteCount(text.size());
    Append(text.data(), text.size());
}

void NativeDataWriter::Write(const void* record, const Type& type) {
    EachField(type, [&](const Field& field) { WriteValue(field.In(record), field.type()); });
}

// A null record is a single 0 byte. The outermost record goes through Write directly and has no
// such byte.
void NativeDataWriter::WriteNested(const void* record, const Type& type) {
    data_.push_back(record != nullptr);
    if (record) Write(record, type);
}

void NativeDataWriter::WriteValue(const void* value, const Type& type) {
    auto readable = const_cast<void*>(value);  // the description has one form of access for readers and writers
    switch (type.kind) {
        case Kind::Bool: data_.push_back(*static_cast<const bool*>(value)); break;
        case Kind::Int:
        case Kind::Enum:
        case Kind::Float: Append(value, type.bytes); break;
        case Kind::String: WriteText(*static_cast<const std::string*>(value)); break;
        case Kind::Record: WriteNested(value, type); break;
        case Kind::List:
        case Kind::Array: {
            const Type& element = type.element();
            WriteCount(type.count(value));
            for (size_t i = 0; i < type.count(value); ++i) WriteValue(type.at(readable, i), element);
            break;
        }
        case Kind::Map: {  // as a list of records that hold a key and a value
            const Type &key = type.key(), &element = type.element();
            WriteCount(type.count(value));
            for (size_t i = 0; i < type.count(value); ++i) {
                data_.push_back(true);
                WriteValue(type.keyAt(value, i), key);
                WriteValue(type.at(readable, i), element);
            }
            break;
        }
        // An absent record takes one byte, 0, and any other absent value four bytes, FF FF FF FF.
        // A held text, list or map needs no extra mark, because its own count is never negative.
        case Kind::Nullable: {
            const Type& element = type.element();
            const void* held = type.held(readable);
            if (element.kind == Kind::Record) {
                WriteNested(held, element);
            } else if (held) {
                WriteValue(held, element);
            } else {
                int32_t absent = -1;
                Append(&absent, sizeof absent);
            }
            break;
        }
        default: HasNoForm(type);
    }
}

void NativeDataReader::Take(void* to, size_t count) {
    if (count > rest_.size()) throw std::out_of_range("A native record ends too early");
    std::memcpy(to, rest_.data(), count);
    rest_ = rest_.subspan(count);
}

// With fewer than four bytes left nothing is taken and the answer is -1, so data that ends early
// leaves the remaining optional texts and lists absent instead of throwing.
int32_t NativeDataReader::ReadCount() {
    int32_t count = -1;
    if (rest_.size() >= sizeof count) Take(&count, sizeof count);
    return count;
}

bool NativeDataReader::ReadPresence() {
    uint8_t there = 0;
    if (!rest_.empty()) Take(&there, 1);
    return there;
}

void NativeDataReader::ReadText(std::string& text, int32_t length) {
    text.clear();
    if (length <= 0 || size_t(length) > rest_.size()) return;
    text.assign(reinterpret_cast<const char*>(rest_.data()), length);
    rest_ = rest_.subspan(length);
}

void NativeDataReader::Read(void* record, const Type& type) {
    EachField(type, [&](const Field& field) { ReadValue(field.In(record), field.type()); });
    // Runs after the base's and the type's own fields are filled, and for nested records too,
    // since they are also read through Read.
    if (type.afterRead) type.afterRead(record);
}

void NativeDataReader::ReadElements(void* value, const Type& type, int32_t count) {
    if (type.clear) type.clear(value);
    if (count <= 0) return;
    // Every element takes at least one byte, so a count of 1000 with 10 bytes left cannot be
    // right. Throwing here keeps the list from growing first.
    if (size_t(count) > rest_.size()) throw std::out_of_range("A native list is longer than its record");
    const Type& element = type.element();
    if (type.kind == Kind::List) {
        for (int32_t i = 0; i < count; ++i) ReadValue(type.append(value), element);
    } else if (type.kind == Kind::Array) {
        if (size_t(count) != type.count(value)) throw std::out_of_range("A native list has another length than the game's");
        for (int32_t i = 0; i < count; ++i) ReadValue(type.at(value, i), element);
    } else {
        // The writer accepts other key kinds, but the key is read into a std::string below, so
        // only text keys can be read back.
        if (type.key().kind != Kind::String) HasNoForm(type);
        for (int32_t i = 0; i < count; ++i) {
            // An absent pair has neither key nor value behind its byte, so reading goes on with
            // the next pair.
            if (!ReadPresence()) continue;
            std::string key;
            ReadValue(&key, TEXT);
            ReadValue(type.insert(value, &key), element);
        }
    }
}

void NativeDataReader::ReadValue(void* value, const Type& type) {
    switch (type.kind) {
        case Kind::Bool: {
            // Read through a uint8_t because a bool may hold only 0 or 1, while the data can hold
            // any byte.
            uint8_t byte;
            Take(&byte, 1);
            *static_cast<bool*>(value) = byte != 0;
            break;
        }
        case Kind::Int:
        case Kind::Enum:
        case Kind::Float: Take(value, type.bytes); break;
        case Kind::String: ReadText(*static_cast<std::string*>(value), ReadCount()); break;
        case Kind::Record:
            if (ReadPresence()) Read(value, type);
            break;
        case Kind::List:
        case Kind::Array:
        case Kind::Map: ReadElements(value, type, ReadCount()); break;
        case Kind::Nullable: {
            const Type& element = type.element();
            // Emptied first, so a value held before does not survive when the data says absent.
            type.reset(value);
            if (element.kind == Kind::Record) {
                if (ReadPresence()) Read(type.renew(value), element);
            } else if (int32_t count = ReadCount(); count >= 0) {
                void* held = type.renew(value);
                if (element.kind == Kind::String) ReadText(*static_cast<std::string*>(held), count);
                else ReadElements(held, element, count);
            }
            break;
        }
        default: HasNoForm(type);
    }
}
