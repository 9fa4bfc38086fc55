/*
 * Offers a second chance to log in: going back opens the login panel again and keeps the waiting
 * requests, while Close logs out, which drops them.
 */
#include "platform/accounts/LoginCancelPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "platform/accounts/AccountManager.h"
#include "platform/services/SDKManager.h"

COMPONENT(LoginCancelPanel)

void LoginCancelPanel::OnStart() {
    loginBtn->onClick.Add({this, &LoginCancelPanel::LogIn});
    confirmBtn->onClick.Add({this, &LoginCancelPanel::Close});
}

void LoginCancelPanel::Show(const Args& args) {
    DialogPanel::Show(args);
    SDKManager::OnEventQv_Array({{"event_name", "popup_window"}, {"popup_id", "travel_login_reconsider"}});
}

void LoginCancelPanel::Close() {
    AccountManager::I().ClearAccout();
    DialogPanel::Close();
}

void LoginCancelPanel::LogIn() {
    // The base's Close, not this class's own, which would clear the account and drop the requests
    // that the login is for.
    DialogPanel::Close();
    UIPanelManager::I().ShowPanel(LOGIN_PANEL);
    SDKManager::OnEventQv_Array({{"event_name", "button_click"}, {"button_id", "travel_login_reconsider_go"}});
}
