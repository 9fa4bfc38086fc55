#pragma once
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

#include "engine/base/Math.h"

// Values of space beside the engine's Vec2, Vec3 and Vec4, and the comparisons that geometry relies on.
// operator== is exact everywhere; Approximately is not.

namespace toolkit {

// ---- whole numbers that wrap around at 32 bits ----
namespace wrapping {
inline int32_t Subtract(int32_t a, int32_t b) { return static_cast<int32_t>(static_cast<uint32_t>(a) - static_cast<uint32_t>(b)); }
inline int32_t Multiply(int32_t a, int32_t b) { return static_cast<int32_t>(static_cast<uint32_t>(a) * static_cast<uint32_t>(b)); }
// The same names for floats, which need no care.
inline float Subtract(float a, float b) { return a - b; }
inline float Multiply(float a, float b) { return a * b; }
}  // namespace wrapping

struct Vec2Int {
    int32_t x = 0, y = 0;
    bool operator==(const Vec2Int&) const = default;
};

struct Vec3Int {
    int32_t x = 0, y = 0, z = 0;
    bool operator==(const Vec3Int&) const = default;
};

// ---- comparisons ----
inline constexpr float SMALLEST_FLOAT = std::numeric_limits<float>::denorm_min();

// Relative: within a millionth of the larger one. Only the tiniest numbers are approximately 0.
inline bool Approximately(float a, float b) {
    return std::abs(b - a) < std::max(1e-6f * std::max(std::abs(a), std::abs(b)), SMALLEST_FLOAT * 8);
}
// Closer than about a hundred-thousandth.
inline bool Approximately(Vec3 a, Vec3 b) { return (a - b).SqLength() < 9.99999944e-11f; }

// ---- directions ----
// A vector no longer than 1e-5 has none: it becomes zero.
inline Vec3 Normalized(Vec3 v) {
    float length = v.Length();
    return length > 1e-5f ? v / length : Vec3{};
}
// Degrees, 0 to 180.
inline float Angle(Vec3 a, Vec3 b) {
    float lengths = std::sqrt(a.SqLength() * b.SqLength());
    if (lengths < 1e-15f) return 0;
    return std::acos(std::clamp(Dot(a, b) / lengths, -1.0f, 1.0f)) * 57.29578f;
}
inline Vec3 ClampLength(Vec3 v, float max) { return v.SqLength() > max * max ? v / v.Length() * max : v; }

// ---- boxes along the axes ----
struct Box {
    Vec3 min, max;

    bool operator==(const Box&) const = default;
    Vec3 Center() const { return (min + max) * 0.5f; }
    Vec3 Size() const { return max - min; }
    Vec3 Extents() const { return Size() * 0.5f; }
    // Grows until the point is inside.
    void Enclose(Vec3 p) {
        min = {std::min(min.x, p.x), std::min(min.y, p.y), std::min(min.z, p.z)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y), std::max(max.z, p.z)};
    }
    bool Contains(Vec3 p) const { return p.x >= min.x && p.y >= min.y && p.z >= min.z && p.x <= max.x && p.y <= max.y && p.z <= max.z; }
    // Touching is enough.
    bool Intersects(const Box& o) const {
        return min.x <= o.max.x && max.x >= o.min.x && min.y <= o.max.y && max.y >= o.min.y && min.z <= o.max.z && max.z >= o.min.z;
    }
    // From the point to the nearest one of the box; 0 inside.
    float SqDistance(Vec3 p) const {
        Vec3 nearest{std::clamp(p.x, min.x, max.x), std::clamp(p.y, min.y, max.y), std::clamp(p.z, min.z, max.z)};
        return (p - nearest).SqLength();
    }
};
inline bool Approximately(const Box& a, const Box& b) {
    return Approximately(a.Center(), b.Center()) && Approximately(a.Extents(), b.Extents());
}

struct BoxInt {
    Vec3Int position, size;  // the lowest corner, and how far the opposite one is
    bool operator==(const BoxInt&) const = default;
};

// All points with normal . p + distance = 0.
struct Plane {
    Vec3 normal;  // of length 1
    float distance = 0;

    Plane(Vec3 normal, float distance) : normal(Normalized(normal)), distance(distance) {}
    Plane(Vec3 normal, Vec3 point) : normal(Normalized(normal)), distance(-Dot(this->normal, point)) {}
    // Above 0 on the side to which the normal points.
    float DistanceTo(Vec3 p) const { return Dot(normal, p) + distance; }
};

struct Ray {
    Vec3 origin;
    Vec3 direction;  // of length 1

    Ray(Vec3 origin, Vec3 direction) : origin(origin), direction(Normalized(direction)) {}
    Vec3 GetPoint(float distance) const { return origin + direction * distance; }
};

}  // namespace toolkit
