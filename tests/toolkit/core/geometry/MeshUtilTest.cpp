/*
 * Bends one cube into several shapes and asks of each whether it is convex and whether it is a
 * box, two answers that can differ. The camera test places things just beside the view and checks
 * them with an enclosing ball against the planes of the view.
 */
#include "toolkit/core/geometry/MeshUtil.h"

#include <gtest/gtest.h>

#include <random>

#include "toolkit/core/List.h"
#include "toolkit/core/geometry/Camera.h"

namespace toolkit {
namespace {

// A cube of size 1. Diagonals end at corner 7.
struct Cube {
    std::vector<Vec3> vertices;
    std::vector<int> triangles{0, 2, 1, 1, 2, 3, 4, 5, 7, 4, 7, 6, 0, 1, 4, 1, 5, 4, 2, 6, 7, 2, 7, 3, 0, 4, 2, 2, 4, 6, 1, 3, 7, 1, 7, 5};
    Cube() {
        for (int i = 0; i < 8; ++i)
            vertices.push_back({static_cast<float>(i & 1), static_cast<float>(i >> 1 & 1), static_cast<float>(i >> 2)});
    }
    bool IsConvex() const { return MeshUtil::IsConvex(vertices, triangles); }
    bool IsCuboid(float precision = 0.01f) const { return MeshUtil::IsCuboid(vertices, triangles, precision); }
};

TEST(MeshUtil, KnowsConvexMeshesAndBoxes) {
    Cube cube, dented, turned, inverted, flat;
    // The sign of the precision does not matter.
    EXPECT_TRUE(cube.IsConvex() && cube.IsCuboid() && cube.IsCuboid(-0.01f));
    // Pulling the corner in creases its three faces inwards along their diagonals. The shift of
    // 0.1 exceeds the default precision but not 0.2.
    dented.vertices[7] = {0.9f, 0.9f, 0.9f};
    EXPECT_FALSE(dented.IsConvex() || dented.IsCuboid());
    EXPECT_TRUE(dented.IsCuboid(0.2f));
    // Turns by 45 degrees and widens by the root of 2. A box counts only if it lies along the
    // axes.
    for (Vec3& vertex : turned.vertices) vertex = {vertex.x - vertex.y, vertex.x + vertex.y, vertex.z};
    EXPECT_TRUE(turned.IsConvex() && !turned.IsCuboid());
    // Swapping two corners turns each face inwards, which matters to convexity but not to the box.
    for (size_t i = 0; i < inverted.triangles.size(); i += 3) std::swap(inverted.triangles[i], inverted.triangles[i + 1]);
    EXPECT_TRUE(!inverted.IsConvex() && inverted.IsCuboid());
    for (Vec3& vertex : flat.vertices) vertex.z = 0;
    EXPECT_FALSE(flat.IsCuboid());
    EXPECT_TRUE(MeshUtil::IsConvex(cube.vertices, {}));
    EXPECT_THROW(MeshUtil::IsConvex(cube.vertices, {0, 2}), OutOfRangeError);  // not a whole triangle
}

TEST(CameraUtil, HidesThingsBesideTheView) {
    Camera camera{.position = {1, 2, 3}, .forward = {1, 0, 0}, .up = {0, 0.6f, 0.8f}, .pixelWidth = 1600, .pixelHeight = 900};
    // The diagonal is 3, so the ball has the radius 1.5. The factor below leaves room for
    // rounding.
    Vec3 size{1, 2, 2};
    auto seen = [&](Vec3 center) {  // the ball around it reaches into the view
        for (const Plane& plane : camera.Planes())
            if (plane.DistanceTo(center) < -1.5f * 0.999f) return false;
        return true;
    };
    // Shows that the check can say yes before it is trusted to say no.
    EXPECT_TRUE(seen(camera.ScreenPointToRay({800, 450}).GetPoint(20)));
    // Along all four sides, away from the corners also in the middle of them.
    for (float share = 0; share <= 1; share += 0.125f)
        for (auto [h, v] : {std::pair{0.0f, share}, {1.0f, share}, {share, 0.0f}, {share, 1.0f}})
            EXPECT_FALSE(seen(CameraUtil::GetPointOutsideFrustum(camera, size, 20, h, v))) << h << " " << v;
    // Shares beyond 0 to 1 are clamped.
    EXPECT_EQ(CameraUtil::GetPointOutsideFrustum(camera, size, 20, 1.7f, -2), CameraUtil::GetPointOutsideFrustum(camera, size, 20, 1, 0));
}

}  // namespace
}  // namespace toolkit
