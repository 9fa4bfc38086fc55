#pragma once
#include <concepts>
#include <utility>

#include "toolkit/core/Items.h"
#include "toolkit/core/Shapes.h"

namespace toolkit {

template <class V>
concept EngineVector =
    std::same_as<V, Vec2> || std::same_as<V, Vec3> || std::same_as<V, Vec4> || std::same_as<V, Vec2Int> || std::same_as<V, Vec3Int>;

// Helpers for the engine's vectors and the integer ones, component by component.
namespace VectorUtil {

inline constexpr float NAN_FLOAT = std::numeric_limits<float>::quiet_NaN();
inline constexpr float INF_FLOAT = std::numeric_limits<float>::infinity();
inline constexpr Vec2 NaN2{NAN_FLOAT, NAN_FLOAT}, NegInf2{-INF_FLOAT, -INF_FLOAT}, PosInf2{INF_FLOAT, INF_FLOAT};
inline constexpr Vec3 NaN3{NAN_FLOAT, NAN_FLOAT, NAN_FLOAT}, NegInf3{-INF_FLOAT, -INF_FLOAT, -INF_FLOAT},
    PosInf3{INF_FLOAT, INF_FLOAT, INF_FLOAT};

// The vector whose components are what the operation makes of those of the given ones.
template <class Operation, EngineVector V, class... More>
V Each(Operation operation, const V& v, const More&... more) {
    if constexpr (requires { v.w; })
        return {operation(v.x, more.x...), operation(v.y, more.y...), operation(v.z, more.z...), operation(v.w, more.w...)};
    else if constexpr (requires { v.z; }) return {operation(v.x, more.x...), operation(v.y, more.y...), operation(v.z, more.z...)};
    else return {operation(v.x, more.x...), operation(v.y, more.y...)};
}

template <EngineVector V>
V AbsComponents(V vector) {
    return Each([](auto c) {
        if constexpr (std::is_same_v<decltype(c), float>) return std::abs(c);
        else return c < 0 ? wrapping::Subtract(0, c) : c;
    }, vector);
}
// On equality, and when a is NaN, that of b.
template <EngineVector V>
V Min(V a, V b) {
    return Each([](auto a, auto b) { return a < b ? a : b; }, a, b);
}
template <EngineVector V>
V Max(V a, V b) {
    return Each([](auto a, auto b) { return a > b ? a : b; }, a, b);
}
// NaN stays; where min is above max, what lies below min becomes min and all else max.
template <EngineVector V>
V ClampComponents(V vector, V min, V max) {
    return Each([](auto c, auto min, auto max) { return c < min ? min : c > max ? max : c; }, vector, min, max);
}
template <EngineVector V>
    requires(!std::same_as<V, Vec4>)
V ScaleComponents(V v, V scale) {
    return Each([](auto c, auto s) { return wrapping::Multiply(c, s); }, v, scale);
}

template <EngineVector V>
V Difference(V a, V b) {
    return Each([](auto a, auto b) { return wrapping::Subtract(a, b); }, a, b);
}
template <EngineVector V>
float SqrDistance(V a, V b) {
    V difference = Difference(a, b);
    auto square = [](auto c) { return static_cast<float>(c) * static_cast<float>(c); };
    float sum = square(difference.x) + square(difference.y);
    if constexpr (requires { a.z; }) sum += square(difference.z);
    if constexpr (requires { a.w; }) sum += square(difference.w);
    return sum;
}
// Computed in double precision.
inline double PreciseDistance(Vec3 a, Vec3 b) {
    double x = static_cast<double>(a.x) - b.x, y = static_cast<double>(a.y) - b.y, z = static_cast<double>(a.z) - b.z;
    return std::sqrt(x * x + y * y + z * z);
}

inline bool IsNaN(Vec2 vector) { return std::isnan(vector.x) || std::isnan(vector.y); }
inline bool IsNaN(Vec3 vector) { return std::isnan(vector.x) || std::isnan(vector.y) || std::isnan(vector.z); }

// The surface belongs to the box and to the ball.
inline bool IsInAabb(Vec3 vector, Vec3 center, Vec3 size) {
    auto inside = [](float c, float center, float size) { return center - size * 0.5f <= c && c <= center + size * 0.5f; };
    return inside(vector.x, center.x, size.x) && inside(vector.y, center.y, size.y) && inside(vector.z, center.z, size.z);
}
inline bool IsInSphere(Vec3 vector, Vec3 center, float radius) { return SqrDistance(vector, center) <= radius * radius; }

// The lowest and the highest corner of what encloses the points; zeros when there are none.
template <EngineVector V>
std::pair<V, V> Corners(Items<V> vectors) {
    if (vectors.Count() == 0) return {};
    V smallest = vectors[0], largest = vectors[0];
    for (const V& p : vectors) smallest = Min(smallest, p), largest = Max(largest, p);
    return {smallest, largest};
}
inline std::pair<Vec2, Vec2> Bounds(Items<Vec2> vectors) { return Corners(vectors); }
inline std::pair<Vec2Int, Vec2Int> Bounds(Items<Vec2Int> vectors) { return Corners(vectors); }
inline Box Bounds(Items<Vec3> vectors) {
    if (vectors.Count() == 0) return {};
    Box box{vectors[0], vectors[0]};
    for (Vec3 p : vectors) box.Enclose(p);
    return box;
}
// A single point has the size 0.
inline BoxInt Bounds(Items<Vec3Int> vectors) {
    auto [smallest, largest] = Corners(vectors);
    return {smallest, Difference(largest, smallest)};
}

}  // namespace VectorUtil
}  // namespace toolkit
