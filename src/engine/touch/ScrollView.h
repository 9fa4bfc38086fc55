#pragma once
#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "engine/scene/Node.h"
#include "engine/touch/TouchEvent.h"

// A window on a larger content that a finger moves. Also while `vertical` and `horizontal` are off its receiver gets all
// touches.
class ScrollView : public Component, public PressHandler, public ClickHandler, public DragHandler {
public:
    Ref<Node> content;
    Optional<Node> viewport;            // none: the own node
    bool vertical = true, horizontal = false;
    bool elastic = true, inertia = true;
    float deceleration = 0.135f;        // the share of its speed that is left after a second

    Signal<Vec2> onMoved;               // the normalised position
    Vec2 velocity;

    // 0 to 1; 1 is the top.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    void StopMoving() { velocity = {}; }
    // All touches reach this component as well, after the view's own handling.
    void SetReceiver(Component* receiver);

    void OnPress(const TouchEvent& touch) override;
    void OnRelease(const TouchEvent& touch) override;
    void OnClick(const TouchEvent& touch) override;
    void OnBeginDrag(const TouchEvent& touch) override;
    void OnDrag(const TouchEvent& touch) override;
    void OnEndDrag(const TouchEvent& touch) override;
    void LateFrame() override;

    FIELDS(ScrollView, content, viewport, vertical, horizontal, elastic, inertia, deceleration)

private:
    Ref<Component> receiver_;
};
