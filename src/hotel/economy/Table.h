#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"

// The hotel's tables in memory. Rows are shared, so whoever holds one may outlive a change of theme.
namespace hotel {

template <class T>
using Rows = std::vector<std::shared_ptr<T>>;
template <class Key, class T>
using Table = OrderedMap<Key, std::shared_ptr<T>>;  // in the order of its file

template <class Key, class T>
Table<Key, T> IndexBy(const Rows<T>& rows, Key T::* key) {
    Table<Key, T> table;
    for (auto& row : rows) table[(*row).*key] = row;
    return table;
}

template <class Key, class T>
OrderedMap<Key, Rows<T>> GroupBy(const Rows<T>& rows, Key T::* key) {
    OrderedMap<Key, Rows<T>> groups;
    for (auto& row : rows) groups[(*row).*key].push_back(row);
    return groups;
}

// An empty value where there is none.
template <class Key, class Value>
const Value& Lookup(const OrderedMap<Key, Value>& map, const std::type_identity_t<Key>& key) {
    static const Value NONE{};
    const Value* found = map.Get(key);
    return found ? *found : NONE;
}

// ("Hotel_Sea/Config/{0}", "RoomData") gives "Hotel_Sea/Config/RoomData".
inline std::string TableAddress(std::string pattern, const std::string& file) { return pattern.replace(pattern.find("{0}"), 3, file); }

}  // namespace hotel
