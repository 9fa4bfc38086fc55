#pragma once
#include <algorithm>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Log.h"

// A list of listeners, called in the order in which they were added. May change while it fires: what is removed
// isn't called any more, what is added waits for the next time. An error in one listener doesn't keep the others out.
template <class... Args>
class Signal {
public:
    void Add(Action<Args...> listener) { listeners_.push_back(std::move(listener)); }
    // Adds it unless it is already there; then it keeps its place.
    void AddOnce(Action<Args...> listener) {
        if (!Has(listener)) Add(std::move(listener));
    }
    // Takes away one that is equal.
    void Remove(const Action<Args...>& listener) {
        auto found = std::find(listeners_.begin(), listeners_.end(), listener);
        if (found == listeners_.end()) return;
        if (firing_) *found = nullptr;
        else listeners_.erase(found);
    }
    void Clear() {
        if (firing_) std::fill(listeners_.begin(), listeners_.end(), nullptr);
        else listeners_.clear();
    }
    bool Has(const Action<Args...>& listener) const {
        return std::find(listeners_.begin(), listeners_.end(), listener) != listeners_.end();
    }
    bool IsEmpty() const {
        return std::none_of(listeners_.begin(), listeners_.end(), [](auto& listener) { return bool(listener); });
    }

    void operator()(Args... args) {
        ++firing_;
        for (size_t i = 0, count = listeners_.size(); i < count; ++i) {
            auto listener = listeners_[i];
            Guarded("listener", [&] { listener(args...); });
        }
        if (--firing_ == 0) std::erase_if(listeners_, [](auto& listener) { return !listener; });
    }

private:
    std::vector<Action<Args...>> listeners_;
    int firing_ = 0;
};
