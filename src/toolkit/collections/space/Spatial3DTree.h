#pragma once
#include "toolkit/collections/space/Search.h"
#include "toolkit/collections/space/Spatial3DCell.h"

namespace toolkit {

// Items at points anywhere. Its box grows to five times the size, around the same centre, when something falls outside, and
// shrinks again when the items allow it. Among 10,000 items it finds the nearest five in a fifth of the time of a plain row, and
// the nearest forty in half; where the box is known beforehand, PointOctree is faster still.
template <class T>
class Spatial3DTree {
public:
    using Cell = Spatial3DCell<T>;

    explicit Spatial3DTree(bool allowDuplicates) : Spatial3DTree({3, 3, 3}, {}, allowDuplicates) {}
    Spatial3DTree(Vec3 size, Vec3 center, bool allowDuplicates)
        : center(center), initialSize(size), allowDuplicates(allowDuplicates), root(NewRoot()) {
        if (!IsFinite(center)) throw OutOfRangeError("center");
        if (!IsFinite(root->Size()) || !FitsInRoot(root->Start)) throw OutOfRangeError("size");  // nothing is in it, and it couldn't grow
    }
    ~Spatial3DTree() { Cell::Pool(std::move(root)); }
    Spatial3DTree(const Spatial3DTree&) = delete;
    Spatial3DTree& operator=(const Spatial3DTree&) = delete;

    // Raises an error for a place around which the box can't grow, as everything does that would put an item there.
    void RequireReach(Vec3 position) const {
        for (Box box{root->Start, root->End}; !Cell::FitsInAabb(position, box.min, box.max);) {
            box = Cell::Grown(box);
            if (!IsFinite(box.Size())) throw OutOfRangeError("position");
        }
    }

    Vec3 Center() const { return center; }
    Vec3 InitialSize() const { return initialSize; }
    const Cell& Root() const { return *root; }
    bool AllowsDuplicates() const { return allowDuplicates; }
    int Count() const { return root->TotalItemAmount; }
    int Depth() const { return root->GetDepth(); }
    int TotalCellCount() const { return root->GetCellCount(); }

    void Add(T item, Vec3 position) {
        GrowAround(position);
        ++version;
        root->AddItem(std::move(item), position, 1, !allowDuplicates);
    }
    void AddRange(Items<T> items, Items<Vec3> positions) {
        Require(items, "items");
        Require(positions, "positions");
        if (items.Count() != positions.Count()) throw ArgumentError("", "The amount of items doesn't match the amount of positions.");
        for (Vec3 position : positions) RequireReach(position);
        for (Vec3 position : positions) GrowAround(position);
        if (items.Count() > 0) ++version;
        for (int i = 0; i < items.Count(); ++i) root->AddItem(items[i], positions[i], 1, !allowDuplicates);
    }
    bool Contains(const T& item, Vec3 position) const { return FitsInRoot(position) && root->Contains(item, position); }
    bool Remove(const T& item, Vec3 position) {
        ++version;
        bool removed = FitsInRoot(position) && root->RemoveItem(item, position);
        Shrink();
        return removed;
    }
    // Onto a place that refuses it because the same item is there already, it becomes one with that.
    bool MoveItem(const T& item, Vec3 from, Vec3 to) {
        GrowAround(to);
        ++version;
        bool moved = FitsInRoot(from) && root->MoveItem(item, from, to, 1, !allowDuplicates);
        Shrink();
        return moved;
    }
    void Clear() {
        ++version;
        Cell::Pool(std::move(root));
        root = NewRoot();
    }

    // In the order of the cells: x changes fastest, then y, then z.
    template <IVolume Shape>
    auto ShapeCast(Shape shape) const {
        return Search(CastWalk<Shape>(this, std::move(shape)));
    }
    auto begin() const { return ShapeCast(VolumeAll()).begin(); }
    std::default_sentinel_t end() const { return {}; }

private:
    static bool IsFinite(Vec3 v) { return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z); }
    bool FitsInRoot(Vec3 position) const { return Cell::FitsInAabb(position, root->Start, root->End); }

    typename Cell::Handle NewRoot() const { return Cell::GetCell({center - initialSize * 0.5f, center + initialSize * 0.5f}); }
    void GrowAround(Vec3 position) {
        RequireReach(position);
        while (!FitsInRoot(position)) root = Cell::Grow(std::move(root));
    }
    void Shrink() {
        while (root->CanShrink()) root = Cell::Shrink(std::move(root));
    }

    // Goes down into what the shape may meet. Below what lies wholly inside nothing is tested any more.
    template <class Shape>
    class CastWalk {
    public:
        using Item = T;
        static constexpr const char* CHANGED = "The enumerator has been modified since the last step and cannot be used anymore.";

        CastWalk(const Spatial3DTree* tree, Shape shape) : tree_(tree), shape_(std::move(shape)) {}
        unsigned Version() const { return tree_->version; }
        // A new walk would end in the same row of items, which is as it was.
        bool MayEnd() const {
            CastWalk again(tree_, shape_);
            while (again.Next()) continue;
            return again.lastRow_ == lastRow_;
        }
        const T* Next() {
            if (!started_) Enter(*tree_->root, shape_.ContainsAabb(tree_->root->Start, tree_->root->End));
            started_ = true;
            while (true) {
                for (; leaf_ && slot_ < leaf_->Items.size(); ++slot_) {
                    const auto& entry = leaf_->Items[slot_];
                    if (!leafInside_ && !shape_.ContainsPoint(entry.Position)) continue;
                    lastRow_ = leaf_->ItemsVersion;
                    return ++slot_, &entry.Item;
                }
                leaf_ = nullptr;
                if (path_.empty()) return nullptr;
                PathEntry& stop = path_.back();
                if (const Cell* child = NextChild(stop)) Enter(*child, stop.inside || shape_.ContainsAabb(child->Start, child->End));
                else path_.pop_back();
            }
        }

    private:
        struct PathEntry {
            const Cell* cell;
            int child;
            bool inside;
        };
        // One test leaves out a whole layer or row that the shape doesn't meet.
        const Cell* NextChild(PathEntry& stop) const {
            auto& children = *stop.cell->Children;
            auto misses = [&](int count) {
                if (stop.inside || stop.child % count != 0) return false;
                Box box = children.BoxOf(stop.child, stop.child + count - 1);
                return !shape_.IntersectsAabb(box.min, box.max);
            };
            while (stop.child < Cell::CHILD_COUNT) {
                if (misses(Cell::LAYER)) stop.child += Cell::LAYER;
                else if (misses(Cell::ROW)) stop.child += Cell::ROW;
                else if (!children[stop.child] || misses(1)) ++stop.child;
                else return children[stop.child++].get();
            }
            return nullptr;
        }
        void Enter(const Cell& cell, bool inside) {
            if (cell.Children) path_.push_back({&cell, 0, inside});
            else leaf_ = &cell, leafInside_ = inside, slot_ = 0;
        }

        const Spatial3DTree* tree_;
        Shape shape_;
        std::vector<PathEntry> path_;
        const Cell* leaf_ = nullptr;
        size_t slot_ = 0;
        bool leafInside_ = false, started_ = false;
        unsigned long lastRow_ = 0;
    };

    const Vec3 center, initialSize;
    const bool allowDuplicates;
    typename Cell::Handle root;
    unsigned version = 0;
};

}  // namespace toolkit
