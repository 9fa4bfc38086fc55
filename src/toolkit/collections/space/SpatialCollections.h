#pragma once
#include <vector>

#include "toolkit/core/geometry/Volumes.h"

namespace toolkit {

// Collections that keep items together with their place. An entry is known by both: the same item may be at several places.
// What isn't there is answered with false. Casts are compiled for each kind of volume, hence no virtual functions here.

template <class C, class T>
concept IPoint3DCollection = requires(C& items, const C& constant, const T& item, Vec3 position) {
    { constant.AllowsDuplicates() } -> std::same_as<bool>;
    { constant.Count() } -> std::same_as<int>;
    items.Add(item, position);
    items.Clear();
    { constant.Contains(item, position) } -> std::same_as<bool>;
    { items.MoveItem(item, position, position) } -> std::same_as<bool>;
    { items.Remove(item, position) } -> std::same_as<bool>;
    constant.ShapeCast(VolumeAll());
    constant.begin() == constant.end();
};

template <class C, class T>
concept IBounds3DCollection = requires(C& items, const C& constant, const T& item, Box bounds) {
    { constant.Count() } -> std::same_as<int>;
    items.Add(item, bounds);
    items.Clear();
    { constant.Contains(item, bounds) } -> std::same_as<bool>;
    { constant.FindInBounds(bounds) } -> std::same_as<std::vector<T>>;
    { constant.FindInRadius(Vec3(), 1.0f) } -> std::same_as<std::vector<T>>;
    { items.MoveItem(item, bounds, bounds) } -> std::same_as<bool>;
    { items.Remove(item, bounds) } -> std::same_as<bool>;
    constant.begin() == constant.end();
};

template <class C, class T>
concept ISphere3DCollection = requires(C& items, const C& constant, const T& item, Vec3 position, float radius) {
    { constant.Count() } -> std::same_as<int>;
    items.Add(item, position, radius);
    items.Clear();
    { constant.Contains(item, position, radius) } -> std::same_as<bool>;
    { constant.FindInBounds(Box()) } -> std::same_as<std::vector<T>>;
    { constant.FindInRadius(position, radius) } -> std::same_as<std::vector<T>>;
    { items.MoveAndResizeItem(item, position, radius, position, radius) } -> std::same_as<bool>;
    { items.Remove(item, position, radius) } -> std::same_as<bool>;
    constant.begin() == constant.end();
};

// An item at a point, as the trees keep it.
template <class T>
struct PointEntry {
    T Item;
    Vec3 Position;

    bool Matches(const T& item, Vec3 position) const { return Approximately(Position, position) && Item == item; }
};

}  // namespace toolkit
