#pragma once
#include <memory>
#include <ranges>
#include <vector>

#include "toolkit/core/Items.h"
#include "toolkit/core/Mesh.h"
#include "toolkit/core/geometry/IPolygon.h"

namespace toolkit::PolygonUtil {

// Cuts a simple polygon into triangles, three vertex indices each. The normal points to its front: the vertices go round it
// counter-clockwise. Raises an argument error for outlines that cross themselves, and from five vertices on for a normal that
// points to the back; the triangles found until then stay.
// The time grows with the square of the count. From 100 vertices on it beats cutting ears out of an array, at 10,000 twofold.
void TriangulateWithCuttingEars(Items<Vec3> vertices, Vec3 normal, List<int>& triangles);  // appends
void TriangulateWithCuttingEars(Items<Vec3> vertices, List<int>& triangles);
std::vector<int> TriangulateWithCuttingEars(Items<Vec3> vertices, Vec3 normal);
std::vector<int> TriangulateWithCuttingEars(Items<Vec3> vertices);

void AppendTo(Mesh& mesh, const IPolygon<Vec3>& polygon);

// One mesh of a collection of polygons. Every corner of a triangle is a vertex of its own.
template <std::ranges::range Polygons>
Mesh ToMesh(const Polygons& polygons) {
    Mesh mesh;
    mesh.name = "Generated polygon mesh";
    bool any = false;
    for (const auto& polygon : polygons) {
        if constexpr (requires { *polygon; }) AppendTo(mesh, *polygon);
        else AppendTo(mesh, polygon);
        any = true;
    }
    if (!any) throw ArgumentError("polygons", "At least one polygon is required to build a mesh.");
    return mesh;
}

}  // namespace toolkit::PolygonUtil
