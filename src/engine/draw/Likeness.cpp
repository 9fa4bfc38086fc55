/*
 * Freezes the look of a node and all below it into a mesh on a new sibling node, which BuildMesh
 * then hands out unchanged. Of brings the vertices from world coordinates into the node's own, so
 * they land in the same spot once the new node has taken over position, angles and scale. Fog gets
 * children of its own through AddFog, which keep its material.
 */
#include "engine/draw/Likeness.h"

#include "engine/draw/DrawList.h"

Likeness* Likeness::Of(const Node& node) {
    // The inverse taken below needs a transform that isn't flat.
    if (!node.IsActiveInTree() || node.World().IsFlat()) return nullptr;
    Mesh mesh = DrawList::LookOf(node);
    if (mesh.indices.empty()) return nullptr;
    Affine toLocal = node.World().Inverse();
    for (Vertex& vertex : mesh.vertices) vertex.at = toLocal.Point(vertex.at);

    Node* place = node.Parent()->AddChild(node.Name() + " (likeness)");
    place->SetIgnoresLayout(true);
    place->SetSiblingIndex(node.SiblingIndex() + 1);
    place->SetLocalPosition(node.LocalPosition());
    place->SetAngles(node.Angles());
    place->SetScale(node.Scale());
    auto* likeness = place->Add<Likeness>();
    likeness->takesTouches = false;
    likeness->still_ = std::move(mesh);
    for (Graphic* each : node.AllInTree<Graphic>(Node::Which::Active))
        if (each->material.kind == MaterialKind::fog) likeness->AddFog(*each, toLocal);
    return likeness;
}

// By itself, over all else, so that it keeps its clear spots.
void Likeness::AddFog(Graphic& fog, const Affine& toLocal) {
    Node* place = node->AddChild(fog.node->Name());
    place->SetSize(fog.node->Size());
    auto* likeness = place->Add<Likeness>();
    likeness->takesTouches = false;
    likeness->SetMaterial(fog.material);
    likeness->still_ = fog.CurrentMesh();
    // From the fog's own coordinates to the world, then into those of the copied node.
    for (Vertex& vertex : likeness->still_.vertices) vertex.at = toLocal.Point(fog.node->World().Point(vertex.at));
}

COMPONENT(Likeness)
