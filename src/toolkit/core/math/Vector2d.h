/*
 * Holds two doubles and converts them to and from the float vectors. Conversions that would drop a
 * component or precision have to be asked for.
 */
#pragma once
#include "toolkit/core/math/FixedVector.h"

namespace toolkit {

// A pair of doubles.
struct Vector2d : FixedVector<Vector2d, 2> {
    // Only declared here, as the type is still incomplete; the values follow the struct.
    static const Vector2d Zero, One, NaN;

    double X = 0, Y = 0;
    // Keep this in the order X, Y: COMPONENTS[1] has to be the second component.
    static constexpr double Vector2d::* COMPONENTS[] = {&Vector2d::X, &Vector2d::Y};

    constexpr Vector2d() = default;
    // Y stays 0: Vector2d(5) is (5, 0), not (5, 5).
    constexpr explicit Vector2d(double x) : X(x) {}
    constexpr Vector2d(double x, double y) : X(x), Y(y) {}
    explicit Vector2d(const KeyedRecord& record) : Vector2d(Restored(record)) {}

    // Implicit where nothing is lost.
    Vector2d(Vec2 v) : X(v.x), Y(v.y) {}
    explicit Vector2d(Vec3 v) : X(v.x), Y(v.y) {}
    explicit Vector2d(Vec4 v) : X(v.x), Y(v.y) {}
    explicit operator Vec2() const { return {static_cast<float>(X), static_cast<float>(Y)}; }
    explicit operator Vec3() const { return {static_cast<float>(X), static_cast<float>(Y), 0}; }
    explicit operator Vec4() const { return {static_cast<float>(X), static_cast<float>(Y), 0, 0}; }
};
inline constexpr Vector2d Vector2d::Zero{}, Vector2d::One{1, 1}, Vector2d::NaN{NOT_A_NUMBER, NOT_A_NUMBER};

}  // namespace toolkit
