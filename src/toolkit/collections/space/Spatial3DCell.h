#pragma once
#include <array>
#include <utility>

#include "toolkit/collections/space/SpatialCollections.h"
#include "toolkit/pooling/Pool.h"

namespace toolkit {

// A box of the spatial tree: it keeps its items itself, or in 5 x 5 x 5 cells below, which exist only where items are.
// The lower faces belong to a cell, the upper ones to its neighbours.
template <class T>
class Spatial3DCell final : public IReusable {
public:
    static constexpr int SubdivisionAmount = 5;
    static constexpr int ROW = SubdivisionAmount, LAYER = ROW * ROW, CHILD_COUNT = LAYER * ROW, MIDDLE_CHILD = CHILD_COUNT / 2;
    static constexpr int MaximumChildren = 64;  // this many items are spread over cells below
    static constexpr int MinimumChildren = 32;  // fewer come back from there
    static constexpr int MaximumDepth = 16;     // where nothing is divided any more; the root's depth is 1

    using ItemEntry = PointEntry<T>;
    using Handle = std::unique_ptr<Spatial3DCell>;

    // The planes between the children, on one axis.
    struct Planes {
        float at[SubdivisionAmount + 1];
        static Planes Around(float start, float middleStart, float middleEnd, float end) {
            return {start, start + (middleStart - start) * 0.5f, middleStart, middleEnd, middleEnd + (end - middleEnd) * 0.5f, end};
        }
        int IndexOf(float coordinate) const {
            return (coordinate >= at[1]) + (coordinate >= at[2]) + (coordinate >= at[3]) + (coordinate >= at[4]);
        }
    };
    // x changes fastest, then y, then z.
    struct ChildArray final : IReusable {
        Planes xs, ys, zs;
        std::array<Handle, CHILD_COUNT> cells;

        Handle& operator[](int index) { return cells[index]; }
        // What the children from one to another take up: a single one, a row or a layer.
        Box BoxOf(int first, int last) const {
            return {{xs.at[first % ROW], ys.at[first / ROW % ROW], zs.at[first / LAYER]},
                    {xs.at[last % ROW + 1], ys.at[last / ROW % ROW + 1], zs.at[last / LAYER + 1]}};
        }
        void Reuse() override {
            for (Handle& cell : cells)
                if (cell) Pool(std::move(cell));
        }
    };

    Vec3 Start, End;
    std::vector<ItemEntry> Items;    // empty while there are children
    unsigned long ItemsVersion = 0;  // another one after each change, and never one that any other row has
    std::unique_ptr<ChildArray> Children;
    int TotalItemAmount = 0;  // here and below

    Vec3 Size() const { return End - Start; }
    Vec3 Center() const { return (Start + End) * 0.5f; }
    static bool FitsInAabb(Vec3 p, Vec3 start, Vec3 end) {
        return start.x <= p.x && p.x < end.x && start.y <= p.y && p.y < end.y && start.z <= p.z && p.z < end.z;
    }

    static Handle GetCell(const Box& box) {
        Handle cell = CellPool().Get();
        cell->SetBox(box);
        return cell;
    }
    // For a new use; with everything below.
    static void Pool(Handle cell) { CellPool().Put(std::move(cell)); }
    void Reuse() override {
        if (Children) ChildArrayPool().Put(std::move(Children));
        Items.clear(), formerBoxes.clear();
        ItemsChange();
        TotalItemAmount = 0;
    }

