#pragma once
#include <string>
#include <string_view>

#include "engine/base/Fields.h"

// Records as JSON text. Compact; members in declared order; enumerations as numbers, but as map keys by name; null kept;
// floats shortest, with ".0". A member that can be
// nothing is a std::optional or a std::shared_ptr; a list or map of records never holds a null one.
// A record may also be written as a list of its members in order, [10, 20], or in its short form if it has one.
// Reading ignores unknown members and keeps the constructor's value where one is missing; lists append, maps merge,
// arrays are replaced; single quotes are accepted.

class JsonError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Any JSON value, kept as the text that it was.
struct RawJson {
    std::string text = "null";

    std::string ToText() const { return text; }
    bool FromText(std::string_view json) { return text = json, true; }
};

enum class UnknownMembers { ignored, refused };

std::string WriteJson(const void* value, const Type& type);
// Raises JsonError with the place when the text is no JSON or a value doesn't fit its member.
void ReadJson(std::string_view text, void* value, const Type& type, UnknownMembers unknown = UnknownMembers::ignored);

struct JsonUtils {
    template <class T>
    static std::string ToJson(const T& value) {
        return WriteJson(&value, TypeOf<T>());
    }
    template <class T>
    static void ToObject(std::string_view text, T& value) {
        ReadJson(text, &value, TypeOf<T>());
    }
    template <class T>
    static T ToObject(std::string_view text) {
        T value{};
        ToObject(text, value);
        return value;
    }
    // What doesn't fit gives an empty T.
    template <class T>
    static T ToObjectEx(const RawJson& json) try {
        return ToObject<T>(json.text);
    } catch (const JsonError&) {
        return T{};
    }
};
