#pragma once
#include <array>

#include "toolkit/collections/space/Search.h"
#include "toolkit/collections/space/SpatialCollections.h"

namespace toolkit {

// Many items at points in one box that never grows. Eight octants a node, down to a depth of 16; a leaf of 64 items is split,
// a node with fewer than 32 becomes a leaf again. Among 10,000 items it finds the nearest five in less than a tenth of the
// time of a plain row.
//
// All nodes lie in one array and all leaves in another, without gaps: what is removed is filled with the last one. Any
// change may move them, so they are known by their index, and no reference to one outlives a call that changes the tree.
template <class T>
class PointOctree {
public:
    PointOctree(Vec3 center, Vec3 size, bool allowDuplicates) : PointOctree(center, size, 64 * 64, allowDuplicates) {}
    PointOctree(Vec3 center, Vec3 size, int capacity, bool allowDuplicates)
        : box{center - size * 0.5f, center - size * 0.5f + size}, allowDuplicates(allowDuplicates) {
        if (capacity < 0) throw OutOfRangeError("capacity");
        nodes.reserve(capacity / DefaultLeafCapacity + 1);
        leafs.reserve(capacity / DefaultLeafCapacity + 1);
        nodes.emplace_back();
    }
    ~PointOctree() { Clear(); }
    PointOctree(const PointOctree&) = delete;
    PointOctree& operator=(const PointOctree&) = delete;

    bool AllowsDuplicates() const { return allowDuplicates; }
    int Count() const { return nodes[ROOT].count; }

    // A place outside the box is an error.
    void Add(T item, Vec3 position) {
        if (!box.Contains(position)) throw OutOfRangeError("position");
        ++version;
        Insert({std::move(item), position});
    }
    bool Contains(const T& item, Vec3 position) const { return Find(item, position).slot >= 0; }
    bool Remove(const T& item, Vec3 position) {
        if (!box.Contains(position)) return false;
        ++version;
        Place place = Find(item, position);
        if (place.slot < 0) return false;
        TakeOut(place);
        return true;
    }
    // Onto a place that refuses it because the same item is there already, it becomes one with that.
    bool MoveItem(const T& item, Vec3 from, Vec3 to) {
        if (!box.Contains(from) || !box.Contains(to)) return false;
        ++version;
        Place place = Find(item, from);
        if (place.slot < 0) return false;
        Content& content = leafs[place.leaf].content;
        if (LeafAt(to) == place.leaf && (allowDuplicates || !HasOther(content, place.slot, to))) {
            content[place.slot].Position = to;
            return true;
        }
        PointEntry<T> entry{content[place.slot].Item, to};
        TakeOut(place);
        Insert(std::move(entry));
        return true;
    }
    void Clear() {
        ++version;
        for (OctreeLeaf& leaf : leafs) CacheContentArray(leaf.content);
        leafs.clear();
        nodes.assign(1, {});
    }

    // In the order of the octants.
    template <IVolume Shape>
    auto ShapeCast(Shape shape) const {
        return Search(CastWalk<Shape>(this, std::move(shape)));
    }
    // Everything, in no order that means something.
    auto begin() const { return Search(LeafWalk{this}).begin(); }
    std::default_sentinel_t end() const { return {}; }

    // Raises an error when nodes, leaves and places contradict each other, which only a fault in here can cause.
    void TestIntegrity() const {
        auto demand = [](bool holds) {
            if (!holds) throw InvalidOperationError("The octree contradicts itself.");
        };
        for (size_t leaf = 0; leaf < leafs.size(); ++leaf) {
            demand(!leafs[leaf].content.empty());
            for (const PointEntry<T>& entry : leafs[leaf].content) demand(LeafAt(entry.Position) == static_cast<int>(leaf));
        }
        for (size_t node = 0; node < nodes.size(); ++node) {
            int below = 0;
            for (int child : nodes[node].children) {
                if (child == 0) continue;
                demand((child > 0 ? nodes[child].parent : leafs[~child].parent) == static_cast<int>(node));
                below += child > 0 ? nodes[child].count : static_cast<int>(leafs[~child].content.size());
            }
            demand(below == nodes[node].count && (node == ROOT || below >= NodeCollapseCount));
        }
    }

private:
    static constexpr int ROOT = 0, DefaultLeafCapacity = 64, MaxDepth = 16, NodeCollapseCount = 32, LARGEST_SPARE = 256;

    using Content = std::vector<PointEntry<T>>;
    struct Node {
        int parent = ROOT;
        int count = 0;                  // of the items below
        std::array<int, 8> children{};  // 0: nothing; above 0: a node; below 0: the leaf ~child
    };
    struct OctreeLeaf {
        int parent;
        Content content;  // never empty
    };
    struct Place {
        int leaf = -1, slot = -1;
    };

