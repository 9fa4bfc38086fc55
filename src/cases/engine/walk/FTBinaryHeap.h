#pragma once
#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

namespace cases {

// Gives out the least of its items first. An item's key may fall while it waits here: see TryUpAdjust.
template <class T, class Less>
class FTBinaryHeap {
public:
    int Count() const { return static_cast<int>(items_.size()); }
    const std::vector<T>& Items() const { return items_; }
    void Clear() { items_.clear(); }

    void Enqueue(T item) {
        items_.push_back(std::move(item));
        Up(items_.size() - 1);
    }
    T Dequeue() {
        if (items_.empty()) throw std::logic_error("An empty heap has no least item");
        std::swap(items_.front(), items_.back());
        T least = std::move(items_.back());
        items_.pop_back();
        Down();
        return least;
    }
    // Its key has fallen.
    void TryUpAdjust(const T& item) {
        auto found = std::find(items_.begin(), items_.end(), item);
        if (found != items_.end()) Up(found - items_.begin());
    }

private:
    void Up(size_t i) {
        for (size_t parent; i > 0 && Less()(items_[i], items_[parent = (i - 1) / 2]); i = parent) std::swap(items_[i], items_[parent]);
    }
    void Down() {
        for (size_t i = 0, child; (child = 2 * i + 1) < items_.size(); i = child) {
            if (child + 1 < items_.size() && Less()(items_[child + 1], items_[child])) ++child;
            if (!Less()(items_[child], items_[i])) return;
            std::swap(items_[i], items_[child]);
        }
    }

    std::vector<T> items_;
};

}  // namespace cases
