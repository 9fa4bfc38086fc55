#pragma once
#include <algorithm>
#include <cstdint>
#include <utility>
#include <vector>

#include "engine/base/Action.h"
#include "toolkit/core/Items.h"

namespace toolkit {

// Listeners that are called together, each once. They may come and go at any time, also while they are called: that takes
// effect at the next Invoke, before anybody is called. For tens of listeners, not for thousands.
template <class... Args>
class CallController {
public:
    using Listener = Action<Args...>;

    CallController() { activeItems.reserve(InitialActiveSize); }

    // Until the next Invoke an addition counts as one more and a removal as one less, whether or not they will change anything.
    int Count() const { return static_cast<int>(activeItems.size() + itemsToAdd.size()) - static_cast<int>(itemsToRemove.size()); }

    void AddListener(const Listener& listener) {
        Require(listener, "listener");
        if (activeItems.size() + itemsToAdd.size() > INT32_MAX)
            throw Error("Can't store anymore call listeners, the internal buffer has reached it's limits (2^31 registered listeners).");
        std::erase(itemsToRemove, listener);
        if (!Has(itemsToAdd, listener)) itemsToAdd.push_back(listener);
    }
    void RemoveListener(const Listener& listener) {
        Require(listener, "listener");
        std::erase(itemsToAdd, listener);
        if (!Has(itemsToRemove, listener)) itemsToRemove.push_back(listener);
    }
    bool ContainsListener(const Listener& listener) const {
        if (listener == nullptr) return false;
        return Has(itemsToAdd, listener) || (!Has(itemsToRemove, listener) && Has(activeItems, listener));
    }
    // Also ends the Invoke from which it is called.
    void Clear() { itemsToAdd.clear(), itemsToRemove.clear(), activeItems.clear(); }

    // An error in a listener ends this round and reaches the caller.
    void Invoke(Args... args) {
        for (const Listener& listener : std::exchange(itemsToRemove, {})) RemoveOld(listener);
        AddNew();
        for (size_t i = 0; i < activeItems.size(); ++i) activeItems[i](args...);
    }

    CallController& operator+=(const Listener& listener) { return AddListener(listener), *this; }
    CallController& operator-=(const Listener& listener) { return RemoveListener(listener), *this; }

private:
    static constexpr int InitialActiveSize = 64;

    static bool Has(const std::vector<Listener>& items, const Listener& listener) {
        return std::find(items.begin(), items.end(), listener) != items.end();
    }
    // The last one takes its place.
    void RemoveOld(const Listener& listener) {
        auto found = std::find(activeItems.begin(), activeItems.end(), listener);
        if (found == activeItems.end()) return;
        std::swap(*found, activeItems.back());
        activeItems.pop_back();
    }
    void AddNew() {
        std::erase_if(activeItems, [](const Listener& listener) { return !listener; });  // their owners are gone
        for (const Listener& listener : itemsToAdd)
            if (!Has(activeItems, listener)) activeItems.push_back(listener);
        itemsToAdd.clear();
    }

    std::vector<Listener> itemsToAdd, itemsToRemove, activeItems;
};

}  // namespace toolkit
