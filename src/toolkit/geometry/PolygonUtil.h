#pragma once
#include <memory>
#include <ranges>
#include <vector>

#include "toolkit/base/Items.h"
#include "toolkit/base/Mesh.h"
#include "toolkit/geometry/IPolygon.h"

namespace toolkit::PolygonUtil {

// Cuts a simple polygon into triangles, three vertex indices each. The normal points to its front: the vertices go round it
// counter-clockwise. Raises an argument error for an outline that crosses itself, and for a normal that points to the back.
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
