/*
 * Keeps the node that holds singletons made on demand, and tells when no more may be made.
 */
#include "toolkit/components/SingletonBehaviour.h"

namespace toolkit {

static constexpr const char* CONTAINER = "Singleton Container";

Node& SingletonHelper::Container() {
    Ref<Node>& container = Session::Get<SingletonHelper>().container;
    if (!container) container = Session::Get<Scene>().On(Layer::bottom).AddChild(CONTAINER);
    return *container;
}

bool SingletonHelper::IsQuitting() {
    bool sceneEnds = !Session::Get<Scene>().Root().IsActiveInTree();  // with the session
    return sceneEnds || Session::Get<SingletonHelper>().isQuitting;
}

// Walks a copy of each layer's children, so that destroying a node can't upset the loop;
// containers that still have components stay.
void SingletonHelper::RemoveEmptyContainers() {
    for (Node* layer : Session::Get<Scene>().Root().Children())
        for (Node* node : std::vector(layer->Children()))
            if (node->Name() == CONTAINER && node->Components().empty()) node->Destroy();
}

}  // namespace toolkit
