/*
 * A component that turns the clicks it handles into a signal, unless `interactable` is switched
 * off.
 */
#pragma once
#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "engine/touch/TouchEvent.h"

// Something to tap.
class Button : public Component, public ClickHandler {
public:
    bool interactable = true;

    Signal<> onClick;
    void OnClick(const TouchEvent& touch) override;

    FIELDS(Button, interactable)
};
