/*
 * Starts a login with the platform of the pressed button and stays open meanwhile; AccountManager
 * hides it after a success. Its own Close leads to the panel that asks again.
 */
#include "platform/accounts/LoginPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "platform/accounts/AccountManager.h"
#include "platform/services/SDKManager.h"

COMPONENT(LoginPanel)

void LoginPanel::OnStart() {
    facebookBtn->onClick.Add({this, [] { AccountManager::I().LoginIn(AccountManager::PLATFORM_FB); }});
    googleBtn->onClick.Add({this, [] { AccountManager::I().LoginIn(AccountManager::PLATFORM_Google); }});
}

void LoginPanel::Show(const Args& args) {
    DialogPanel::Show(args);
    SDKManager::OnEventQv_Array({{"event_name", "popup_window"}, {"popup_id", "travel_login"}});
}

void LoginPanel::Close() {
    DialogPanel::Close();
    UIPanelManager::I().ShowPanel(LOGIN_CANCEL_PANEL);
}
