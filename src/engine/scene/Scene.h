#pragma once
#include <vector>

#include "engine/scene/Node.h"

class Measured;

enum class Layer { bottom, center, top, overlay };
ENUM_NAMES(Layer, bottom, center, top, overlay)

// The tree of everything there is, and the rhythm of its components. Four layers lie under one root, drawn in order.
class Scene : public Object {
public:
    static constexpr Vec2 REFERENCE_SIZE{1080, 1920};

    Scene();
    ~Scene() override;

    Node& Root() const { return *root_; }
    Node& On(Layer layer) const { return *layers_[static_cast<int>(layer)]; }

    // The canvas keeps at least 1080 x 1920 and grows on one axis to the window's shape.
    void SetWindowShape(float width, float height);
    Vec2 CanvasSize() const { return root_->Size(); }

    // Everything on all layers ends, as between the splash and the main scene.
    void Clear();

    // The first active node with that name, tag or path from the root; nullptr when there is none.
    Node* Find(std::string_view nameOrPath) const;
    Node* FindTagged(std::string_view tag) const;

private:
    friend class Component;
    friend class Node;
    friend class Measured;

    struct Beats {  // components called each frame, in the order in which they began to work
        std::vector<Component*> list;
        bool calling = false;  // what is removed leaves a gap until the call is over
        void Call(void (Component::*hook)());
        void Remove(Component* component);
    };

    void StartWaiting();
    void Working(Component& component);
    void Resting(Component& component);
    void SettleLayout();
    void Free();

    Node* root_;
    Node* layers_[4];
    Beats frame_, late_;
    std::vector<Component*> waiting_;  // to be started
    bool starting_ = false;
    std::vector<Measured*> unarranged_;  // those whose size or whose children's places are out of date
    bool arranging_ = false;
    std::vector<Node*> endedNodes_;
    std::vector<Component*> endedComponents_;
};
