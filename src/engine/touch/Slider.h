#pragma once
#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "engine/scene/Node.h"
#include "engine/touch/TouchEvent.h"

// A value from 0 to 1 that a finger sets along the node's width.
class Slider : public Component, public PressHandler, public DragHandler {
public:
    float value = 0;
    bool interactable = true;
    Optional<Node> knob;  // stands at the value

    Signal<float> onChange;
    void SetValue(float to);

    void Woken() override { PlaceKnob(); }
    void OnPress(const TouchEvent& touch) override { Follow(touch); }
    void OnDrag(const TouchEvent& touch) override { Follow(touch); }

    FIELDS(Slider, value, interactable, knob)

private:
    void Follow(const TouchEvent& touch);
    void PlaceKnob();
};
