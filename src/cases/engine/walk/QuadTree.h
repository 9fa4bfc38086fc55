#pragma once
#include <memory>
#include <vector>

#include "engine/base/Math.h"

namespace cases {

struct Quad {
    float MinX = 0, MinY = 0, MaxX = 0, MaxY = 0;

    static Quad Of(float x, float y, float width, float height) { return {x, y, x + width, y + height}; }
    void Set(float minX, float minY, float maxX, float maxY) { *this = {minX, minY, maxX, maxY}; }

    // Touching isn't enough.
    bool Intersects(const Quad& o) const { return MinX < o.MaxX && MinY < o.MaxY && MaxX > o.MinX && MaxY > o.MinY; }
    bool Contains(const Quad& o) const { return o.MinX >= MinX && o.MinY >= MinY && o.MaxX <= MaxX && o.MaxY <= MaxY; }
    bool Contains(Vec2 p) const { return p.x >= MinX && p.y >= MinY && p.x <= MaxX && p.y <= MaxY; }
};

// Finds values by the rectangles in which they lie. A part of the plane splits in four when it holds `splitCount` values and
// lies less than `depthLimit` deep; with a limit of 0 answers come in the order in which the values were added.
template <class T>
class QuadTree {
public:
    QuadTree(int splitCount, int depthLimit, Quad region) : splitCount_(splitCount), depthLimit_(depthLimit), root_{region} {}
    QuadTree(int splitCount, int depthLimit, float x, float y, float width, float height)
        : QuadTree(splitCount, depthLimit, Quad::Of(x, y, width, height)) {}

    void Insert(T value, float x, float y, float width, float height) { Insert(std::move(value), Quad::Of(x, y, width, height)); }
    void Insert(T value, Quad quad) {
        Branch* branch = &root_;
        while (Branch* child = branch->split ? branch->ChildAround(quad) : nullptr) branch = child;
        branch->leaves.push_back({std::move(value), quad});
        if (static_cast<int>(branch->leaves.size()) >= splitCount_ && branch->depth < depthLimit_) branch->split = true;
    }

    // All that intersects the rectangle, or lies at the point. The list is emptied first. Whether there is any.
    bool SearchArea(Quad area, std::vector<T>& found) const {
        return Search(found, [&](const Quad& quad) { return quad.Intersects(area); });
    }
    bool SearchPoint(Vec2 point, std::vector<T>& found) const {
        return Search(found, [&](const Quad& quad) { return quad.Contains(point); });
    }
    bool SearchArea(float x, float y, float width, float height, std::vector<T>& found) const {
        return SearchArea(Quad::Of(x, y, width, height), found);
    }
    bool SearchPoint(float x, float y, std::vector<T>& found) const { return SearchPoint({x, y}, found); }
    // The first at the point; an empty T when there is none.
    T SearchPoint(Vec2 point) const {
        std::vector<T> found;
        return SearchPoint(point, found) ? found.front() : T{};
    }
    // The others that intersect this one.
    bool FindCollisions(const T& value, std::vector<T>& found) const {
        found.clear();
        const Leaf* leaf = root_.Find(value);
        if (leaf) SearchArea(leaf->quad, found);
        std::erase(found, value);
        return !found.empty();
    }

    void Clear() {
        root_.leaves.clear();
        root_.split = false;
        for (auto& child : root_.children) child.reset();
    }
    int CountBranches() const { return root_.Count(); }

private:
    struct Leaf {
        T value;
        Quad quad;
    };
    struct Branch {
        Quad region;
        int depth = 0;
        bool split = false;
        std::vector<Leaf> leaves;
        std::unique_ptr<Branch> children[4];  // lower left, lower right, upper right, upper left; made when they are needed

        // The quarter that holds it whole, or nullptr.
        Branch* ChildAround(const Quad& quad) {
            float midX = (region.MinX + region.MaxX) / 2, midY = (region.MinY + region.MaxY) / 2;
            const Quad quarters[4] = {{region.MinX, region.MinY, midX, midY},
                                      {midX, region.MinY, region.MaxX, midY},
                                      {midX, midY, region.MaxX, region.MaxY},
                                      {region.MinX, midY, midX, region.MaxY}};
            for (int i = 0; i < 4; ++i) {
                if (!quarters[i].Contains(quad)) continue;
                if (!children[i]) children[i].reset(new Branch{quarters[i], depth + 1});
                return children[i].get();
            }
            return nullptr;
        }
        template <class Matches>
        void Collect(std::vector<T>& found, const Matches& matches) const {
            for (const Leaf& leaf : leaves)
                if (matches(leaf.quad)) found.push_back(leaf.value);
            for (auto& child : children)
                if (child && matches(child->region)) child->Collect(found, matches);
        }
        const Leaf* Find(const T& value) const {
            for (const Leaf& leaf : leaves)
                if (leaf.value == value) return &leaf;
            for (auto& child : children)
                if (const Leaf* leaf = child ? child->Find(value) : nullptr) return leaf;
            return nullptr;
        }
        int Count() const {
            int count = 1;
            for (auto& child : children)
                if (child) count += child->Count();
            return count;
        }
    };
    template <class Matches>
    bool Search(std::vector<T>& found, const Matches& matches) const {
        found.clear();
        root_.Collect(found, matches);
        return !found.empty();
    }

    int splitCount_, depthLimit_;
    Branch root_;
};

}  // namespace cases
