#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Asks whether a case is to begin again; its clock waits for the answer.
class DecodeRestartPanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;  // [what to do then; none: the case begins again]
    void UpdatePanel() override;
    void UpdateText() override;
    void OnHide() override;
    void EnterAnimation() override { EnterByScale(); }
    bool Escape() override;

    FIELDS(DecodeRestartPanel, restartBtn, closeBtn, cancelBtn, titleText, guideText, restartText, cancelText)

private:
    void RestartBtnClick();
    void CloseBtnClick();

    Ref<ButtonPro> restartBtn, closeBtn, cancelBtn;
    Ref<TextBlend> titleText, guideText, restartText, cancelText;
    Action<> call;
};

}  // namespace cases
