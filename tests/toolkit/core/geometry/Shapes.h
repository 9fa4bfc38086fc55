/*
 * Supplies test shapes: a unit square, repeatable random numbers and points, and random simple
 * polygons that can be placed anywhere in space. A polygon is made flat and counter-clockwise
 * first and moved afterwards, so its normal is known without computing it from the points.
 */
#pragma once
#include <algorithm>
#include <random>
#include <vector>

#include "toolkit/core/math/Matrix4x4.h"
#include "toolkit/core/math/VectorUtil.h"

const std::vector<Vec3> SQUARE{{0, 0, 0}, {1, 0, 0}, {1, 1, 0}, {0, 1, 0}};

// Random points and polygons.

struct Draw {
    // The fixed seed gives each new Draw the same sequence.
    std::mt19937 random{1};

    // Gives 0 up to below - 1, so below must be greater than 0.
    int Whole(int below) { return static_cast<int>(random() % static_cast<unsigned>(below)); }
    float Real(float low, float high) { return std::uniform_real_distribution<float>(low, high)(random); }
    Vec3 Point(float range = 10) { return {Real(-range, range), Real(-range, range), Real(-range, range)}; }
};

// Twice the signed area of the triangle in x and y: positive when p is left of the way from a to
// b. For {0, 0}, {1, 0} and {0, 1} it is 1. Doubles keep rounding from flipping the sign of small
// areas.
inline double SideOf(Vec3 a, Vec3 b, Vec3 p) {
    return (double(b.x) - a.x) * (double(p.y) - a.y) - (double(b.y) - a.y) * (double(p.x) - a.x);
}

// Counter-clockwise, without crossings, in the plane z = 0: random points, untangled.
inline std::vector<Vec3> SimplePolygon(Draw& draw, int count) {
    std::vector<Vec3> v(count);
    for (Vec3& p : v) p = {draw.Real(0, 10), draw.Real(0, 10), 0};
    auto at = [&](int i) { return v[i % count]; };
    for (bool crossing = true; crossing;) {
        crossing = false;
        // Edges that share a point are skipped, also across the wrap-around: of 4 edges, only 0
        // with 2 and 1 with 3 are compared.
        for (int i = 0; i < count; ++i)
            for (int j = i + 2; j < count && j - i < count - 1; ++j) {
                Vec3 a = at(i), b = at(i + 1), c = at(j), d = at(j + 1);
                if (SideOf(a, b, c) * SideOf(a, b, d) > 0 || SideOf(c, d, a) * SideOf(c, d, b) > 0) continue;
                // Reversing the points from b to c replaces the edges a-b and c-d by a-c and b-d.
                // At a true crossing that shortens the outline, so the passes come to an end.
                std::reverse(v.begin() + i + 1, v.begin() + j + 1);
                crossing = true;
            }
    }
    double area = 0;
    // The sum is twice the polygon's area, negative when it runs clockwise.
    for (int i = 0; i < count; ++i) area += SideOf({}, at(i), at(i + 1));
    if (area < 0) std::reverse(v.begin(), v.end());
    return v;
}

// The same polygon, turned and moved in space. Its front looks along the normal.
inline void PlaceInSpace(Draw& draw, std::vector<Vec3>& polygon, Vec3& normal) {
    using toolkit::Matrix4x4f;
    Matrix4x4f turn = Matrix4x4f::Rotation(draw.Point(), draw.Real(0, 6)), move = turn * Matrix4x4f::Translation(draw.Point());
    auto placed = [](Vec3 p, float w, const Matrix4x4f& m) {
        // A w of 1 lets the translation act on points. The normal is passed with 0, as a direction
        // must only turn.
        Vec4 at = Vec4{p.x, p.y, p.z, w} * m;
        return Vec3{at.x, at.y, at.z};
    };
    for (Vec3& p : polygon) p = placed(p, 1, move);
    normal = placed({0, 0, 1}, 0, turn);
}
