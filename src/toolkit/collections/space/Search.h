#pragma once
#include <iterator>
#include <optional>
#include <utility>

#include "toolkit/core/Errors.h"

namespace toolkit {

// The items that a walk through a collection finds, one at a time, while they are asked for:
//
//     for (Guest* guest : guests.ShapeCast(Sphere(here, 3))) ...
//
// It may be gone through again and again. It fails at its next item when the collection was changed meanwhile.
//
// A Walk has Next(), which answers a pointer to the next item or nullptr; Version(), which grows with every change of the
// collection; CHANGED, what to say then; and MayEnd(): whether a change after the last item is no failure.
template <class Walk>
class Search {
public:
    using Item = typename Walk::Item;

    explicit Search(Walk start) : start_(std::move(start)) {}

    class Step {
    public:
        using value_type = Item;
        using difference_type = std::ptrdiff_t;

        explicit Step(const Walk& start) : walk_(start), version_(walk_.Version()), next_(walk_.Next()) { ++*this; }
        const Item& operator*() const { return *item_; }
        Step& operator++() {
            const Item* next = std::exchange(next_, nullptr);  // found a step earlier, to know whether this is the end
            item_.reset();
            if (version_ != walk_.Version() && (next || !walk_.MayEnd())) throw InvalidOperationError(Walk::CHANGED);
            if (!next) return *this;
            item_ = *next;
            next_ = walk_.Next();
            return *this;
        }
        void operator++(int) { ++*this; }
        bool operator==(std::default_sentinel_t) const { return !item_; }

    private:
        Walk walk_;
        unsigned version_;
        const Item* next_;
        std::optional<Item> item_;  // a copy: the collection may lose it while it is looked at
    };
    Step begin() const { return Step(start_); }
    std::default_sentinel_t end() const { return {}; }

private:
    Walk start_;
};

}  // namespace toolkit
