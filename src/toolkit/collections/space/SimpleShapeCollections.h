/*
 * Keeps items with an extent in a vector and finds them by a linear scan. The base template does
 * the storing, comparing and walking for any place that has an Approximately overload; the two
 * collections below wrap its protected methods and supply the geometric tests for their searches.
 * Changes raise a version number, by which a walk under way notices them and throws. Searches by
 * radius or bounds return finished vectors instead.
 */
#pragma once
#include <algorithm>

#include "toolkit/collections/space/Search.h"
#include "toolkit/collections/space/SpatialCollections.h"

namespace toolkit {

// Items with a place of some kind, in a plain row. The same item is kept once at (approximately) the same place.
template <class T, class Place>
class SimplePlaces {
public:
    int Count() const { return static_cast<int>(items.size()); }
    void Clear() { items.clear(), ++version; }
    auto begin() const { return Search(Walk{this}).begin(); }
    std::default_sentinel_t end() const { return {}; }

protected:
    // An item already there leaves row and version untouched: the comma puts both the insertion
    // and the count under the condition.
    void AddAt(T item, const Place& place) {
        if (!ContainsAt(item, place)) items.push_back({std::move(item), place}), ++version;
    }
    bool ContainsAt(const T& item, const Place& place) const { return Find(item, place) < items.size(); }
    bool MoveTo(const T& item, const Place& from, const Place& to) {
        size_t index = Find(item, from);
        if (index == items.size()) return false;
        items[index].place = to;
        ++version;
        return true;
    }
    // The last one takes its place.
    bool RemoveAt(const T& item, const Place& place) {
        size_t index = Find(item, place);
        if (index == items.size()) return false;
        // Closes the gap without shifting the rest, at the price of the order: taking B out of A,
        // B, C, D leaves A, D, C.
        std::swap(items[index], items.back());
        items.pop_back();
        ++version;
        return true;
    }
    // The result holds copies in row order, so the caller may change the collection while going
    // through it.
    template <class Test>
    std::vector<T> Where(Test test) const {
        std::vector<T> found;
        for (const ItemEntry& entry : items)
            if (test(entry.place)) found.push_back(entry.item);
        return found;
    }

private:
    struct ItemEntry {
        T item;
        Place place;
    };
    struct Walk {
        using Item = T;
        static constexpr const char* CHANGED = "The collection was changed while it was walked.";
        static bool MayEnd() { return false; }
        const SimplePlaces* collection;
        size_t index = 0;
        unsigned Version() const { return collection->version; }
        const T* Next() { return index < collection->items.size() ? &collection->items[index++].item : nullptr; }
    };

    // Answers the index of the first match, or items.size() when there is none, which the callers
    // test for before they use it.
    size_t Find(const T& item, const Place& place) const {
        size_t index = 0;
        while (index < items.size() && !(Approximately(items[index].place, place) && items[index].item == item)) ++index;
        return index;
    }

    std::vector<ItemEntry> items;
    unsigned version = 0;
};

// Items with a box.
template <class T>
class Simple3DBoundsCollection : public SimplePlaces<T, Box> {
public:
    // The base class depends on T, so its methods are found only through this->.
    void Add(T item, const Box& bounds) { this->AddAt(std::move(item), bounds); }
    bool Contains(const T& item, const Box& bounds) const { return this->ContainsAt(item, bounds); }
    bool MoveItem(const T& item, const Box& oldBounds, const Box& newBounds) { return this->MoveTo(item, oldBounds, newBounds); }
    bool Remove(const T& item, const Box& bounds) { return this->RemoveAt(item, bounds); }

    // Compares squares, which saves the root; a box at exactly the radius still counts.
    std::vector<T> FindInRadius(Vec3 center, float radius) const {
        return this->Where([&](const Box& box) { return box.SqDistance(center) <= radius * radius; });
    }
    std::vector<T> FindInBounds(const Box& bounds) const {
        return this->Where([&](const Box& box) { return box.Intersects(bounds); });
    }
};

struct Ball {
    Vec3 position;
    float radius = 0;
};
// Find is declared earlier but still reaches this overload, because argument-dependent lookup
// searches the namespace of Ball when the template is instantiated.
inline bool Approximately(const Ball& a, const Ball& b) {
    return Approximately(a.position, b.position) && Approximately(a.radius, b.radius);
}

// Items with a ball.
template <class T>
class Simple3DSphereCollection : public SimplePlaces<T, Ball> {
public:
    void Add(T item, Vec3 position, float radius) { this->AddAt(std::move(item), {position, radius}); }
    bool Contains(const T& item, Vec3 position, float radius) const { return this->ContainsAt(item, {position, radius}); }
    bool MoveAndResizeItem(const T& item, Vec3 oldPosition, float oldRadius, Vec3 newPosition, float newRadius) {
        return this->MoveTo(item, {oldPosition, oldRadius}, {newPosition, newRadius});
    }
    bool Remove(const T& item, Vec3 position, float radius) { return this->RemoveAt(item, {position, radius}); }

    std::vector<T> FindInRadius(Vec3 center, float radius) const {
        return this->Where([&](const Ball& ball) {
            // Two balls meet when their centres are no further apart than both radii together:
            // with radii 1 and 2 the reach is 3, and centres 3 apart still count, as 9 <= 9.
            float reach = ball.radius + radius;
            return (center - ball.position).SqLength() <= reach * reach;
        });
    }
    std::vector<T> FindInBounds(const Box& bounds) const {
        // The ball meets the box when the box comes as near to its centre as its own radius, so a
        // centre outside the bounds can still count.
        return this->Where([&](const Ball& ball) { return bounds.SqDistance(ball.position) <= ball.radius * ball.radius; });
    }
};

}  // namespace toolkit
