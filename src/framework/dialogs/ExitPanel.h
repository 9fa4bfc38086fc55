#pragma once
#include "framework/dialogs/DialogPanel.h"

// Asks before the game is left.
class ExitPanel : public DialogPanel {
public:
    void OnStart() override;

private:
    Ref<ButtonPro> exitBtn, backBtn;
    FIELDS(ExitPanel, exitBtn, backBtn)
};
