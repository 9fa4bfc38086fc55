/*
 * Adds a click sound and a press animation to Button. Presses and releases both go through
 * ScaleTo, which shares one tween between them.
 */
#include "framework/widgets/ButtonPro.h"

#include "engine/scene/Node.h"
#include "framework/panels/CurvesManager.h"
#include "framework/player/AudioManager.h"

COMPONENT(ButtonPro)

void ButtonPro::OnClick(const TouchEvent& touch) {
    Button::OnClick(touch);
    AudioManager::PlayOnce(AudioCommon::hse_button);
}

Tween ButtonPro::ScaleTo(float scale) {
    // Two tweens would otherwise write the scale at once when a release follows quickly on a
    // press.
    tweener.Kill();
    return tweener = Tween::Scale(node, scale, CurvesManager::BUTTON_SCALE_DURATION).Ease(CurvesManager::BUTTON_SCALE_EASE).RealTime();
}

void ButtonPro::OnPress(const TouchEvent&) {
    if (buttonType == ButtonType::doScale) ScaleTo(CurvesManager::BUTTON_SCALE_VALUE);
}

void ButtonPro::OnRelease(const TouchEvent&) {
    if (buttonType == ButtonType::doScale) ScaleTo(CurvesManager::BUTTON_SCALE_RECOVER).OnComplete({this, [this] { pointUpCompleted(); }});
}

void ButtonPro::Enabled() {
    // A button that was disabled while pressed comes back at full size.
    tweener.Kill();
    node->SetScale(1);
    node->ScaleInPlace();
}
