#pragma once
#include <array>

#include "toolkit/base/Pool.h"
#include "toolkit/space/SpatialCollections.h"

namespace toolkit {

// A box of the spatial tree: it keeps its items itself, or in 5 x 5 x 5 cells below, which exist only where items are.
// The lower faces belong to a cell, the upper ones to its neighbours.
template <class T>
class Spatial3DCell final : public IReusable {
public:
    static constexpr int SubdivisionAmount = 5, CHILD_COUNT = SubdivisionAmount * SubdivisionAmount * SubdivisionAmount;
    static constexpr int MIDDLE_CHILD = CHILD_COUNT / 2;
    static constexpr int MaximumChildren = 64;  // this many items are spread over cells below
    static constexpr int MinimumChildren = 32;  // fewer come back from there
    static constexpr int MaximumDepth = 16;     // where nothing is divided any more; the root's depth is 1

    using ItemEntry = PointEntry<T>;
    using Handle = std::unique_ptr<Spatial3DCell>;
    struct ChildArray final : IReusable {
        std::array<Handle, CHILD_COUNT> cells;
        Handle& operator[](int index) { return cells[index]; }
        void Reuse() override {
            for (Handle& cell : cells)
                if (cell) Pool(std::move(cell));
        }
    };

    Vec3 Start, End;
    Vec3 MiddleStart, MiddleEnd;           // of the child in the middle
    std::vector<ItemEntry> Items;          // empty while there are children
    std::unique_ptr<ChildArray> Children;
    int TotalItemAmount = 0;               // here and below

    Vec3 Size() const { return End - Start; }
    Vec3 Center() const { return (Start + End) * 0.5f; }
    static bool FitsInAabb(Vec3 p, Vec3 start, Vec3 end) {
        return start.x <= p.x && p.x < end.x && start.y <= p.y && p.y < end.y && start.z <= p.z && p.z < end.z;
    }

    static Handle GetCell(Vec3 start, Vec3 end) {
        Handle cell = Cells().Get();
        cell->SetBox(start, end);
        return cell;
    }
    // For a new use; with everything below.
    static void Pool(Handle cell) { Cells().Put(std::move(cell)); }
    void Reuse() override {
        if (Children) ChildArrays().Put(std::move(Children));
        Items.clear();
        TotalItemAmount = 0;
    }

    // The middle child gets a fifth of each side.
    void SetBox(Vec3 start, Vec3 end) {
        Vec3 fifth = (end - start) / SubdivisionAmount;
        Start = start, End = end, MiddleStart = start + fifth * 2, MiddleEnd = start + fifth * 3;
    }
    // To five times the size. The middle child gets all of what was the whole cell.
    void Grow() {
        Vec3 size = Size();
        MiddleStart = Start, MiddleEnd = End;
        Start = Start - size * 2, End = End + size * 2;
    }
    // Puts a cell that holds everything in the middle of this one.
    void Divide(Handle middle) {
        TotalItemAmount = middle->TotalItemAmount;
        Children = ChildArrays().Get();
        (*Children)[MIDDLE_CHILD] = std::move(middle);
    }
    bool IsAllInMiddle() const {
        if (!Children) return std::all_of(Items.begin(), Items.end(), [&](auto& entry) { return FitsInAabb(entry.Position, MiddleStart, MiddleEnd); });
        const Handle& middle = (*Children)[MIDDLE_CHILD];
        return middle && middle->TotalItemAmount == TotalItemAmount;
    }

    void AddItem(ItemEntry entry, int depth, bool testForDuplicate) {
        if (Children) {
            Spatial3DCell& child = ChildFor(entry.Position);
            int before = child.TotalItemAmount;
            child.AddItem(std::move(entry), depth + 1, testForDuplicate);
            TotalItemAmount += child.TotalItemAmount - before;
        } else if (!testForDuplicate || IndexOf(entry.Item, entry.Position) < 0) {
            Items.push_back(std::move(entry));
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
            else Items[index].Position = to;
            return true;
        }
        int slot = GetChildCellIndex(from);
        if (slot != GetChildCellIndex(to)) {
            if (!RemoveItem(item, from)) return false;
            AddItem({item, to}, depth, testForDuplicate);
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
    // Shared by all trees of T, and never destroyed: trees that end with the program still use them.
    static toolkit::Pool<Spatial3DCell>& Cells() {
        static auto& pool = *MakePool<Spatial3DCell>(1024);
        return pool;
    }
    static toolkit::Pool<ChildArray>& ChildArrays() {
        static auto& pool = *MakePool<ChildArray>(128);
        return pool;
    }
    template <class Item>
    static toolkit::Pool<Item>* MakePool(int size) {
        auto* pool = new toolkit::Pool<Item>;
        pool->SetMaxSize(size);
        return pool;
    }

    // The planes between the children, on one axis.
    struct Planes {
        float at[SubdivisionAmount + 1];
        Planes(float start, float middleStart, float middleEnd, float end)
            : at{start, start + (middleStart - start) * 0.5f, middleStart, middleEnd, middleEnd + (end - middleEnd) * 0.5f, end} {}
        int IndexOf(float coordinate) const { return (coordinate >= at[1]) + (coordinate >= at[2]) + (coordinate >= at[3]) + (coordinate >= at[4]); }
    };
    Planes PlanesX() const { return {Start.x, MiddleStart.x, MiddleEnd.x, End.x}; }
    Planes PlanesY() const { return {Start.y, MiddleStart.y, MiddleEnd.y, End.y}; }
    Planes PlanesZ() const { return {Start.z, MiddleStart.z, MiddleEnd.z, End.z}; }

    // Compares with the very faces that the children have, so an item always lies in its cell.
    int GetChildCellIndex(Vec3 p) const {
        return PlanesX().IndexOf(p.x) + SubdivisionAmount * (PlanesY().IndexOf(p.y) + SubdivisionAmount * PlanesZ().IndexOf(p.z));
    }
    Spatial3DCell& ChildFor(Vec3 position) {
        int index = GetChildCellIndex(position);
        Handle& child = (*Children)[index];
        if (!child) {
            int x = index % SubdivisionAmount, y = index / SubdivisionAmount % SubdivisionAmount, z = index / (SubdivisionAmount * SubdivisionAmount);
            Planes xs = PlanesX(), ys = PlanesY(), zs = PlanesZ();
            child = GetCell({xs.at[x], ys.at[y], zs.at[z]}, {xs.at[x + 1], ys.at[y + 1], zs.at[z + 1]});
        }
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
        --TotalItemAmount;
    }

    void SubdivideSelf(int depth) {
        Children = ChildArrays().Get();
        for (ItemEntry& entry : Items) {
            Vec3 position = entry.Position;
            ChildFor(position).AddItem(std::move(entry), depth + 1, false);
        }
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
        ChildArrays().Put(std::move(Children));
    }
};

}  // namespace toolkit
