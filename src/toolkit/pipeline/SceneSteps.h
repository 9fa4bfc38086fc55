#pragma once
#include "engine/scene/Scene.h"
#include "toolkit/core/CorvaneObjectUtil.h"
#include "toolkit/core/Items.h"
#include "toolkit/pipeline/BodyComponents.h"
#include "toolkit/pipeline/PipelineNodes.h"

namespace toolkit {

// Steps of a pipeline whose items are the nodes of a scene. On the main thread only. A node may be destroyed while it waits:
// filters drop it, all others pass it on untouched.
using SceneObjectWorker = PipelineItemWorker<Ref<Node>>;

// Every node that is active in the scene when the pipeline is initialized, parents before their children.
class SceneObjectCollector : public PipelineStart<Ref<Node>> {
public:
    int AmountLeft() const { return static_cast<int>(allSceneObjects.size() - index); }
    bool HasItems() const override { return index < allSceneObjects.size(); }
    void Initialize() override;

protected:
    Ref<Node> GetNextItem() override { return allSceneObjects[index++]; }

private:
    std::vector<Ref<Node>> allSceneObjects;
    size_t index = 0;
};

// ---- by component ----
template <class T>
class FilterByComponent : public PipelineFilter<Ref<Node>> {
    bool Test(const Ref<Node>& item) override { return item && item->Get<T>(); }
};

// FilterByAnyComponents::Of<Image, Text>()
class FilterByAnyComponents : public PipelineFilter<Ref<Node>> {
public:
    using ComponentTest = bool (*)(const Node&);

    explicit FilterByAnyComponents(std::vector<ComponentTest> types = {}) : types(std::move(types)) {}
    template <class... T>
    static FilterByAnyComponents Of() {
        return FilterByAnyComponents({&Has<T>...});
    }
    // One that passes what any of them passes.
    static FilterByAnyComponents Join(Items<FilterByAnyComponents> filters);

protected:
    bool Test(const Ref<Node>& item) override;

private:
    template <class T>
    static bool Has(const Node& node) {
        return node.Get<T>();
    }
    std::vector<ComponentTest> types;
};

template <class T>
class AddComponent : public SceneObjectWorker {
    void WorkOnItem(Ref<Node>& item) override {
        if (item) item->Add<T>();
    }
};
template <class T>
class RemoveComponents : public SceneObjectWorker {
    void WorkOnItem(Ref<Node>& item) override { CorvaneObjectUtil::RemoveComponents<T>(item); }
};

// ---- by what they are made of ----
// One collider, in place of all that were there: a box where the mesh is one, else the mesh.
class AddCollider : public SceneObjectWorker {
    void WorkOnItem(Ref<Node>& item) override;
};

// Marks nodes with a layer. They stay where they hang, and so are drawn as before.
class SetLayer : public SceneObjectWorker {
public:
    explicit SetLayer(int layerNumber);
    explicit SetLayer(std::string layerName) : layerName(std::move(layerName)) {}
    void Initialize() override;

protected:
    void WorkOnItem(Ref<Node>& item) override;

private:
    const std::string layerName;
    Layer layer = Layer::bottom;
};

class SetMaterial : public SceneObjectWorker {
public:
    explicit SetMaterial(std::vector<std::shared_ptr<const Material>> materials) : materials(std::move(materials)) {}
    // By their addresses. What can't be found leaves its place empty.
    explicit SetMaterial(std::vector<std::string> materialPaths) : materialPaths(std::move(materialPaths)) {}
    void Initialize() override;

protected:
    void WorkOnItem(Ref<Node>& item) override;

private:
    const std::vector<std::string> materialPaths;
    std::vector<std::shared_ptr<const Material>> materials;
};

// ---- what has no meaning in this engine: nothing is static, lit by maps, or bound to its template ----
class PassOn : public SceneObjectWorker {
    void WorkOnItem(Ref<Node>&) final {}
};
class SetStaticFlag : public PassOn {
public:
    explicit SetStaticFlag(bool flag) : flag(flag) {}
    const bool flag;
};
class GenerateLightmapUvs : public PassOn {};
class RemoveTemplateLink : public PassOn {};

}  // namespace toolkit
