#pragma once
#include "toolkit/core/Items.h"
#include "toolkit/core/Shapes.h"

// Tells what kind of body a mesh is: places, and three indices of them a triangle.
namespace toolkit::MeshUtil {

// No vertex lies in front of any triangle, however little. A triangle's front is where its corners turn counter-clockwise.
bool IsConvex(Items<Vec3> vertices, Items<int> triangles);

// It fills the box around it, up to the given share. Which way round its triangles are doesn't matter.
bool IsCuboid(Items<Vec3> vertices, Items<int> triangles, float precision = 0.01f);

}  // namespace toolkit::MeshUtil
