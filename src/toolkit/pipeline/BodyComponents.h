#pragma once
#include <memory>

#include "engine/scene/Scene.h"
#include "toolkit/core/Mesh.h"

namespace toolkit {

// What makes a node a body in space. The engine is flat and neither draws nor moves them: they are for whoever computes with
// bodies, and are kept apart from the engine's own colliders and materials by the namespace.

struct MeshFilter : Component {
    std::shared_ptr<const Mesh> sharedMesh;
};

// A table of the game's content.
struct Material {
    Color color;
    std::string picture;  // an address
    FIELDS(Material, color, picture)
};
struct MeshRenderer : Component {
    std::vector<std::shared_ptr<const Material>> sharedMaterials;  // one for each sub-mesh
};

// Which bodies belong together, wherever they hang in the tree.
struct BodyLayer : Component {
    Layer layer = Layer::bottom;
};

struct Collider : Component {};
struct BoxCollider : Collider {
    Vec3 center, size;
};
struct MeshCollider : Collider {
    std::shared_ptr<const Mesh> sharedMesh;
    bool convex = false;
};

}  // namespace toolkit
