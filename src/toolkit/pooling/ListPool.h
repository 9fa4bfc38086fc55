#pragma once
#include "toolkit/core/List.h"
#include "toolkit/pooling/Pool.h"

namespace toolkit {

// Keeps emptied lists with the room that they have grown to, and hands out the smallest that is large enough.
template <class T>
class ListPool final : public IPool<List<T>> {
public:
    using Item = std::unique_ptr<List<T>>;

    int MaxListCapacity() const { return maxListCapacity; }  // the room that an idle list may keep; at least 1
    void SetMaxListCapacity(int value) {
        maxListCapacity = std::max(1, value);
        for (Item& list : lists) Shrink(*list);
    }
    int MaxSize() const override { return maxSize; }
    void SetMaxSize(int value) override {
        maxSize = std::max(1, value);
        while (static_cast<int>(lists.size()) > maxSize) ExtractSmallest(0);
    }

    Item Get() override { return Get(0); }
    Item Get(int minCapacity) {
        Item list = ExtractSmallest(minCapacity);
        return list ? std::move(list) : std::make_unique<List<T>>();
    }
    void Put(Item item) override {
        Require(item, "item");
        item->Clear();
        if (static_cast<int>(lists.size()) >= maxSize) return;
        Shrink(*item);
        lists.push_back(std::move(item));
    }

private:
    void Shrink(List<T>& list) {
        if (list.Capacity() > maxListCapacity) list.SetCapacity(maxListCapacity);
    }
    Item ExtractSmallest(int requiredCapacity) {
        int best = -1;
        for (int i = 0; i < static_cast<int>(lists.size()); ++i) {
            int capacity = lists[i]->Capacity();
            if (capacity >= requiredCapacity && (best < 0 || capacity < lists[best]->Capacity())) best = i;
        }
        if (best < 0) return nullptr;
        Item found = std::move(lists[best]);
        if (best + 1 < static_cast<int>(lists.size())) lists[best] = std::move(lists.back());
        lists.pop_back();
        return found;
    }

    std::vector<Item> lists;
    int maxListCapacity = 4096;
    int maxSize = 128;
};

// The one list pool of T that all share. Never destroyed, like GlobalPool.
template <class T>
class GlobalListPool {
public:
    using Item = typename ListPool<T>::Item;

    static int MaxListCapacity() { return Shared().MaxListCapacity(); }
    static void SetMaxListCapacity(int value) { Shared().SetMaxListCapacity(value); }
    static int MaxSize() { return Shared().MaxSize(); }
    static void SetMaxSize(int value) { Shared().SetMaxSize(value); }
    static Item Get(int minCapacity = 0) { return Shared().Get(minCapacity); }
    static void Put(Item item) { Shared().Put(std::move(item)); }

private:
    static ListPool<T>& Shared() {
        static auto& pool = *new ListPool<T>;
        return pool;
    }
};

// A list borrowed from the shared pool until the end of the scope.
template <class T>
class BorrowedList {
public:
    explicit BorrowedList(int minCapacity = 0) : list_(GlobalListPool<T>::Get(minCapacity)) {}
    ~BorrowedList() { GlobalListPool<T>::Put(std::move(list_)); }
    BorrowedList(const BorrowedList&) = delete;
    BorrowedList& operator=(const BorrowedList&) = delete;
    List<T>& operator*() const { return *list_; }
    List<T>* operator->() const { return list_.get(); }

private:
    typename GlobalListPool<T>::Item list_;
};

}  // namespace toolkit
