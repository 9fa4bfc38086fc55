#pragma once
#include <string>

#include "toolkit/base/Items.h"
#include "toolkit/base/List.h"
#include "toolkit/base/Shapes.h"

namespace toolkit {

// Triangles in space: places, and for each sub-mesh three indices of them a triangle.
struct Mesh {
    std::string name;
    List<Vec3> vertices;
    std::vector<List<int>> subMeshes{1};

    int SubMeshCount() const { return static_cast<int>(subMeshes.size()); }
    // Of all sub-meshes, one after the other.
    List<int> Triangles() const {
        List<int> all;
        for (const List<int>& triangles : subMeshes) all.AddRange(triangles);
        return all;
    }
    // What encloses the vertices; zero when there are none.
    Box Bounds() const {
        if (vertices.Count() == 0) return {};
        Box box{vertices[0], vertices[0]};
        for (Vec3 vertex : vertices) box.Enclose(vertex);
        return box;
    }
};

}  // namespace toolkit
