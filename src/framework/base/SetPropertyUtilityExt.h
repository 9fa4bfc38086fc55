#pragma once
#include <array>
#include <cmath>
#include <memory>

#include "engine/base/Math.h"

// Setters for a widget that redraws only after a change: each stores what differs, and answers whether it did.
namespace SetPropertyUtilityExt {

inline bool SetColor(Color& current, Color wanted) {
    if (current == wanted) return false;
    current = wanted;
    return true;
}

// A difference too small for a screen's byte a channel is none.
inline bool SetColor32(Color& current, Color wanted) {
    auto bytes = [](Color c) {
        return std::array{std::lround(c.r * 255), std::lround(c.g * 255), std::lround(c.b * 255), std::lround(c.a * 255)};
    };
    return bytes(current) != bytes(wanted) && SetColor(current, wanted);
}

// By the objects' own equality; two that are missing are equal.
template <class T>
bool SetClass(std::shared_ptr<T>& current, std::type_identity_t<std::shared_ptr<T>> wanted) {
    if (current && wanted ? *current == *wanted : current == wanted) return false;
    current = std::move(wanted);
    return true;
}

}  // namespace SetPropertyUtilityExt
