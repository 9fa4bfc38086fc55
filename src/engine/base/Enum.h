/*
 * Turns enumeration values into their listed names, and a first and last value into the list of
 * all between, whether named or not.
 */
#pragma once
#include "engine/base/Fields.h"

// Of an enumeration with ENUM_NAMES.
template <class E>
    requires std::is_enum_v<E>
std::string NameOf(E value) {
    return std::string(TypeOf<E>().EnumNameOf(static_cast<int64_t>(value)));
}

// Both ends included.
template <class E>
std::vector<E> AllFrom(E first, E last) {
    std::vector<E> all;
    // Counting in int64_t lets the loop end even when last is the highest value of a small
    // underlying type.
    for (auto value = static_cast<int64_t>(first); value <= static_cast<int64_t>(last); ++value) all.push_back(static_cast<E>(value));
    return all;
}
