#pragma once
#include "cases/screens/views/PausingPanel.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Asks whether a case is to begin again.
class DecodeRestartPanel : public PausingPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdateText() override;

    FIELDS(DecodeRestartPanel, restartBtn, cancelBtn, titleText, guideText, restartText, cancelText)

private:
    void RestartBtnClick();

    Ref<ButtonPro> restartBtn, cancelBtn;
    Ref<TextBlend> titleText, guideText, restartText, cancelText;
    Action<> call;
};

}  // namespace cases
