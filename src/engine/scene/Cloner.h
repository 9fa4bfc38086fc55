#pragma once
#include <vector>

#include "engine/scene/Node.h"

// Copies a tree: first every node and component with its authored fields, then the references among them.
class Cloner {
public:
    Node* Copy(const Node& original, Node* parent, Scene* scene);

private:
    Node* CopyTree(const Node& original, Node* parent, Scene* scene);
    void Pair(const SceneObject& original, SceneObject* copy);
    void Repoint(void* value, const Type& type) const;

    std::vector<SceneObject*> paired_;
    std::vector<Component*> withRefs_;
};
