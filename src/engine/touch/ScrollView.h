#pragma once
#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "engine/scene/Node.h"
#include "engine/touch/TouchEvent.h"

// A window on a larger content that a finger moves. Its eventHelper gets all touches as well, also while `vertical` and
// `horizontal` are off. Without one, presses and clicks go on to whoever handles them above.
class ScrollView : public Component, public PressHandler, public ClickHandler, public DragHandler {
public:
    Ref<Node> content;
    Optional<Node> viewport;  // none: the own node
    bool vertical = true, horizontal = false;
    bool elastic = true, inertia = true;
    float deceleration = 0.135f;  // the share of its speed that is left after a second

    Signal<Vec2> onMoved;  // the normalised position, whenever the content has moved
    Vec2 velocity;         // units a second
    Ref<Component> eventHelper;

    Node& Viewport() const { return viewport ? *viewport : *node; }
    // 0 to 1; 1 is the top.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    // Moves the content at once, as far as its edges and the switches allow: for a mouse's wheel.
    void ScrollBy(Vec2 way);
    void StopMoving() { velocity = {}; }
    bool IsDragged() const { return dragged_; }

    void OnPress(const TouchEvent& touch) override;
    void OnRelease(const TouchEvent& touch) override;
    void OnClick(const TouchEvent& touch) override;
    void OnDragPossible(const TouchEvent& touch) override;
    void OnBeginDrag(const TouchEvent& touch) override;
    void OnDrag(const TouchEvent& touch) override;
    void OnEndDrag(const TouchEvent& touch) override;
    void LateFrame() override;
    void Disabled() override;

    FIELDS(ScrollView, content, viewport, vertical, horizontal, elastic, inertia, deceleration)

private:
    template <class Handler>
    void Tell(void (Handler::*news)(const TouchEvent&), const TouchEvent& touch);
    // Places are in the viewport's units.
    Vec2 Place() const { return Viewport().FromWorld(content->Position()); }
    Rect ContentRect() const;          // at least as large as the view
    Vec2 Overshoot(Vec2 moved) const;  // how far the content, moved by so much, leaves an edge uncovered
    Vec2 Allowed(Vec2 by) const { return {horizontal ? by.x : 0, vertical ? by.y : 0}; }
    void Move(Vec2 by);

    bool dragged_ = false;
    int finger_ = 0;  // the one that drags: others don't pull as well
    Vec2 fingerStart_, contentStart_, lastPlace_;
};