    // ---- what a tree does to its root; these answer the new one ----
    // Five times the size, around the same centre.
    static Box Grown(const Box& box) { return {box.min - box.Size() * 2, box.max + box.Size() * 2}; }
    // A divided root becomes the middle child of the new one.
    static Handle Grow(Handle root) {
        Box box{root->Start, root->End};
        Handle middle;
        if (root->Children) {
            middle = std::exchange(root, GetCell(box));
            root->formerBoxes = middle->formerBoxes;
            root->TotalItemAmount = middle->TotalItemAmount;
        }
        root->formerBoxes.push_back(box);
        root->SetBox(Grown(box));
        if (middle) root->GetChildArray()[MIDDLE_CHILD] = std::move(middle);
        return root;
    }
    // It has grown, and everything lies in the box that it had before.
    bool CanShrink() const {
        if (formerBoxes.empty()) return false;
        const Box& former = formerBoxes.back();
        if (!Children)
            return std::all_of(Items.begin(), Items.end(), [&](auto& entry) { return FitsInAabb(entry.Position, former.min, former.max); });
        const Handle& middle = (*Children)[MIDDLE_CHILD];
        return middle && middle->TotalItemAmount == TotalItemAmount;
    }
    static Handle Shrink(Handle root) {
        if (root->Children) {
            Handle middle = std::move((*root->Children)[MIDDLE_CHILD]);
            Pool(std::move(root));
            return middle;
        }
        root->SetBox(root->formerBoxes.back());
        root->formerBoxes.pop_back();
        return root;
    }

    // ---- items; their places lie in this cell ----
    void AddItem(T item, Vec3 position, int depth, bool testForDuplicate) {
        if (Children) {
            Spatial3DCell& child = ChildFor(position);
            int before = child.TotalItemAmount;
            child.AddItem(std::move(item), position, depth + 1, testForDuplicate);
            TotalItemAmount += child.TotalItemAmount - before;
        } else if (!testForDuplicate || IndexOf(item, position) < 0) {
            Items.push_back({std::move(item), position});
            ItemsChange();
            ++TotalItemAmount;
            if (depth < MaximumDepth && TotalItemAmount >= MaximumChildren) SubdivideSelf(depth);
        }
    }
    bool Contains(const T& item, Vec3 position) const {
        const Spatial3DCell* cell = this;
        while (cell && cell->Children) cell = (*cell->Children)[cell->GetChildCellIndex(position)].get();
        return cell && cell->IndexOf(item, position) >= 0;
    }
    bool RemoveItem(const T& item, Vec3 position) {
        if (!Children) {
            int index = IndexOf(item, position);
            if (index >= 0) RemoveAt(index);
            return index >= 0;
        }
        int slot = GetChildCellIndex(position);
        Handle& child = (*Children)[slot];
        if (!child || !child->RemoveItem(item, position)) return false;
        --TotalItemAmount;
        Thin(slot);
        return true;
    }
    // Onto a place that refuses it because the same item is there already, it becomes one with that.
    bool MoveItem(const T& item, Vec3 from, Vec3 to, int depth, bool testForDuplicate) {
        if (!Children) {
            int index = IndexOf(item, from);
            if (index < 0) return false;
            if (testForDuplicate && HasOther(index, to)) RemoveAt(index);
            else Items[index].Position = to, ItemsChange();
            return true;
        }
        int slot = GetChildCellIndex(from);
        if (slot != GetChildCellIndex(to)) {
            if (!RemoveItem(item, from)) return false;
            AddItem(item, to, depth, testForDuplicate);
            return true;
        }
        Handle& child = (*Children)[slot];
        if (!child) return false;
        int before = child->TotalItemAmount;
        if (!child->MoveItem(item, from, to, depth + 1, testForDuplicate)) return false;
        if (int lost = before - child->TotalItemAmount) {
            TotalItemAmount -= lost;
            Thin(slot);
        }
        return true;
    }

    int GetCellCount() const {
        int count = 1;
        ForChildren([&](const Spatial3DCell& child) { count += child.GetCellCount(); });
        return count;
    }
    int GetDepth() const {
        int below = 0;
        ForChildren([&](const Spatial3DCell& child) { below = std::max(below, child.GetDepth()); });
        return 1 + below;
    }

private:
    static constexpr int MaxCellPoolItems = 1024, MaxChildArrayPoolItems = 128;