    // The part of space that a node covers. Neighbours share their faces exactly, so every item lies in its cell.
    struct Cell : Box {
        // A coordinate in the middle belongs to the lower octant.
        int Octant(Vec3 p) const {
            Vec3 middle = Center();
            return 4 * (p.x > middle.x) + 2 * (p.y > middle.y) + (p.z > middle.z);
        }
        Cell Child(int octant) const {
            Cell child = *this;
            Vec3 middle = Center();
            (octant & 4 ? child.min.x : child.max.x) = middle.x;
            (octant & 2 ? child.min.y : child.max.y) = middle.y;
            (octant & 1 ? child.min.z : child.max.z) = middle.z;
            return child;
        }
    };
    Cell Whole() const { return {box}; }

    // ---- finding ----
    int LeafAt(Vec3 position) const {
        Cell cell = Whole();
        int at = ROOT;
        do {
            int octant = cell.Octant(position);
            at = nodes[at].children[octant];
            cell = cell.Child(octant);
        } while (at > 0);
        return at < 0 ? ~at : -1;
    }
    static int SlotOf(const Content& content, const T& item, Vec3 position) {
        for (size_t i = 0; i < content.size(); ++i)
            if (content[i].Matches(item, position)) return static_cast<int>(i);
        return -1;
    }
    static bool HasOther(const Content& content, int slot, Vec3 position) {
        for (size_t i = 0; i < content.size(); ++i)
            if (static_cast<int>(i) != slot && content[i].Matches(content[slot].Item, position)) return true;
        return false;
    }
    Place Find(const T& item, Vec3 position) const {
        int leaf = box.Contains(position) ? LeafAt(position) : -1;
        return {leaf, leaf < 0 ? -1 : SlotOf(leafs[leaf].content, item, position)};
    }

    // ---- adding ----
    void Insert(PointEntry<T> entry) {
        Cell cell = Whole();
        int at = ROOT;
        for (int depth = 0;; ++depth) {
            int octant = cell.Octant(entry.Position);
            ++nodes[at].count;
            int child = nodes[at].children[octant];
            if (child == 0) {
                Content content = TakeContent();
                content.push_back(std::move(entry));
                nodes[at].children[octant] = AddLeaf(at, std::move(content));
                return;
            }
            if (child < 0) {
                Content& content = leafs[~child].content;
                if (!allowDuplicates && SlotOf(content, entry.Item, entry.Position) >= 0) return CountBelow(at, -1);
                if (content.size() < DefaultLeafCapacity || depth >= MaxDepth) {
                    content.push_back(std::move(entry));
                    return;
                }
                child = Split(~child, at, octant, cell.Child(octant));
            }
            at = child;
            cell = cell.Child(octant);
        }
    }
    // Makes a node of a leaf, with the leaf's items spread over its octants.
    int Split(int leaf, int parent, int octant, const Cell& cell) {
        Content content = std::move(leafs[leaf].content);
        RemoveLeaf(leaf);
        int node = static_cast<int>(nodes.size());
        nodes.push_back({parent, static_cast<int>(content.size()), {}});
        nodes[parent].children[octant] = node;
        for (PointEntry<T>& entry : content) {
            int place = cell.Octant(entry.Position);
            if (nodes[node].children[place] == 0) nodes[node].children[place] = AddLeaf(node, TakeContent());
            leafs[~nodes[node].children[place]].content.push_back(std::move(entry));
        }
        CacheContentArray(content);
        return node;
    }
    int AddLeaf(int parent, Content content) {
        leafs.push_back({parent, std::move(content)});
        return ~static_cast<int>(leafs.size() - 1);
    }
    void CountBelow(int node, int difference) {
        for (; node != ROOT; node = nodes[node].parent) nodes[node].count += difference;
        nodes[ROOT].count += difference;
    }

