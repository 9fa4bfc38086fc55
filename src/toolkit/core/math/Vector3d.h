/*
 * Holds three doubles and adds what only space needs: the cross product and points on a triangle.
 * Smaller vectors convert implicitly with the absent components at 0; conversions that narrow or
 * drop something are explicit.
 */
#pragma once
#include "toolkit/core/math/Vector2d.h"

namespace toolkit {

// A place or direction in space, in doubles.
struct Vector3d : FixedVector<Vector3d, 3> {
    static const Vector3d Zero, One, Right, Left, Up, Down, Forward, Back, NaN;

    double X = 0, Y = 0, Z = 0;
    static constexpr double Vector3d::* COMPONENTS[] = {&Vector3d::X, &Vector3d::Y, &Vector3d::Z};

    constexpr Vector3d() = default;
    constexpr explicit Vector3d(double x) : X(x) {}
    constexpr Vector3d(double x, double y) : X(x), Y(y) {}
    constexpr Vector3d(double x, double y, double z) : X(x), Y(y), Z(z) {}
    explicit Vector3d(const KeyedRecord& record) : Vector3d(Restored(record)) {}

    // Perpendicular to both: Right with Up gives (0, 0, 1), which is Forward. Swapping the
    // operands turns the sign, and parallel vectors give zero.
    static Vector3d Cross(const Vector3d& left, const Vector3d& right) {
        return {left.Y * right.Z - left.Z * right.Y, left.Z * right.X - left.X * right.Z, left.X * right.Y - left.Y * right.X};
    }
    // The point of the triangle that lies u along a-b and v along a-c.
    static Vector3d BaryCentric(const Vector3d& a, const Vector3d& b, const Vector3d& c, double u, double v) {
        // u = 0, v = 0 is a; u = 1, v = 0 is b. Nothing is clamped, so a negative weight or u + v
        // above 1 gives a point outside the triangle.
        return a + (b - a) * u + (c - a) * v;
    }

    // Implicit where nothing is lost.
    Vector3d(Vec2 v) : X(v.x), Y(v.y) {}
    Vector3d(Vec3 v) : X(v.x), Y(v.y), Z(v.z) {}
    Vector3d(const Vector2d& v) : X(v.X), Y(v.Y) {}
    // Drops w without dividing by it: (2, 4, 6, 2) becomes (2, 4, 6).
    explicit Vector3d(Vec4 v) : X(v.x), Y(v.y), Z(v.z) {}
    explicit operator Vector2d() const { return {X, Y}; }
    explicit operator Vec2() const { return {static_cast<float>(X), static_cast<float>(Y)}; }
    explicit operator Vec3() const { return {static_cast<float>(X), static_cast<float>(Y), static_cast<float>(Z)}; }
    // With w at 0, a product with a 4x4 matrix leaves out its row 3; a point needs w = 1.
    explicit operator Vec4() const { return {static_cast<float>(X), static_cast<float>(Y), static_cast<float>(Z), 0}; }
};
// Forward is +z, whereas the camera of Matrix4x4 looks along -z, which is Back here.
inline constexpr Vector3d Vector3d::Zero{}, Vector3d::One{1, 1, 1}, Vector3d::Right{1, 0, 0}, Vector3d::Left{-1, 0, 0},
    Vector3d::Up{0, 1, 0}, Vector3d::Down{0, -1, 0}, Vector3d::Forward{0, 0, 1}, Vector3d::Back{0, 0, -1},
    Vector3d::NaN{NOT_A_NUMBER, NOT_A_NUMBER, NOT_A_NUMBER};

}  // namespace toolkit
