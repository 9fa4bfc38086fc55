/*
 * Turns the messages of other features into calls on AccountManager, and passes it the native
 * library's login answers. The message handlers are set up in Init, while the library is listened
 * to only from Enter to Exit, so a login's answer gets through only in that span.
 */
#include "platform/accounts/AccountModule.h"

#include "framework/base/Utils.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/accounts/AccountManager.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/services/NetworkManager.h"
#include "platform/services/SDKManager.h"

MODULE(Account, AccountModule)

static void RefreshToken(int request) {
    // Queued first: if a login is already going on, RefreshToken returns at once and that login
    // serves this request too.
    AccountManager::I().AddLoginCall(request);
    AccountManager::I().RefreshToken();
}

static void Clear() {
    SDKManager::Logout();
    AccountManager::I().ClearAccout();
}

static bool IsLoggedIn() {
    auto& account = AccountManager::I().AccountSaveData();
    // A user without a token counts as logged out here, though AccountReady asks only for the
    // user.
    return !account.Uid.empty() && !account.Token.empty();
}

void AccountModule::Init() {
    On(MSG_Account_RefreshToken, &RefreshToken);
    On(MSG_Account_Clear, &Clear);
    On(MSG_Get_Account_LoginFlag, &IsLoggedIn);
}

void AccountModule::Enter() {
    SDKManager::MessageListener().Register(MessageKey::Login);
    SDKManager::MessageListener().AddMessageReceivedListener({this, &AccountModule::OnMessageReceived});
}

void AccountModule::Exit() {
    // Comes first, so that a login still waiting for the frame's end doesn't ask the library when
    // its answer is no longer heard.
    Utils::StopAllCoroutineWithType(ModuleType::Account);
    SDKManager::MessageListener().RemoveMessageReceivedListener({this, &AccountModule::OnMessageReceived});
    SDKManager::MessageListener().UnRegister(MessageKey::Login);
    for (AnyPanel panel : std::initializer_list<AnyPanel>{LOGIN_PANEL, LOGIN_CANCEL_PANEL, UICommon::NETWORK_TIPS_PANEL})
        UIPanelManager::I().HidePanel(panel, true, true);
    AccountManager::I().Dispose();
}

void AccountModule::OnMessageReceived(const Message& message) {
    if (message.Key != MessageKey::Login) return;
    std::optional<AccountData> answer;  // a damaged one ends the login too
    Guarded("login", [&] { answer = message.CovertNativeData<AccountData>(); });
    AccountManager::I().UpdateAccount(answer);
}