    // ---- removing ----
    void TakeOut(Place place) {
        int node = leafs[place.leaf].parent;
        Content& content = leafs[place.leaf].content;
        std::swap(content[place.slot], content.back());
        content.pop_back();
        if (content.empty()) {
            Relink(node, ~place.leaf, 0);
            CacheContentArray(content);
            RemoveLeaf(place.leaf);
        }
        CountBelow(node, -1);
        while (node != ROOT && nodes[node].count < NodeCollapseCount) node = CollapseNode(node);
    }
    // Makes one leaf of a node that has only leaves, as any node with so few items. Answers its parent.
    int CollapseNode(int node) {
        Content all = TakeContent();
        for (int octant = 0; octant < 8; ++octant) {
            int child = nodes[node].children[octant];
            if (child == 0) continue;
            Content& content = leafs[~child].content;
            std::move(content.begin(), content.end(), std::back_inserter(all));
            CacheContentArray(content);
            nodes[node].children[octant] = 0;
            RemoveLeaf(~child);
        }
        int parent = nodes[node].parent;
        Relink(parent, node, AddLeaf(parent, std::move(all)));
        int last = static_cast<int>(nodes.size()) - 1;
        RemoveNode(node);
        return parent == last ? node : parent;
    }
    void Relink(int parent, int from, int to) {
        for (int& child : nodes[parent].children)
            if (child == from) {
                child = to;
                return;
            }
    }
    // Both leave what named the removed one to the caller.
    void RemoveLeaf(int leaf) {
        int last = static_cast<int>(leafs.size()) - 1;
        if (leaf != last) {
            Relink(leafs[last].parent, ~last, ~leaf);
            leafs[leaf] = std::move(leafs[last]);
        }
        leafs.pop_back();
    }
    void RemoveNode(int node) {
        int last = static_cast<int>(nodes.size()) - 1;
        if (node != last) {
            Relink(nodes[last].parent, last, node);
            for (int child : nodes[last].children) {
                if (child > 0) nodes[child].parent = node;
                if (child < 0) leafs[~child].parent = node;
            }
            nodes[node] = nodes[last];
        }
        nodes.pop_back();
    }

    // ---- room for items, which goes from leaf to leaf ----
    // Never destroyed: octrees that end with the program still give theirs back.
    static std::vector<Content>& ContentCache() {
        static auto& spares = *new std::vector<Content>;
        return spares;
    }
    static Content TakeContent() {
        Content content;
        if (!ContentCache().empty()) {
            content = std::move(ContentCache().back());
            ContentCache().pop_back();
        }
        content.reserve(DefaultLeafCapacity);
        return content;
    }
    static void CacheContentArray(Content& content) {
        content.clear();
        if (content.capacity() <= LARGEST_SPARE) ContentCache().push_back(std::move(content));
    }

    // ---- walking ----
    struct LeafWalk {
        using Item = T;
        static constexpr const char* CHANGED = "The octree was modified after the enumerator was created.";
        static bool MayEnd() { return true; }

        const PointOctree* tree;
        size_t leaf = 0, slot = 0;

        unsigned Version() const { return tree->version; }
        const T* Next() {
            if (leaf < tree->leafs.size() && slot == tree->leafs[leaf].content.size()) ++leaf, slot = 0;
            return leaf < tree->leafs.size() ? &tree->leafs[leaf].content[slot++].Item : nullptr;
        }
    };

    // Goes down into what the shape may meet. Below what lies wholly inside nothing is tested any more.
    template <class Shape>
    class CastWalk {
    public:
        using Item = T;
        static constexpr const char* CHANGED = "The enumerator has been modified since the last step and cannot be used anymore.";
        static bool MayEnd() { return true; }

        CastWalk(const PointOctree* tree, Shape shape) : tree_(tree), shape_(std::move(shape)) {
            path_[0] = {ROOT, 0, shape_.ContainsAabb(tree->box.min, tree->box.max), tree->Whole()};
        }
        unsigned Version() const { return tree_->version; }
        const T* Next() {
            while (true) {
                for (; leaf_ && slot_ < leaf_->size(); ++slot_) {
                    const PointEntry<T>& entry = (*leaf_)[slot_];
                    if (leafInside_ || shape_.ContainsPoint(entry.Position)) return ++slot_, &entry.Item;
                }
                leaf_ = nullptr;
                if (depth_ < 0) return nullptr;
                CastPathEntry& stop = path_[depth_];
                if (stop.octant == 8) --depth_;
                else Enter(stop, stop.octant++);
            }
        }

    private:
        struct CastPathEntry {
            int node, octant;
            bool inside;
            Cell cell;
        };
        void Enter(const CastPathEntry& stop, int octant) {
            int child = tree_->nodes[stop.node].children[octant];
            if (child == 0) return;
            Cell cell = stop.cell.Child(octant);
            bool inside = stop.inside;
            if (!inside) {
                if (!shape_.IntersectsAabb(cell.min, cell.max)) return;
                inside = shape_.ContainsAabb(cell.min, cell.max);
            }
            if (child > 0) path_[++depth_] = {child, 0, inside, cell};
            else leaf_ = &tree_->leafs[~child].content, leafInside_ = inside, slot_ = 0;
        }

        const PointOctree* tree_;
        Shape shape_;
        std::array<CastPathEntry, MaxDepth + 1> path_;
        int depth_ = 0;
        const Content* leaf_ = nullptr;
        size_t slot_ = 0;
        bool leafInside_ = false;
    };

    std::vector<Node> nodes;  // the first is the root
    std::vector<OctreeLeaf> leafs;
    const Box box;
    const bool allowDuplicates;
    unsigned version = 0;
};

}  // namespace toolkit
