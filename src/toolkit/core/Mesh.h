#pragma once
#include <string>

#include "engine/base/Math.h"
#include "toolkit/core/List.h"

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
};

}  // namespace toolkit
