#pragma once
#include <algorithm>
#include <cmath>
#include <concepts>

#include "toolkit/core/Shapes.h"

namespace toolkit {

// A part of space, its boundary included, that tells three things: whether it contains a point, whether it contains a whole
// box, and whether it may meet one. A box is its lowest and its highest corner. The tests of boxes may err on the safe side:
// what ContainsAabb accepts is contained in every point, and what IntersectsAabb refuses in none.
template <class V>
concept IVolume = std::copyable<V> && requires(const V& volume, Vec3 p) {
    { volume.ContainsPoint(p) } -> std::same_as<bool>;
    { volume.ContainsAabb(p, p) } -> std::same_as<bool>;
    { volume.IntersectsAabb(p, p) } -> std::same_as<bool>;
};

class Aabb {
public:
    Aabb(Vec3 center, Vec3 size) {
        Vec3 half = Vec3{std::abs(size.x), std::abs(size.y), std::abs(size.z)} * 0.5f;
        box = {center - half, center + half};
    }
    bool ContainsPoint(Vec3 p) const { return box.Contains(p); }
    bool ContainsAabb(Vec3 start, Vec3 end) const {
        return start.x >= box.min.x && start.y >= box.min.y && start.z >= box.min.z && end.x <= box.max.x && end.y <= box.max.y &&
               end.z <= box.max.z;
    }
    bool IntersectsAabb(Vec3 start, Vec3 end) const { return box.Intersects({start, end}); }

private:
    Box box;
};

class Sphere {
public:
    Sphere(Vec3 center, float radius) : center(center), squareRadius(radius * radius) {}
    bool ContainsPoint(Vec3 p) const { return (p - center).SqLength() <= squareRadius; }
    // Its farthest corner is inside.
    bool ContainsAabb(Vec3 start, Vec3 end) const {
        auto farther = [](float start, float end, float center) { return std::max(std::abs(end - center), std::abs(start - center)); };
        Vec3 corner{farther(start.x, end.x, center.x), farther(start.y, end.y, center.y), farther(start.z, end.z, center.z)};
        return corner.SqLength() <= squareRadius;
    }
    bool IntersectsAabb(Vec3 start, Vec3 end) const { return Box{start, end}.SqDistance(center) <= squareRadius; }

private:
    Vec3 center;
    float squareRadius;
};

// All that lies on a plane or behind it, on the side from which its normal points away.
class VolumePlane {
public:
    VolumePlane(Vec3 normal, float distance) : negNormal(-Normalized(normal)), distance(distance) {}
    VolumePlane(Vec3 normal, Vec3 point) : VolumePlane(Plane(normal, point)) {}
    VolumePlane(Vec3 a, Vec3 b, Vec3 c) : VolumePlane(Cross(b - a, c - a), a) {}
    VolumePlane(const Plane& plane) : negNormal(-plane.normal), distance(plane.distance) {}
    operator Plane() const { return {-negNormal, distance}; }

    bool ContainsPoint(Vec3 p) const { return Dot(p, negNormal) >= distance; }
    // Its highest and its lowest corner are tested like any point, so that rounding can't part them from what lies between.
    bool ContainsAabb(Vec3 start, Vec3 end) const { return ContainsPoint(Corner(end, start)); }
    bool IntersectsAabb(Vec3 start, Vec3 end) const { return ContainsPoint(Corner(start, end)); }

private:
    // Of each axis the one coordinate or the other, depending on which way the inside is.
    Vec3 Corner(Vec3 back, Vec3 ahead) const {
        return {negNormal.x < 0 ? back.x : ahead.x, negNormal.y < 0 ? back.y : ahead.y, negNormal.z < 0 ? back.z : ahead.z};
    }

    Vec3 negNormal;
    float distance;
};

struct VolumeAll {
    bool ContainsPoint(Vec3) const { return true; }
    bool ContainsAabb(Vec3, Vec3) const { return true; }
    bool IntersectsAabb(Vec3, Vec3) const { return true; }
};

struct VolumeEmpty {
    bool ContainsPoint(Vec3) const { return false; }
    bool ContainsAabb(Vec3, Vec3) const { return false; }
    bool IntersectsAabb(Vec3, Vec3) const { return false; }
};

// ---- made of other volumes ----
template <IVolume T1, IVolume T2>
class VolumeUnion {
public:
    VolumeUnion(T1 shape1, T2 shape2) : shape1(std::move(shape1)), shape2(std::move(shape2)) {}
    bool ContainsPoint(Vec3 p) const { return shape1.ContainsPoint(p) || shape2.ContainsPoint(p); }
    bool ContainsAabb(Vec3 start, Vec3 end) const { return shape1.ContainsAabb(start, end) || shape2.ContainsAabb(start, end); }
    bool IntersectsAabb(Vec3 start, Vec3 end) const { return shape1.IntersectsAabb(start, end) || shape2.IntersectsAabb(start, end); }

private:
    T1 shape1;
    T2 shape2;
};

template <IVolume T1, IVolume T2>
class VolumeIntersection {
public:
    VolumeIntersection(T1 shape1, T2 shape2) : shape1(std::move(shape1)), shape2(std::move(shape2)) {}
    bool ContainsPoint(Vec3 p) const { return shape1.ContainsPoint(p) && shape2.ContainsPoint(p); }
    bool ContainsAabb(Vec3 start, Vec3 end) const { return shape1.ContainsAabb(start, end) && shape2.ContainsAabb(start, end); }
    bool IntersectsAabb(Vec3 start, Vec3 end) const { return shape1.IntersectsAabb(start, end) && shape2.IntersectsAabb(start, end); }

private:
    T1 shape1;
    T2 shape2;
};

// The first without the second.
template <IVolume T1, IVolume T2>
class VolumeDifference {
public:
    VolumeDifference(T1 shape1, T2 shape2) : shape1(std::move(shape1)), shape2(std::move(shape2)) {}
    bool ContainsPoint(Vec3 p) const { return shape1.ContainsPoint(p) && !shape2.ContainsPoint(p); }
    bool ContainsAabb(Vec3 start, Vec3 end) const { return shape1.ContainsAabb(start, end) && !shape2.IntersectsAabb(start, end); }
    bool IntersectsAabb(Vec3 start, Vec3 end) const { return shape1.IntersectsAabb(start, end) && !shape2.ContainsAabb(start, end); }

private:
    T1 shape1;
    T2 shape2;
};

template <IVolume T>
class VolumeInverse {
public:
    explicit VolumeInverse(T shape) : shape(std::move(shape)) {}
    bool ContainsPoint(Vec3 p) const { return !shape.ContainsPoint(p); }
    bool ContainsAabb(Vec3 start, Vec3 end) const { return !shape.IntersectsAabb(start, end); }
    bool IntersectsAabb(Vec3 start, Vec3 end) const { return !shape.ContainsAabb(start, end); }

private:
    T shape;
};

}  // namespace toolkit
