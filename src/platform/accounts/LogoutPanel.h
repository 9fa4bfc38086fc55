/*
 * Declares a dialog that carries its caller's callback from Show until the confirm button has
 * logged the player out.
 */
#pragma once
#include "framework/dialogs/DialogPanel.h"

// Asks before the player is logged out.
class LogoutPanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;

protected:
    void Close() override;

private:
    void LogOut();

    Ref<ButtonPro> confirmBtn, otherBtn;
    Action<> loggedOut;
    FIELDS(LogoutPanel, confirmBtn, otherBtn)
};
