#pragma once
#include <algorithm>
#include <vector>

namespace store {

// False when it was there already.
template <class T>
bool AddOnce(std::vector<T>& list, const T& item) {
    if (std::ranges::count(list, item)) return false;
    list.push_back(item);
    return true;
}

}  // namespace store
