#pragma once
#include <functional>
#include <memory>
#include <ranges>
#include <vector>

#include "toolkit/core/CommonUtil.h"
#include "toolkit/pooling/ListPool.h"

// Small operations on lists, arrays and sequences.
namespace toolkit::CollectionUtil {

// The last element of a sorted list that isn't greater than the value; -1 when all are. The comparer takes an element and
// the value, and answers like CompareTo.
template <class List, class Value, class Comparer>
int BinarySearchLocation(const List& items, const Value& value, Comparer comparer) {
    int low = 0, high = static_cast<int>(std::size(items));
    while (low < high) {
        int middle = low + (high - low) / 2;
        if (comparer(items[middle], value) > 0) high = middle;
        else low = middle + 1;
    }
    return low - 1;
}
template <class List, class Value>
int BinarySearchLocation(const List& items, const Value& value) {
    using Item = std::ranges::range_value_t<List>;
    return BinarySearchLocation(items, static_cast<const Item&>(value), CompareTo<Item>);
}

// All that a range gives: ToArray(guests.ShapeCast(Sphere(here, 3))).
template <std::ranges::range Range, class T>
void CopyTo(Range&& enumerator, List<T>& output) {
    output.AddRange(enumerator);
}
template <std::ranges::range Range>
auto ToArray(Range&& enumerator) {
    BorrowedList<std::ranges::range_value_t<Range>> items;
    CopyTo(enumerator, *items);
    return std::vector(items->data(), items->data() + items->size());
}

// `first`, then each the `next` of the one before.
template <class T, class Next>
std::vector<T> CreateArray(int length, T first, Next next) {
    if (length < 0) throw OutOfRangeError("length", "Length must be non-negative.");
    std::vector<T> items;
    items.reserve(length);
    for (int i = 0; i < length; ++i) items.push_back(i ? next(items.back()) : first);
    return items;
}
// The same in a list of the shared pool, which may go back there.
template <class T, class Next>
std::unique_ptr<List<T>> CreateList(int length, T first, Next next) {
    if (length < 0) throw OutOfRangeError("length", "Length must be non-negative.");
    if (length == 0) return std::make_unique<List<T>>();
    auto items = GlobalListPool<T>::Get(length);
    for (int i = 0; i < length; ++i) items->Add(i ? next((*items)[i - 1]) : first);
    return items;
}

// Removes the first or last element and hands it out. The Try forms answer whether there was one.
template <class T>
bool TryExtractFirst(List<T>& items, T& item) {
    if (items.Count() == 0) return item = T(), false;
    item = std::move(items[0]);
    items.RemoveAt(0);
    return true;
}
template <class T>
bool TryExtractLast(List<T>& items, T& item) {
    if (items.Count() == 0) return item = T(), false;
    item = std::move(items[items.Count() - 1]);
    items.RemoveAt(items.Count() - 1);
    return true;
}
template <class T>
T ExtractFirst(List<T>& items) {
    T item;
    if (!TryExtractFirst(items, item)) throw InvalidOperationError("Can't extract the last element of an empty list.");
    return item;
}
template <class T>
T ExtractLast(List<T>& items) {
    T item;
    if (!TryExtractLast(items, item)) throw InvalidOperationError("Can't extract the last element of an empty list.");
    return item;
}

template <class T, class Test>
std::vector<T> Filter(const List<T>& items, Test filter) {
    BorrowedList<T> passed(items.Count());
    for (const T& item : items)
        if (filter(item)) passed->Add(item);
    return {passed->data(), passed->data() + passed->size()};
}
template <std::ranges::sized_range Range, class Mapper>
auto Map(const Range& items, Mapper mapper) {
    Require(items, "items");
    Require(mapper, "mapper");
    std::vector<std::decay_t<decltype(mapper(*items.begin()))>> mapped;
    mapped.reserve(std::size(items));
    for (const auto& item : items) mapped.push_back(mapper(item));
    return mapped;
}

// Calls the action for each element of a range, or replaces each element of a list by what the modifier makes of it
// (and, if it wants to know, its index).
template <std::ranges::range Range, class Callback>
    requires std::is_void_v<std::invoke_result_t<Callback&, std::ranges::range_reference_t<Range>>>
void ForAll(Range&& items, Callback action) {
    for (auto&& item : items) action(item);
}
template <class T, class Modifier>
    requires std::is_invocable_r_v<T, Modifier&, T&> || std::is_invocable_r_v<T, Modifier&, T&, int>
void ForAll(List<T>& items, Modifier modifier) {
    for (int i = 0; i < items.Count(); ++i) {
        T changed = [&] {
            if constexpr (requires { modifier(items[i], i); }) return modifier(items[i], i);
            else return modifier(items[i]);
        }();
        items[i] = std::move(changed);
    }
}

int RandomBelow(int count);  // of the session's random source

// Exchanges each element with any one of the list: not every order is equally likely.
template <class T>
void Shuffle(List<T>* items) {
    Require(items, "items");
    int count = items->Count();
    for (int i = 0; i < count; ++i) std::swap((*items)[i], (*items)[RandomBelow(count)]);
}

}  // namespace toolkit::CollectionUtil
