/*
 * Passes clicks on to the `onClick` signal while `interactable` is true.
 */
#include "engine/touch/Button.h"

COMPONENT(Button)

void Button::OnClick(const TouchEvent& touch) {
    if (interactable) onClick();
}
