#pragma once
#include <algorithm>
#include <cmath>
#include <cstdint>

// Plain values for places, sizes, colours and transforms. Single precision, y up, angles in degrees.

struct Vec2 {
    float x = 0, y = 0;

    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator-() const { return {-x, -y}; }
    Vec2 operator*(float s) const { return {x * s, y * s}; }
    Vec2 operator/(float s) const { return {x / s, y / s}; }
    Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    Vec2& operator*=(float s) { return *this = *this * s; }
    bool operator==(const Vec2&) const = default;

    float SqLength() const { return x * x + y * y; }
    float Length() const { return std::sqrt(SqLength()); }
    // The zero vector stays itself.
    Vec2 Normalized() const {
        float length = Length();
        return length > 1e-5f ? *this / length : Vec2{};
    }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;

    Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    Vec3 operator-() const { return {-x, -y, -z}; }
    Vec3 operator*(float s) const { return {x * s, y * s, z * s}; }
    Vec3 operator/(float s) const { return {x / s, y / s, z / s}; }
    bool operator==(const Vec3&) const = default;

    float SqLength() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(SqLength()); }
};

struct Vec4 {
    float x = 0, y = 0, z = 0, w = 0;
    bool operator==(const Vec4&) const = default;
};

inline float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
inline float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }
inline float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline Vec3 Cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
inline float Distance(Vec2 a, Vec2 b) { return (a - b).Length(); }
// Equal but for what rounding does to places on the canvas.
inline bool SamePlace(Vec2 a, Vec2 b) { return (a - b).SqLength() < 1e-6f; }

inline float Lerp(float a, float b, float t) { return a + (b - a) * t; }
inline Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
inline Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }

constexpr float PI = 3.14159265358979f;
inline float Radians(float degrees) { return degrees * (PI / 180); }
inline float Degrees(float radians) { return radians * (180 / PI); }
// The same direction, read as 0 up to (not including) 360.
inline float Turn360(float degrees) {
    float turned = std::fmod(degrees, 360.0f);
    if (turned < 0) turned += 360;
    return turned >= 360 ? 0 : turned;
}

// Straight (not premultiplied) colour, each channel 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
};
inline Color Lerp(Color a, Color b, float t) { return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)}; }

// An axis-parallel rectangle: its lower left corner and its size.
struct Rect {
    float x = 0, y = 0, w = 0, h = 0;

    static Rect Between(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }
    bool operator==(const Rect&) const = default;
    Vec2 Min() const { return {x, y}; }
    Vec2 Max() const { return {x + w, y + h}; }
    Vec2 Size() const { return {w, h}; }
    Vec2 Center() const { return {x + w / 2, y + h / 2}; }
    // The lower and left edges belong to the rectangle, the upper and right ones don't.
    bool Contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x < x + w && p.y < y + h; }
    bool Overlaps(const Rect& o) const { return x < o.x + o.w && o.x < x + w && y < o.y + o.h && o.y < y + h; }
    Rect Common(const Rect& o) const {
        Vec2 min{std::max(x, o.x), std::max(y, o.y)};
        Vec2 max{std::min(x + w, o.x + o.w), std::min(y + h, o.y + o.h)};
        return Between(min, {std::max(min.x, max.x), std::max(min.y, max.y)});
    }
};

// A transform in the plane: turn, scale, mirror, move.
struct Affine {
    float xx = 1, xy = 0, yx = 0, yy = 1;  // where the x and the y axis go: (xx, xy) and (yx, yy)
    Vec2 move;

    Vec2 Point(Vec2 p) const { return Direction(p) + move; }
    Vec2 Direction(Vec2 d) const { return {xx * d.x + yx * d.y, xy * d.x + yy * d.y}; }
    // First `inner`, then this.
    Affine operator*(const Affine& inner) const {
        Vec2 x = Direction({inner.xx, inner.xy}), y = Direction({inner.yx, inner.yy});
        return {x.x, x.y, y.x, y.y, Point(inner.move)};
    }
    float Determinant() const { return xx * yy - xy * yx; }
    bool IsFlat() const { return std::abs(Determinant()) < 1e-12f; }  // a scale of 0
    // A flat transform has no inverse; it answers one that leads to its own centre.
    Affine Inverse() const {
        if (IsFlat()) return {0, 0, 0, 0, {}};
        float det = Determinant();
        Affine inverse{yy / det, -xy / det, -yx / det, xx / det, {}};
        inverse.move = -inverse.Direction(move);
        return inverse;
    }
};
