#pragma once
#include <string>

#include "toolkit/collections/Event.h"
#include "toolkit/core/List.h"

namespace toolkit {

enum class CollectionAction { Add, Remove, Replace, Move, Reset };

// What happened to a collection: the items that came and went, and where the first of them is or was (-1: nobody says).
// After a Reset anything may be different.
template <class T>
struct CollectionChange {
    CollectionAction action = CollectionAction::Reset;
    std::vector<T> newItems, oldItems;
    int newIndex = -1, oldIndex = -1;
};

// A collection that tells of its changes.
template <class Collection, class T>
concept INotifyCollectionChanged =
    requires(Collection& collection, Action<const CollectionChange<T>&> listener) { collection.CollectionChanged.Add(listener); };
// A handle of an object that tells which of its properties has changed.
template <class Item>
concept INotifyPropertyChanged = requires(const Item& item, Action<const std::string&> listener) { item->PropertyChanged.Add(listener); };

// A list that tells of every change, after it happened. Several neighbours may change at once.
template <class T>
class ObservableList {
public:
    Event<const CollectionChange<T>&> CollectionChanged;

    ObservableList() = default;
    ObservableList(std::initializer_list<T> items) : items_(items) {}

    int Count() const { return items_.Count(); }
    const T& operator[](int index) const { return items_[index]; }
    int IndexOf(const T& item) const { return items_.IndexOf(item); }
    bool Contains(const T& item) const { return items_.Contains(item); }
    auto begin() const { return items_.begin(); }
    auto end() const { return items_.end(); }

    void Add(T item) { Insert(Count(), std::move(item)); }
    void Insert(int index, T item) { InsertRange(index, {std::move(item)}); }
    void InsertRange(int index, std::vector<T> items) {
        if (index < 0 || index > Count()) throw OutOfRangeError("index");
        for (size_t i = 0; i < items.size(); ++i) items_.Insert(index + static_cast<int>(i), items[i]);
        CollectionChanged({CollectionAction::Add, std::move(items), {}, index, -1});
    }
    bool Remove(const T& item) {
        int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    void RemoveAt(int index) { RemoveRange(index, 1); }
    void RemoveRange(int index, int count) {
        std::vector<T> gone = Range(index, count);
        for (int i = 0; i < count; ++i) items_.RemoveAt(index);
        CollectionChanged({CollectionAction::Remove, {}, std::move(gone), -1, index});
    }
    void Set(int index, T item) { SetRange(index, {std::move(item)}); }
    void SetRange(int index, std::vector<T> items) {
        std::vector<T> gone = Range(index, static_cast<int>(items.size()));
        std::copy(items.begin(), items.end(), items_.data() + index);
        CollectionChanged({CollectionAction::Replace, std::move(items), std::move(gone), index, index});
    }
    // Afterwards the first of them is at the index `to`.
    void Move(int from, int to, int count = 1) {
        std::vector<T> moved = Range(from, count);
        Range(to, count);
        T* data = items_.data();
        if (from < to) std::rotate(data + from, data + from + count, data + to + count);
        else std::rotate(data + to, data + from, data + from + count);
        CollectionChanged({CollectionAction::Move, moved, moved, to, from});
    }
    void Clear() {
        items_.Clear();
        CollectionChanged({});
    }

private:
    std::vector<T> Range(int index, int count) const {
        if (index < 0 || index > Count()) throw OutOfRangeError("index");
        if (count < 0 || count > Count() - index) throw OutOfRangeError("count");
        return {items_.data() + index, items_.data() + index + count};
    }

    List<T> items_;
};

}  // namespace toolkit
