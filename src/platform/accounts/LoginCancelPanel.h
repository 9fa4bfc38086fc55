#pragma once
#include "framework/dialogs/DialogPanel.h"

// Asks a player who doesn't want to log in whether they are sure.
class LoginCancelPanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;

protected:
    void Close() override;  // they are: what waited for the login is dropped

private:
    void LogIn();

    Ref<ButtonPro> loginBtn, confirmBtn;
    FIELDS(LoginCancelPanel, loginBtn, confirmBtn)
};
