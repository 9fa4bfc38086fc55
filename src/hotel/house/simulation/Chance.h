#pragma once
#include <iterator>

#include "engine/base/Random.h"
#include "engine/base/Session.h"

namespace hotel {

inline Random& Chance() { return Session::Get<Random>(); }

// Seconds until a figure sets out: those who come together don't walk in step.
inline float StartDelay() { return Chance().Range(0.0f, 0.8f); }

inline int EitherSide() { return Chance().Unit() < 0.5f ? -1 : 1; }

// Of a list that isn't empty.
template <class List>
auto AnyOf(const List& list) {
    return list[Chance().Range(0, static_cast<int>(std::size(list)))];
}

}  // namespace hotel
