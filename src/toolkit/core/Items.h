#pragma once
#include <cstddef>
#include <initializer_list>
#include <iterator>

#include "toolkit/core/Errors.h"

namespace toolkit {

// A read-only view of elements in a row that belong to the caller: a List, a vector, an array, {1, 2, 3}. Or none at
// all: nullptr stands for a list that is absent, which is something else than an empty one.
template <class T>
class Items {
public:
    Items(std::nullptr_t) : absent_(true) {}
    Items(std::initializer_list<T> items) : data_(items.begin()), count_(static_cast<int>(items.size())) {}
    Items(const T* data, int count) : data_(data), count_(count) {}
    template <class List>
        requires requires(const List& list) { static_cast<const T*>(std::data(list)); }
    Items(const List& list) : data_(std::data(list)), count_(static_cast<int>(std::size(list))) {}

    bool IsAbsent() const { return absent_; }
    int Count() const { return count_; }
    const T& operator[](int index) const {
        if (index < 0 || index >= count_) throw OutOfRangeError("index");
        return data_[index];
    }

    const T* begin() const { return data_; }
    const T* end() const { return data_ + count_; }
    const T* data() const { return data_; }
    size_t size() const { return count_; }

private:
    const T* data_ = nullptr;
    int count_ = 0;
    bool absent_ = false;
};

// Pointers, handles and callbacks: what may be none.
template <class T>
concept Nullable = requires(const T& value) { value == nullptr, static_cast<bool>(value); };

// Raises the null-argument error for absent items, empty callbacks and null pointers.
template <class T>
void Require(const T& value, const char* argument) {
    if constexpr (requires { value.IsAbsent(); }) {
        if (value.IsAbsent()) throw NullArgumentError(argument);
    } else if constexpr (Nullable<T>) {
        if (value == nullptr) throw NullArgumentError(argument);
    }
}

}  // namespace toolkit
