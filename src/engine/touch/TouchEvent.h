#pragma once
#include "engine/base/Math.h"
#include "engine/base/Ref.h"

class Node;

// One finger's news.
struct TouchEvent {
    int id = 0;
    Vec2 position;  // on the canvas
    Vec2 delta;     // since its last event
    Vec2 pressPosition;
    Ref<Node> pressed;  // hit at the press, kept until the release
    Ref<Node> under;    // under the finger now
    bool dragging = false;
    double pressTime = 0;  // game time at the press

    // The way since its last event as dials and levers take it, the same in every window.
    Vec2 Axes() const { return delta * 0.05f; }
};

// A component that derives from one of these gets the touches on its node, and those on nodes below it that have no
// handler of that kind themselves. A release reaches whoever got the press, whatever happened to it meanwhile, short of
// its destruction. Where somebody handles drags, a press that moves past a small threshold becomes one, and a started
// drag cancels the click.
struct PressHandler {
    virtual ~PressHandler() = default;
    virtual void OnPress(const TouchEvent& touch) {}
    virtual void OnRelease(const TouchEvent& touch) {}
};
struct ClickHandler {
    virtual ~ClickHandler() = default;
    virtual void OnClick(const TouchEvent& touch) = 0;
};
struct DragHandler {
    virtual ~DragHandler() = default;
    virtual void OnDragPossible(const TouchEvent& touch) {}  // a press: what moves by itself stops
    virtual void OnBeginDrag(const TouchEvent& touch) {}
    virtual void OnDrag(const TouchEvent& touch) {}
    virtual void OnEndDrag(const TouchEvent& touch) {}
};
