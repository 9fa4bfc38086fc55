#pragma once
#include "framework/dialogs/DialogPanel.h"

namespace cases {

// Asks whether a case is to begin again.
class DecodeRestartPanel : public DialogPanel {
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
