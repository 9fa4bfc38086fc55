/*
 * Keeps a tree of nodes under one root with four layers, and drives its components through the
 * phases of the session. Components that begin to work are queued to be started and listed for the
 * calls of each frame; those that rest are taken out again, even in the middle of such a call.
 * Layout takes what is out of date and arranges it in rounds until nothing is left. Ended nodes
 * and components stand in lists until Free deletes them.
 */
#include "engine/scene/Scene.h"

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/scene/LayoutGroup.h"

Scene::Scene() : root_(new Node(this)) {
    root_->name_ = "Canvas";
    root_->SetPivot({0, 0});
    root_->SetSize(REFERENCE_SIZE);
    root_->UpdateActivity();
    for (int i = 0; i < 4; ++i) {
        layers_[i] = root_->AddChild(NameOf(static_cast<Layer>(i)));
        layers_[i]->Stretch();
    }
    Session& session = Session::Current();
    // StartWaiting hangs on two phases, so a component queued between them needn't wait for the
    // next Start.
    session.Each(Phase::Start, {this, &Scene::StartWaiting});
    session.Each(Phase::Frame, {this, [this] { frame_.Call(&Component::EachFrame); }});
    session.Each(Phase::Late, {this, [this] { late_.Call(&Component::LateFrame); }});
    session.Each(Phase::LateStart, {this, &Scene::StartWaiting});
    session.Each(Phase::Layout, {this, &Scene::SettleLayout});
    session.Each(Phase::Free, {this, &Scene::Free});
}

Scene::~Scene() {
    root_->Destroy();
    Free();
}

void Scene::SetWindowShape(float width, float height) {
    // The smaller ratio wins, so neither axis falls below the reference: a window of 540 x 1200
    // gives min(0.5, 0.625) = 0.5 and a canvas of 1080 x 2400. A width or height of 0 gives the
    // scale 0 and leaves the old size.
    float scale = std::min(width / REFERENCE_SIZE.x, height / REFERENCE_SIZE.y);
    if (scale > 0) root_->SetSize({width / scale, height / scale});
}

void Scene::Clear() {
    for (Node* layer : layers_) layer->DestroyChildren();
}

template <class Matches>
static Node* FirstActive(Node& node, const Matches& matches) {
    // An inactive node hides its whole subtree. Otherwise a node is tested before its children,
    // and the first match ends the search.
    if (!node.IsActiveInTree()) return nullptr;
    if (matches(node)) return &node;
    for (Node* child : node.Children())
        if (Node* found = FirstActive(*child, matches)) return found;
    return nullptr;
}

Node* Scene::Find(std::string_view nameOrPath) const {
    // Paths are resolved from the layers, bottom first; the walk over the tree that follows
    // compares plain names.
    for (Node* layer : layers_)
        if (Node* found = layer->Child(nameOrPath); found && found->IsActiveInTree()) return found;
    return FirstActive(*root_, [&](const Node& node) { return node.Name() == nameOrPath; });
}

Node* Scene::FindTagged(std::string_view tag) const {
    return FirstActive(*root_, [&](const Node& node) { return node.Tag() == tag; });
}

// ---- components ----

void Scene::Working(Component& component) {
    if (component.type_->hooks & ComponentType::EACH_FRAME) frame_.list.push_back(&component);
    if (component.type_->hooks & ComponentType::LATE_FRAME) late_.list.push_back(&component);
    // The two flags keep a component from standing in the queue twice and from being started again
    // when it returns to work.
    if (component.type_->hooks && !component.started_ && !component.queued_) {
        component.queued_ = true;
        waiting_.push_back(&component);
    }
}

void Scene::Resting(Component& component) {
    if (component.type_->hooks & ComponentType::EACH_FRAME) frame_.Remove(&component);
    if (component.type_->hooks & ComponentType::LATE_FRAME) late_.Remove(&component);
    if (component.queued_) {
        component.queued_ = false;
        // StartWaiting goes through the list by index; erasing meanwhile would move the rest up
        // and make it skip one, so a null is left that it passes over.
        if (starting_) std::replace(waiting_.begin(), waiting_.end(), &component, static_cast<Component*>(nullptr));
        else std::erase(waiting_, &component);
    }
}

void Scene::StartWaiting() {
    starting_ = true;
    // The size is read anew on each turn, since Started may bring further components to work; they
    // are started in the same run.
    for (size_t i = 0; i < waiting_.size(); ++i) {
        Component* component = waiting_[i];
        if (!component) continue;
        // Both flags change before the call: a component that rests inside Started is no longer
        // looked for in the queue, and one that works again there isn't queued anew.
        component->queued_ = false;
        component->started_ = true;
        Guarded(component->type_->name, [&] { component->Started(); });
    }
    waiting_.clear();
    starting_ = false;
}

void Scene::Beats::Call(void (Component::*hook)()) {
    calling = true;
    // The count is taken beforehand, so a component added during the call has its first turn in
    // the next one. Those not yet started are passed over.
    for (size_t i = 0, count = list.size(); i < count; ++i) {
        Component* component = list[i];
        if (component && component->started_) Guarded(component->type_->name, [&] { (component->*hook)(); });
    }
    calling = false;
    std::erase(list, nullptr);
}

void Scene::Beats::Remove(Component* component) {
    if (calling) std::replace(list.begin(), list.end(), component, static_cast<Component*>(nullptr));
    else std::erase(list, component);
}

// ---- layout ----

static int DepthOf(const Node* node) {
    int depth = 0;
    while ((node = node->Parent())) ++depth;
    return depth;
}

// From the outside in: a group gives its children their room, and what that changes inside them comes after.
void Scene::SettleLayout() {
    arranging_ = true;
    for (int rounds = 0; !unarranged_.empty(); ++rounds) {
        // What is still queued after 100 rounds is dropped, with the flags reset as for entries
        // that were arranged.
        if (rounds == 100) {
            Log::Error("Layout goes in circles at " + unarranged_.front()->MeasuredNode()->Path());
            for (Measured* measured : unarranged_) measured->waiting_ = false;
            unarranged_.clear();
            break;
        }
        // The queue is swapped out before anything is arranged, so what Arrange puts out of date
        // lands in the next round. Entries whose node isn't here drop out.
        std::vector<Measured*> due;
        due.swap(unarranged_);
        std::vector<std::pair<int, Measured*>> byDepth;
        for (Measured* measured : due) {
            measured->waiting_ = false;
            if (Node* node = measured->MeasuredNode(); node->IsHere()) byDepth.emplace_back(DepthOf(node), measured);
        }
        std::stable_sort(byDepth.begin(), byDepth.end(), [](auto& a, auto& b) { return a.first < b.first; });
        for (auto& [depth, measured] : byDepth) Guarded("layout", [&] { measured->Arrange(); });
    }
    arranging_ = false;
}

void Scene::Free() {
    // What a destructor destroys in turn waits for the next round.
    while (!endedNodes_.empty() || !endedComponents_.empty()) {
        // Both lists are emptied before the first delete, so that what destructors add isn't mixed
        // with what is being deleted. Components go before nodes.
        auto nodes = std::move(endedNodes_);
        auto components = std::move(endedComponents_);
        endedNodes_.clear();
        endedComponents_.clear();
        for (Component* component : components) delete component;
        for (Node* node : nodes) delete node;
    }
}
