#pragma once
#include <string>
#include <string_view>

#include "engine/scene/Node.h"

// Conveniences for nodes and their components. On the main thread only.
namespace toolkit::CorvaneObjectUtil {

// The first child of that name. A new one gets the lower-cased name when case is ignored, and stands upright at the origin
// of the canvas.
Node& GetOrCreateChild(Node& go, std::string name, bool ignoreCase = false);

// "Root/A/B": the node at the end of the path, which begins on one of the scene's layers. Makes what is missing.
Node& GetOrCreateHierarchy(std::string_view hierarchyPath);

// The name itself, or else "Cube (1)", "Cube (2)" ...: one that no active node has.
std::string MakeObjectNameUnique(const std::string& name);

// Nothing happens to what is gone or was never there.
inline void Remove(const Ref<Node>& object) {
    if (object) object->Destroy();
}
inline void Remove(const Ref<Component>& object) {
    if (object) object->Destroy();
}

template <class T>
T& GetOrAddComponent(Node& go) {
    return *go.GetOrAdd<T>();
}
template <class T>
void RemoveComponent(const Ref<Node>& go) {
    if (T* component = go ? go->Get<T>() : nullptr) component->Destroy();
}
template <class T>
void RemoveComponents(const Ref<Node>& go) {
    if (!go) return;
    for (Component* component : std::vector(go->Components()))
        if (auto* match = dynamic_cast<T*>(component)) match->Destroy();
}

}  // namespace toolkit::CorvaneObjectUtil
