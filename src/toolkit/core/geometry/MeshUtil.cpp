/*
 * Judges a triangle mesh by its shape: one test holds every vertex against each triangle's plane,
 * the other compares the mesh's volume with that of its bounding box.
 */
#include "toolkit/core/geometry/MeshUtil.h"

#include "toolkit/core/geometry/Math3D.h"
#include "toolkit/core/math/VectorUtil.h"

namespace toolkit::MeshUtil {

bool IsConvex(Items<Vec3> vertices, Items<int> triangles) {
    for (int i = 0; i < triangles.Count(); i += 3) {
        Vec3 a = vertices[triangles[i]], b = vertices[triangles[i + 1]], c = vertices[triangles[i + 2]];
        Plane plane(Cross(b - a, c - a), a);
        for (Vec3 vertex : vertices)
            if (plane.DistanceTo(vertex) > 0) return false;
    }
    return true;
}

bool IsCuboid(Items<Vec3> vertices, Items<int> triangles, float precision) {
    Vec3 size = VectorUtil::Bounds(vertices).Size();
    // A volume of 1.98 in a 2 by 1 by 1 box gives 0.99.
    float share = Math3D::VolumeOfMesh(vertices, triangles) / (size.x * size.y * size.z);
    return std::abs(1 - share) < std::abs(precision);  // not for flat ones, which have no share
}

}  // namespace toolkit::MeshUtil
