#pragma once
#include <utility>
#include <vector>

#include "engine/scene/Node.h"
#include "engine/touch/TouchEvent.h"

// Who gets one kind of news: the handlers on the nearest node, from the pressed one up, that has any.
template <class Handler>
class Receivers {
public:
    explicit Receivers(Node* pressed) {
        for (Node* at = pressed; at && list_.empty(); at = at->Parent())
            for (Component* component : at->Components())
                if (auto* handler = dynamic_cast<Handler*>(component); handler && component->IsWorking())
                    list_.emplace_back(component, handler);
    }
    bool IsEmpty() const { return list_.empty(); }
    // The node that they are on; nullptr when they are gone or don't work any more.
    Node* Place() const {
        Component* first = list_.empty() ? nullptr : list_[0].first.Get();
        return first && first->IsWorking() ? first->node : nullptr;
    }
    void Tell(void (Handler::*news)(const TouchEvent&), const TouchEvent& touch) const;

private:
    std::vector<std::pair<Ref<Component>, Handler*>> list_;
};

// One finger from its press to its release.
class Touch {
public:
    Touch(int id, Vec2 point, Node* pressed);
    int Id() const { return event_.id; }
    void Begin();
    void MoveTo(Vec2 point);
    void End(bool mayClick);

private:
    void Reach(Vec2 point);
    bool IsClick() const;

    TouchEvent event_;
    Receivers<PressHandler> press_;
    Receivers<ClickHandler> click_;
    Receivers<DragHandler> drag_;
    Vec2 clickWay_;  // at the press, to what would be clicked
};
