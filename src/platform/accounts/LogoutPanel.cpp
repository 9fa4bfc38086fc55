/*
 * Logs out through the account message once the player confirms, then tells whoever opened the
 * panel. While NetworkManager isn't workable, the confirm button does nothing.
 */
#include "platform/accounts/LogoutPanel.h"

#include "doors/Account.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UICommon.h"
#include "platform/accounts/AccountModule.h"
#include "platform/services/NetworkManager.h"

COMPONENT(LogoutPanel)

void LogoutPanel::OnStart() {
    confirmBtn->onClick.Add({this, &LogoutPanel::LogOut});
    otherBtn->onClick.Add({this, &LogoutPanel::Close});
}

void LogoutPanel::Show(const Args& args) {
    std::tie(loggedOut) = UICommon::LOGOUT_PANEL.Read(args);
    DialogPanel::Show(args);
}

void LogoutPanel::Close() { HideThis(true); }

void LogoutPanel::LogOut() {
    if (!NetworkManager::I().Workable()) return;
    ModuleManager::I().Notification(MSG_Account_Clear);
    // Runs before Close, which destroys the panel and the callback with it.
    loggedOut();
    Close();
}
