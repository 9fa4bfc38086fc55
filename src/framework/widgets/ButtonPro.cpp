#include "framework/widgets/ButtonPro.h"

#include "engine/scene/Node.h"
#include "framework/player/AudioManager.h"

COMPONENT(ButtonPro)

void ButtonPro::OnClick(const TouchEvent& touch) {
    Button::OnClick(touch);
    AudioManager::PlayOnce(AudioCommon::hse_button);
}

Tween ButtonPro::ScaleTo(float scale) {
    constexpr float SECONDS = 0.1f;
    tweener.Kill();
    return tweener = Tween::Scale(node, scale, SECONDS).Ease(Ease::Flash).RealTime();
}

void ButtonPro::OnPress(const TouchEvent&) {
    constexpr float PRESSED_SCALE = 0.8f;
    if (buttonType == ButtonType::doScale) ScaleTo(PRESSED_SCALE);
}

void ButtonPro::OnRelease(const TouchEvent&) {
    if (buttonType == ButtonType::doScale) ScaleTo(1).OnComplete({this, [this] { pointUpCompleted(); }});
}

void ButtonPro::Enabled() {
    tweener.Kill();
    node->SetScale(1);
}
