/*
 * Holds four doubles and converts them to and from the other vector types. Components that the
 * source lacks become 0, W included, so a place that a matrix should translate must be given its W
 * of 1 explicitly.
 */
#pragma once
#include "toolkit/core/math/Vector3d.h"

namespace toolkit {

// A homogeneous place, or any four doubles.
struct Vector4d : FixedVector<Vector4d, 4> {
    static const Vector4d Zero, One, NaN;

    double X = 0, Y = 0, Z = 0, W = 0;
    // The order X, Y, Z, W is the index order and must match the members.
    static constexpr double Vector4d::* COMPONENTS[] = {&Vector4d::X, &Vector4d::Y, &Vector4d::Z, &Vector4d::W};

    constexpr Vector4d() = default;
    constexpr explicit Vector4d(double x) : X(x) {}
    constexpr Vector4d(double x, double y) : X(x), Y(y) {}
    constexpr Vector4d(double x, double y, double z) : X(x), Y(y), Z(z) {}
    constexpr Vector4d(double x, double y, double z, double w) : X(x), Y(y), Z(z), W(w) {}
    explicit Vector4d(const KeyedRecord& record) : Vector4d(Restored(record)) {}

    // Implicit where nothing is lost.
    Vector4d(Vec2 v) : X(v.x), Y(v.y) {}
    Vector4d(Vec3 v) : X(v.x), Y(v.y), Z(v.z) {}
    Vector4d(Vec4 v) : X(v.x), Y(v.y), Z(v.z), W(v.w) {}
    Vector4d(const Vector2d& v) : X(v.X), Y(v.Y) {}
    // W becomes 0: (1, 2, 3) turns into (1, 2, 3, 0). For a point, use the constructor with four
    // numbers.
    Vector4d(const Vector3d& v) : X(v.X), Y(v.Y), Z(v.Z) {}
    explicit operator Vector2d() const { return {X, Y}; }
    // Leaves W out without dividing by it, so after a perspective projection the caller has to
    // divide first.
    explicit operator Vector3d() const { return {X, Y, Z}; }
    explicit operator Vec2() const { return {static_cast<float>(X), static_cast<float>(Y)}; }
    explicit operator Vec3() const { return {static_cast<float>(X), static_cast<float>(Y), static_cast<float>(Z)}; }
    explicit operator Vec4() const { return {static_cast<float>(X), static_cast<float>(Y), static_cast<float>(Z), static_cast<float>(W)}; }
};
inline constexpr Vector4d Vector4d::Zero{}, Vector4d::One{1, 1, 1, 1},
    Vector4d::NaN{NOT_A_NUMBER, NOT_A_NUMBER, NOT_A_NUMBER, NOT_A_NUMBER};

}  // namespace toolkit
