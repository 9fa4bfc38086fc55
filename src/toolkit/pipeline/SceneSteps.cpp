/*
 * Gathers the nodes of a scene and changes them in place. A step's Initialize comes before its
 * items: there the collector takes its snapshot of the tree, and SetLayer and SetMaterial look up
 * what they will assign. A null item goes through the working steps unchanged.
 */
#include "toolkit/pipeline/SceneSteps.h"

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "toolkit/core/geometry/MeshUtil.h"
#include "toolkit/core/math/VectorUtil.h"

namespace toolkit {

void SceneObjectCollector::Initialize() {
    allSceneObjects.clear();
    index = 0;
    auto collect = [&](auto& collect, Node& parent) -> void {
        for (Node* node : parent.Children()) {
            // An inactive node is left out with its whole subtree, since the walk doesn't go below
            // it.
            if (!node->IsActiveInTree()) continue;
            allSceneObjects.push_back(node);
            collect(collect, *node);
        }
    };
    // The walk starts with the children of the layers, so the layers themselves don't become items
    // here.
    for (Node* layer : Session::Get<Scene>().Root().Children()) collect(collect, *layer);
}

// Compares function pointers, so a type named in two filters is tested once: {A, B} and {B, C}
// give A, B, C. No filters give an empty list, which passes nothing.
FilterByAnyComponents FilterByAnyComponents::Join(Items<FilterByAnyComponents> filters) {
    std::vector<ComponentTest> all;
    for (const FilterByAnyComponents& filter : filters)
        for (ComponentTest type : filter.types)
            if (std::find(all.begin(), all.end(), type) == all.end()) all.push_back(type);
    return FilterByAnyComponents(std::move(all));
}

bool FilterByAnyComponents::Test(const Ref<Node>& item) {
    return item && std::any_of(types.begin(), types.end(), [&](ComponentTest has) { return has(*item); });
}

void AddCollider::WorkOnItem(Ref<Node>& item) {
    if (!item) return;
    // The old colliders go before the mesh is checked, so a node without a mesh ends up with none.
    CorvaneObjectUtil::RemoveComponents<Collider>(item);
    const MeshFilter* filter = item->Get<MeshFilter>();
    if (!filter) return Log::Warning("Item has no mesh filter, can't generate a collider without mesh.");
    const std::shared_ptr<const Mesh>& mesh = filter->sharedMesh;
    if (!mesh) return Log::Warning("There is no mesh defined in the item, can't generate a collider without mesh.");

    // Only a single sub-mesh is tested for its shape; a mesh with several gets a mesh collider
    // that isn't convex.
    bool isWhole = mesh->SubMeshCount() == 1;
    if (isWhole && MeshUtil::IsCuboid(mesh->vertices, mesh->subMeshes[0])) {
        Box bounds = VectorUtil::Bounds(mesh->vertices);
        BoxCollider& box = *item->Add<BoxCollider>();
        box.center = bounds.Center(), box.size = bounds.Size();
        return;
    }
    MeshCollider& collider = *item->Add<MeshCollider>();
    collider.sharedMesh = mesh;
    collider.convex = isWhole && MeshUtil::IsConvex(mesh->vertices, mesh->subMeshes[0]);
}

SetLayer::SetLayer(int layerNumber) : SetLayer(std::string(TypeOf<Layer>().EnumNameOf(layerNumber))) {}

void SetLayer::Initialize() {
    if (layerName.empty()) throw ArgumentError("", "The layer name cannot be null or empty.");
    int64_t number;
    if (!TypeOf<Layer>().EnumValueOf(layerName, number)) throw ArgumentError("", "There is no layer with the given layer name.");
    layer = static_cast<Layer>(number);
}

void SetLayer::WorkOnItem(Ref<Node>& item) {
    if (item) item->GetOrAdd<BodyLayer>()->layer = layer;
}

void SetMaterial::Initialize() {
    // Without paths, the list may hold materials given to the constructor, and clearing it would
    // lose them.
    if (materialPaths.empty()) return;
    materials.clear();
    for (const std::string& path : materialPaths) materials.push_back(Session::Get<Assets>().Get<Material>(path));
}

void SetMaterial::WorkOnItem(Ref<Node>& item) {
    if (MeshRenderer* renderer = item ? item->Get<MeshRenderer>() : nullptr) renderer->sharedMaterials = materials;
}

}  // namespace toolkit