    // Shared by all trees of T, and never destroyed: trees that end with the program still use them.
    static toolkit::Pool<Spatial3DCell>& CellPool() {
        static auto& pool = *MakePool<Spatial3DCell>(MaxCellPoolItems);
        return pool;
    }
    static toolkit::Pool<ChildArray>& ChildArrayPool() {
        static auto& pool = *MakePool<ChildArray>(MaxChildArrayPoolItems);
        return pool;
    }
    template <class Item>
    static toolkit::Pool<Item>* MakePool(int size) {
        auto* pool = new toolkit::Pool<Item>;
        pool->SetMaxSize(size);
        return pool;
    }

    void ItemsChange() {
        static unsigned long latest = 0;
        ItemsVersion = ++latest;
    }
    void SetBox(const Box& box) { Start = box.min, End = box.max; }
    // Makes it a divided cell, as yet without a child.
    ChildArray& GetChildArray() {
        Vec3 fifth = Size() / SubdivisionAmount;
        Box middle = formerBoxes.empty() ? Box{Start + fifth * 2, Start + fifth * 3} : formerBoxes.back();
        Children = ChildArrayPool().Get();
        Children->xs = Planes::Around(Start.x, middle.min.x, middle.max.x, End.x);
        Children->ys = Planes::Around(Start.y, middle.min.y, middle.max.y, End.y);
        Children->zs = Planes::Around(Start.z, middle.min.z, middle.max.z, End.z);
        return *Children;
    }
    // Compares with the very faces that the children have, so an item always lies in its cell.
    int GetChildCellIndex(Vec3 p) const {
        return Children->xs.IndexOf(p.x) + ROW * Children->ys.IndexOf(p.y) + LAYER * Children->zs.IndexOf(p.z);
    }
    Handle CreateContainer(int index) const {
        Handle child = GetCell(Children->BoxOf(index, index));
        if (index == MIDDLE_CHILD && !formerBoxes.empty()) child->formerBoxes.assign(formerBoxes.begin(), formerBoxes.end() - 1);
        return child;
    }
    Spatial3DCell& ChildFor(Vec3 position) {
        int index = GetChildCellIndex(position);
        Handle& child = (*Children)[index];
        if (!child) child = CreateContainer(index);
        return *child;
    }
    template <class Action>
    void ForChildren(Action action) const {
        if (!Children) return;
        for (const Handle& child : Children->cells)
            if (child) action(*child);
    }

    int IndexOf(const T& item, Vec3 position) const {
        for (size_t i = 0; i < Items.size(); ++i)
            if (Items[i].Matches(item, position)) return static_cast<int>(i);
        return -1;
    }
    bool HasOther(int index, Vec3 position) const {
        for (size_t i = 0; i < Items.size(); ++i)
            if (static_cast<int>(i) != index && Items[i].Matches(Items[index].Item, position)) return true;
        return false;
    }
    void RemoveAt(int index) {
        Items.erase(Items.begin() + index);
        ItemsChange();
        --TotalItemAmount;
    }

    void SubdivideSelf(int depth) {
        GetChildArray();
        for (auto& [item, position] : Items) ChildFor(position).AddItem(std::move(item), position, depth + 1, false);
        Items.clear();
    }
    // After items have left a child.
    void Thin(int slot) {
        Handle& child = (*Children)[slot];
        if (TotalItemAmount < MinimumChildren) MergeChildren();
        else if (child->TotalItemAmount == 0) Pool(std::move(child));
    }
    // With so few items, no child is divided.
    void MergeChildren() {
        for (Handle& child : Children->cells)
            if (child) std::move(child->Items.begin(), child->Items.end(), std::back_inserter(Items));
        ItemsChange();
        ChildArrayPool().Put(std::move(Children));
    }

    // What it has grown from, the smallest first. A fifth of a grown box is the former one only up to rounding, which after
    // ten growths is more than the first box was wide.
    std::vector<Box> formerBoxes;
};

}  // namespace toolkit
