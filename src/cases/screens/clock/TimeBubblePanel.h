#pragma once
#include "engine/effects/ColorGradient.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Slides in when a case's time is nearly up, and offers to do without a clock. After a while only its clock stays at the
// screen's edge.
class TimeBubblePanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnUpdate() override;
    void OnHide() override;

    FIELDS(TimeBubblePanel, gradient, bubbleBtn, btnRect, clockShake, clockLogo, adLogo, guideText)

private:
    Ref<ColorGradient> gradient;
    Ref<ButtonPro> bubbleBtn;
    Ref<Node> btnRect, clockShake, clockLogo, adLogo;
    Ref<TextBlend> guideText;
    float tarY = 0;
    Tween shakeSequence, sequence, tweener;
};

}  // namespace cases
