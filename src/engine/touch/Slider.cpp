/*
 * Turns a finger's place along the node's width into a value, moves the knob there and signals the
 * change.
 */
#include "engine/touch/Slider.h"

#include <algorithm>

COMPONENT(Slider)

void Slider::SetValue(float to) {
    to = std::clamp(to, 0.0f, 1.0f);
    // Dragging on beyond an end clamps to the same value and signals nothing more.
    if (to == value) return;
    value = to;
    PlaceKnob();
    onChange(value);
}

void Slider::Follow(const TouchEvent& touch) {
    Rect rect = node->LocalRect();
    if (interactable && rect.w > 0) SetValue((node->FromWorld(touch.position).x - rect.x) / rect.w);
}

void Slider::PlaceKnob() {
    if (!knob) return;
    Rect rect = node->LocalRect();
    knob->SetPosition(node->ToWorld({rect.x + rect.w * value, rect.Center().y}));
}
