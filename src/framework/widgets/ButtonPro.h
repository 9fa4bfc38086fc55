#pragma once
#include "engine/motion/Tween.h"
#include "engine/touch/Button.h"

enum class ButtonType { normal = -1, doScale = 0 };
ENUM_NAMES(ButtonType, normal, doScale)

// The button of every screen: clicks audibly, and shrinks while it is pressed.
class ButtonPro : public Button, public PressHandler {
public:
    ButtonType buttonType = ButtonType::doScale;

    // When it has sprung back after a press.
    void SetPointUpCall(Action<> call) { pointUpCompleted = std::move(call); }

    void OnClick(const TouchEvent& touch) override;
    void OnPress(const TouchEvent& touch) override;
    void OnRelease(const TouchEvent& touch) override;
    void Enabled() override;

    FIELDS(ButtonPro, buttonType)

private:
    Tween ScaleTo(float scale);

    Action<> pointUpCompleted;
    Tween tweener;
};
