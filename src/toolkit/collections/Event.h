#pragma once
#include <algorithm>
#include <vector>

#include "engine/base/Action.h"

namespace toolkit {

// Tells its listeners at once, in the order in which they came. Unlike Signal it lets an error through: the rest of them isn't
// told, and whoever caused the event learns of it.
template <class... Args>
class Event {
public:
    void Add(Action<Args...> listener) {
        std::erase_if(listeners_, [](auto& listener) { return !listener; });  // their owners are gone
        listeners_.push_back(std::move(listener));
    }
    // The last that is equal.
    void Remove(const Action<Args...>& listener) {
        auto found = std::find(listeners_.rbegin(), listeners_.rend(), listener);
        if (found != listeners_.rend()) listeners_.erase(found.base() - 1);
    }
    void operator()(Args... args) const {
        auto listeners = listeners_;  // they may change while they are called
        for (auto& listener : listeners) listener(args...);
    }

private:
    std::vector<Action<Args...>> listeners_;
};

}  // namespace toolkit
