#pragma once
#include "engine/base/Signal.h"

namespace store {

// It comes last, and is there once.
template <class... A>
void Register(Signal<A...>& slot, Action<A...> listener) {
    slot.Remove(listener);
    slot.Add(std::move(listener));
}

// Without a listener: all of them.
template <class... A>
void UnRegister(Signal<A...>& slot, const Action<A...>& listener) {
    if (listener == Action<A...>()) slot.Clear();
    else slot.Remove(listener);
}

}  // namespace store
