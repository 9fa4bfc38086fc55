#pragma once
#include <utility>
#include <vector>

#include "toolkit/core/CommonUtil.h"

namespace toolkit {

// Values by key, in a search tree whose two sides differ by one level at most, everywhere, and whose nodes lie in one array.
// With 10,000 keys, numbers or texts, it finds, adds and removes no faster than std::map, which can also be walked in order.
// It wins where whole trees are copied and dropped: for numbers that takes a fiftieth of the time.
template <class TKey, class TValue>
class AvlTree {
public:
    int Count() const { return count; }

    // Valid until the tree changes.
    const TValue& operator[](const TKey& key) const {
        int found = Find(key);
        if (found == NONE) throw ArgumentError("key", "The key isn't part of this collection.");
        return nodes[found].value;
    }
    bool ContainsKey(const TKey& key) const { return Find(key) != NONE; }
    bool TryGet(const TKey& key, TValue& value) const {
        int found = Find(key);
        value = found == NONE ? TValue() : nodes[found].value;
        return found != NONE;
    }

    // False, and nothing changes, when the key is there.
    bool Add(TKey key, TValue value) {
        int before = count;
        root = Insert(root, key, value, false);
        return count > before;
    }
    void SetValue(TKey key, TValue value) { root = Insert(root, key, value, true); }
    bool Remove(const TKey& key) {
        int removed = NONE;
        root = Extract(root, key, removed);
        if (removed == NONE) return false;
        nodes[removed] = {};
        nodes[removed].below[LEFT] = firstFree;
        firstFree = removed;
        --count;
        return true;
    }

private:
    static constexpr int NONE = -1;

    enum Side { LEFT, RIGHT };  // smaller and larger keys
    struct AvlNode {
        TKey key{};
        TValue value{};
        int height = 1;  // a leaf has 1
        int below[2]{NONE, NONE};
    };

    int Find(const TKey& key) const {
        int at = root;
        while (at != NONE) {
            int order = CompareTo(key, nodes[at].key);
            if (order == 0) break;
            at = nodes[at].below[order > 0];
        }
        return at;
    }

    // These answer what takes the place of the given subtree.
    int Insert(int at, TKey& key, TValue& value, bool replace) {
        if (at == NONE) return NewNode(std::move(key), std::move(value));
        int order = CompareTo(key, nodes[at].key);
        if (order == 0) {
            if (replace) nodes[at].value = std::move(value);
            return at;
        }
        int height = Height(nodes[at].below[order > 0]);
        int child = Insert(nodes[at].below[order > 0], key, value, replace);
        nodes[at].below[order > 0] = child;
        return Height(child) == height ? at : Rebalance(at);
    }
    int Extract(int at, const TKey& key, int& removed) {
        if (at == NONE) return NONE;
        auto& below = nodes[at].below;
        if (int order = CompareTo(key, nodes[at].key)) {
            int& child = below[order > 0];
            int height = Height(child);
            child = Extract(child, key, removed);
            return Height(child) == height ? at : Rebalance(at);
        }
        removed = at;
        if (below[LEFT] == NONE) return below[RIGHT];
        if (below[RIGHT] == NONE) return below[LEFT];
        int next = NONE;  // the next larger key takes its place
        int rest = ExtractFirst(below[RIGHT], next);
        nodes[next].below[LEFT] = below[LEFT];
        nodes[next].below[RIGHT] = rest;
        return Rebalance(next);
    }
    int ExtractFirst(int at, int& first) {
        auto& below = nodes[at].below;
        if (below[LEFT] == NONE) {
            first = at;
            return below[RIGHT];
        }
        below[LEFT] = ExtractFirst(below[LEFT], first);
        return Rebalance(at);
    }

    int Rebalance(int at) {
        auto& below = nodes[at].below;
        int left = Height(below[LEFT]), right = Height(below[RIGHT]);
        if (std::abs(left - right) <= 1) {
            nodes[at].height = 1 + std::max(left, right);
            return at;
        }
        Side high = left > right ? LEFT : RIGHT, low = left > right ? RIGHT : LEFT;
        auto& next = nodes[below[high]].below;
        if (Height(next[low]) > Height(next[high])) below[high] = Rotate(below[high], low);
        return Rotate(at, high);
    }
    // Its child on that side comes up, and it goes below that.
    int Rotate(int at, Side side) {
        int top = nodes[at].below[side];
        nodes[at].below[side] = nodes[top].below[!side];
        nodes[top].below[!side] = at;
        Measure(at), Measure(top);
        return top;
    }
    int Height(int at) const { return at == NONE ? 0 : nodes[at].height; }
    void Measure(int at) { nodes[at].height = 1 + std::max(Height(nodes[at].below[LEFT]), Height(nodes[at].below[RIGHT])); }

    int NewNode(TKey key, TValue value) {
        ++count;
        int at = firstFree;
        if (at == NONE) {
            at = static_cast<int>(nodes.size());
            nodes.emplace_back();
        } else {
            firstFree = std::exchange(nodes[at].below[LEFT], NONE);
        }
        nodes[at].key = std::move(key);
        nodes[at].value = std::move(value);
        return at;
    }

    std::vector<AvlNode> nodes;
    int root = NONE;
    int firstFree = NONE;  // of the nodes that are no longer used, each naming the next on its left
    int count = 0;
};

}  // namespace toolkit
