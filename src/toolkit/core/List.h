#pragma once
#include <algorithm>
#include <initializer_list>
#include <vector>

#include "toolkit/core/Errors.h"

namespace toolkit {

// A growable array that tests every index, whose capacity can be read and set, and whose walk fails when elements are
// added, removed or reordered meanwhile. For inner loops, Items<T> and data() go without the last.
template <class T>
class List {
public:
    List() = default;
    List(std::initializer_list<T> items) : items_(items) {}
    explicit List(std::vector<T> items) : items_(std::move(items)) {}

    int Count() const { return static_cast<int>(items_.size()); }
    int Capacity() const { return static_cast<int>(items_.capacity()); }
    void SetCapacity(int capacity) {
        if (capacity < Count()) throw OutOfRangeError("capacity", "The capacity can't be below the count.");
        if (capacity == Capacity()) return;
        std::vector<T> moved;
        moved.reserve(capacity);
        std::move(items_.begin(), items_.end(), std::back_inserter(moved));
        items_ = std::move(moved);
        ++version_;
    }

    T& operator[](int index) { return items_[Tested(index, Count())]; }
    const T& operator[](int index) const { return items_[Tested(index, Count())]; }

    void Add(T item) { items_.push_back(std::move(item)), ++version_; }
    template <class Range>
    void AddRange(const Range& range) {
        for (const T& item : range) items_.push_back(item), ++version_;
    }
    void Insert(int index, T item) {
        items_.insert(items_.begin() + Tested(index, Count() + 1), std::move(item));
        ++version_;
    }
    void RemoveAt(int index) {
        items_.erase(items_.begin() + Tested(index, Count()));
        ++version_;
    }
    // The first that is equal; whether there was one.
    bool Remove(const T& item) {
        int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    // Keeps the capacity.
    void Clear() { items_.clear(), ++version_; }
    // Drops elements from the end, or adds copies of `filler`.
    void Resize(int count, const T& filler = T()) {
        if (count < 0) throw OutOfRangeError("count");
        items_.resize(count, filler);
        ++version_;
    }
    void Reverse() { std::reverse(items_.begin(), items_.end()), ++version_; }
    template <class Less>
    void Sort(Less less) {
        std::sort(items_.begin(), items_.end(), less);
        ++version_;
    }

    int IndexOf(const T& item) const {
        auto found = std::find(items_.begin(), items_.end(), item);
        return found == items_.end() ? -1 : static_cast<int>(found - items_.begin());
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }

    T* data() { return items_.data(); }
    const T* data() const { return items_.data(); }
    size_t size() const { return items_.size(); }

    friend bool operator==(const List& a, const List& b) { return a.items_ == b.items_; }

    template <class ListType, class Item>
    class Walk {
    public:
        using value_type = T;
        using difference_type = std::ptrdiff_t;
        explicit Walk(ListType* list) : list_(list), version_(list->version_) {}
        Item& operator*() const { return (*list_)[index_]; }
        Walk& operator++() {
            if (version_ != list_->version_) throw InvalidOperationError("The list was changed while it was walked.");
            ++index_;
            return *this;
        }
        void operator++(int) { ++*this; }
        bool operator==(std::default_sentinel_t) const { return index_ >= list_->Count(); }

    private:
        ListType* list_;
        int index_ = 0;
        unsigned version_;
    };
    Walk<List, T> begin() { return Walk<List, T>(this); }
    Walk<const List, const T> begin() const { return Walk<const List, const T>(this); }
    std::default_sentinel_t end() const { return {}; }

private:
    static int Tested(int index, int limit) {
        if (index < 0 || index >= limit) throw OutOfRangeError("index");
        return index;
    }

    std::vector<T> items_;
    unsigned version_ = 0;
};

}  // namespace toolkit
