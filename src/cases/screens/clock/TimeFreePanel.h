#pragma once
#include "framework/panels/UIPanelBase.h"
#include "store/widgets/ADButton.h"

namespace cases {

// Offers to take the clock off a case for good, for a video. Until the player decides, time stands still.
class TimeFreePanel : public UIPanelBase {
public:
    void OnStart() override;
    void UpdatePanel() override;
    void UpdateText() override;
    void EnterAnimation() override { EnterByScale(); }
    void OnUpdate() override { adButton->OnUpdate(); }
    void OnHide() override;
    bool Escape() override;

    FIELDS(TimeFreePanel, adButton, closeBtn, lineRect, detailText, closeText)

private:
    void Close();

    Ref<ADButton> adButton;
    Ref<ButtonPro> closeBtn;  // gives up
    Ref<Node> lineRect;       // below its text
    Ref<TextBlend> detailText, closeText;
};

}  // namespace cases
