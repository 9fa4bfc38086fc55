#pragma once
#include <string>
#include <string_view>

#include "engine/base/Fields.h"

// Records as JSON text. Compact; members in declared order; enumerations as numbers, but as map keys by name; null kept;
// floats shortest, with ".0"; texts of strings that were never set as "".
// A record may also be written as a list of its members in order, [10, 20], or in its short form if it has one.
// Reading ignores unknown members and keeps the constructor's value where one is missing; lists append, maps merge,
// arrays are replaced; single quotes are accepted.

class JsonError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

std::string WriteJson(const void* value, const Type& type);
// Raises JsonError with the place when the text is no JSON or a value doesn't fit its member.
void ReadJson(std::string_view text, void* value, const Type& type);

template <class T>
std::string ToJson(const T& value) {
    return WriteJson(&value, TypeOf<T>());
}
template <class T>
void FromJson(std::string_view text, T& value) {
    ReadJson(text, &value, TypeOf<T>());
}
template <class T>
T FromJson(std::string_view text) {
    T value;
    ReadJson(text, &value, TypeOf<T>());
    return value;
}
