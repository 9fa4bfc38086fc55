#pragma once
#include "engine/base/Action.h"
#include "engine/scene/Node.h"
#include "engine/touch/TouchEvent.h"

namespace hub {

// Passes the touches that its node takes on to another node's handlers. Without one they end here, and a tap was in vain.
class TouchRelay : public Component, public PressHandler, public ClickHandler, public DragHandler {
public:
    Ref<Node> eventTarget;
    Action<> onVain;

    void OnPress(const TouchEvent& touch) override { Pass(&PressHandler::OnPress, touch); }
    void OnRelease(const TouchEvent& touch) override { Pass(&PressHandler::OnRelease, touch); }
    void OnClick(const TouchEvent& touch) override {
        if (eventTarget) Pass(&ClickHandler::OnClick, touch);
        else onVain();
    }
    void OnBeginDrag(const TouchEvent& touch) override { Pass(&DragHandler::OnBeginDrag, touch); }
    void OnDrag(const TouchEvent& touch) override { Pass(&DragHandler::OnDrag, touch); }
    void OnEndDrag(const TouchEvent& touch) override { Pass(&DragHandler::OnEndDrag, touch); }

    FIELDS(TouchRelay)

private:
    template <class Handler>
    void Pass(void (Handler::*news)(const TouchEvent&), const TouchEvent& touch) {
        if (Handler* handler = eventTarget ? eventTarget->Get<Handler>() : nullptr) (handler->*news)(touch);
    }
};

}  // namespace hub
