#pragma once
#include "framework/dialogs/DialogPanel.h"

// Lets the player choose with which account to log in.
class LoginPanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;

protected:
    void Close() override;  // asks once more

private:
    Ref<ButtonPro> facebookBtn, googleBtn;
    FIELDS(LoginPanel, facebookBtn, googleBtn)
};
