#pragma once
#include "cases/screens/views/PausingPanel.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Asks whether a case is to begin again.
class DecodeRestartPanel : public PausingPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;

    FIELDS(DecodeRestartPanel, restartBtn, cancelBtn)

private:
    void RestartBtnClick();

    Ref<ButtonPro> restartBtn, cancelBtn;
    Action<> call;
};

}  // namespace cases
