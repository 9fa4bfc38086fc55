/*
 * Keeps pairs of item and point in one vector and scans it from the front to remove, move or cast
 * a shape. When duplicates are refused, a hash set holds a copy of each pair, so a change has to
 * reach both, or Add and Contains would disagree with the row. A walk points at the collection,
 * which must outlive it, and a change of the version number makes its next step throw.
 */
#pragma once
#include <algorithm>
#include <unordered_set>

#include "toolkit/collections/space/Search.h"
#include "toolkit/collections/space/SpatialCollections.h"
#include "toolkit/core/CommonUtil.h"

namespace toolkit {

// Items at points, in a plain row: for small sets, and to test the trees against. Places are the same only when they are
// exactly equal.
template <class T>
class Simple3DCollection {
public:
    explicit Simple3DCollection(bool allowDuplicates) : allowDuplicates(allowDuplicates) {}
    Simple3DCollection(int capacity, bool allowDuplicates) : allowDuplicates(allowDuplicates) {
        // Tested before reserve, where a negative number would turn into a huge unsigned size.
        if (capacity < 0) throw OutOfRangeError("capacity");
        items.reserve(capacity);
    }

    bool AllowsDuplicates() const { return allowDuplicates; }
    int Count() const { return static_cast<int>(items.size()); }

    void Add(T item, Vec3 position) {
        Pair pair{std::move(item), position};
        // The set takes its copy here, before the pair is moved into the row. A refused pair
        // leaves the version alone, so running walks go on.
        if (!allowDuplicates && !lookup.insert(pair).second) return;
        items.push_back(std::move(pair));
        ++version;
    }
    bool Contains(const T& item, Vec3 position) const {
        if (!allowDuplicates) return lookup.contains({item, position});
        return std::find(items.begin(), items.end(), Pair{item, position}) != items.end();
    }
    // The last one takes its place.
    bool Remove(const T& item, Vec3 position) {
        auto found = std::find(items.begin(), items.end(), Pair{item, position});
        if (found == items.end()) return false;
        // Must come before the swap, after which found refers to another pair. With duplicates
        // allowed the set is empty and this does nothing.
        lookup.erase(*found);
        std::swap(*found, items.back());
        items.pop_back();
        ++version;
        return true;
    }
    // Onto a place that refuses it because the same item is there already, it becomes one with that.
    bool MoveItem(const T& item, Vec3 from, Vec3 to) {
        auto found = std::find(items.begin(), items.end(), Pair{item, from});
        if (found == items.end()) return false;
        // The hash includes the position, so the old pair has to leave the set before its position
        // changes.
        lookup.erase(*found);
        found->position = to;
        if (!allowDuplicates && !lookup.insert(*found).second) items.erase(found);
        ++version;
        return true;
    }
    void Clear() {
        items.clear(), lookup.clear();
        ++version;
    }

    template <IVolume Shape>
    auto ShapeCast(Shape shape) const {
        return Search(Walk<Shape>(this, std::move(shape)));
    }
    auto begin() const { return ShapeCast(VolumeAll()).begin(); }
    std::default_sentinel_t end() const { return {}; }

private:
    struct Pair {
        T item;
        Vec3 position;
        bool operator==(const Pair&) const = default;
    };
    struct Hash {
        size_t operator()(const Pair& pair) const { return CommonUtil::HashCode(pair.item, pair.position); }
    };

    template <class Shape>
    class Walk {
    public:
        using Item = T;
        static constexpr const char* CHANGED = "The collection was changed while it was walked.";
        static bool MayEnd() { return false; }

        Walk(const Simple3DCollection* collection, Shape shape) : collection_(collection), shape_(std::move(shape)) {}
        unsigned Version() const { return collection_->version; }
        // The index is already past the item returned, so the next call resumes behind it. The
        // pointer leads into the vector and is good only until the next change.
        const T* Next() {
            while (index_ < collection_->items.size()) {
                const Pair& pair = collection_->items[index_++];
                if (shape_.ContainsPoint(pair.position)) return &pair.item;
            }
            return nullptr;
        }

    private:
        const Simple3DCollection* collection_;
        Shape shape_;
        size_t index_ = 0;
    };

    std::vector<Pair> items;
    std::unordered_set<Pair, Hash> lookup;  // the same pairs, when duplicates are refused
    const bool allowDuplicates;
    unsigned version = 0;
};

}  // namespace toolkit
