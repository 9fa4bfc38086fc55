#pragma once
#include <type_traits>

#include "engine/base/OrderedMap.h"

// An empty value where there is none.
template <class Key, class Value>
const Value& Lookup(const OrderedMap<Key, Value>& map, const std::type_identity_t<Key>& key) {
    static const Value NONE{};
    const Value* found = map.Get(key);
    return found ? *found : NONE;
}
