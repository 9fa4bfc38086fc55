#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The time of a case is up: back to the list, or once more.
class TimeOutPanel : public UIPanelBase {
public:
    void OnStart() override;
    void UpdateText() override;
    void EnterAnimation() override { EnterByScale(); }
    bool Escape() override;

    FIELDS(TimeOutPanel, backBtn, restartBtn, guideText, backText, restartText)

private:
    void BackBtnClick();
    void RestartBtnClick();

    Ref<ButtonPro> backBtn, restartBtn;
    Ref<TextBlend> guideText, backText, restartText;
};

}  // namespace cases
