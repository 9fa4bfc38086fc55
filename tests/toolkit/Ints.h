/*
 * Copies a range into a vector, so that one comparison covers contents and order.
 */
#pragma once
#include <vector>

using Ints = std::vector<int>;

template <class Range>
Ints All(Range&& range) {
    Ints items;
    for (int item : range) items.push_back(item);
    return items;
}
