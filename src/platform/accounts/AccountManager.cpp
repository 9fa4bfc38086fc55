/*
 * Holds the one saved login and runs the native library's login for it. RefreshToken and LoginIn
 * both end in AskLibrary, which puts up a waiting panel and sends the request; the answer comes
 * back later through UpdateAccount. On success it hands the credentials to NetworkManager and lets
 * the queued requests go on; on failure it logs out and drops them. While workable is false
 * RefreshToken starts nothing, and what has been queued meanwhile is served by the login under
 * way.
 */
#include "platform/accounts/AccountManager.h"

#include <algorithm>

#include "doors/Travel.h"
#include "framework/base/FileUtils.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/accounts/TokenStore.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/language/I18n.h"
#include "platform/services/NetworkManager.h"
#include "platform/services/SDKManager.h"

namespace {

constexpr const char* AccountSaveDataPath = "AccountSaveData";

const char* NameOf(int platform) {
    if (platform == AccountManager::PLATFORM_Google) return "Google";
    return platform == AccountManager::PLATFORM_Apple ? "Apple" : "FaceBook";
}

}  // namespace

struct AccountSaveData& AccountManager::AccountSaveData() {
    if (accountSaveData) return *accountSaveData;
    accountSaveData = FileUtils::ReadOrNew<struct AccountSaveData>(AccountSaveDataPath);
    bool isPlain = !accountSaveData->Token.empty();  // older versions kept the token in the save
    // SaveData moves the token to the store and rewrites the save without it, so this path is
    // taken once.
    if (isPlain) SaveData();
    else if (AccountReady()) accountSaveData->Token = TokenStore::Read(accountSaveData->Uid);
    return *accountSaveData;
}

// The token is cleared only in a copy, so the one in memory stays usable.
void AccountManager::SaveData() {
    if (!accountSaveData) return;
    TokenStore::Write(accountSaveData->Uid, accountSaveData->Token);
    auto open = *accountSaveData;
    open.Token.clear();
    FileUtils::SaveData(AccountSaveDataPath, open);
}

void AccountManager::AddLoginCall(int request) {
    if (std::find(LoginCallList.begin(), LoginCallList.end(), request) == LoginCallList.end()) LoginCallList.push_back(request);
}

// A given callback replaces the one that was waiting; a call without one leaves that in place.
void AccountManager::RefreshToken(Action<> callback) {
    if (callback) loginCallBack = std::move(callback);
    if (!NetworkManager::I().Workable() || !workable) return;
    workable = false;
    Run(Utils::GetMono(ModuleType::Account), LogIn());
}

Routine AccountManager::LogIn() {
    co_await EndOfFrame();
    AskLibrary(AccountSaveData().Platform);
}

// Doesn't look at workable: the player's own choice is sent even while another login is going on.
void AccountManager::LoginIn(int platform) {
    workable = false;
    AskLibrary(platform);
}

void AccountManager::AskLibrary(int platform) {
    UIPanelManager::I().ShowPanel(UICommon::NETWORK_TIPS_PANEL, NetworkTipsMode::loading);
    CorvaneAgent::SendMessage(MessageKey::Login, platform);
}

void AccountManager::UpdateAccount(const std::optional<AccountData>& answer) {
    auto& panels = UIPanelManager::I();
    workable = true;
    panels.HidePanel(UICommon::NETWORK_TIPS_PANEL);
    // Without a readable answer only the way is freed for another try: the saved login and the
    // queue are kept.
    if (!answer) return;
    if (answer->ResultCode == ACCOUNT_CODE_ReLogin) {
        panels.ShowPanel(LOGIN_PANEL);
        return;
    }
    struct AccountSaveData current{answer->Uid.value_or(""), answer->Token.value_or(""), answer->Platform};
    if (answer->ResultCode != ACCOUNT_CODE_Success || current.Uid.empty() || current.Token.empty()) {
        panels.ShowTips(I18n::GetText("Travel_text_faillogin"));
        return ClearAccout();
    }
    panels.ShowTips(I18n::GetText("Travel_text_successlogin"));
    panels.HidePanel(LOGIN_PANEL);
    // An unchanged login isn't written again. Platform counts too, so the same user and token
    // through another platform are saved and reported.
    if (current != AccountSaveData()) {
        accountSaveData = current;
        SaveData();
        SDKManager::OnEventQv_Array_Property({{"property_name", "user_set"}, {"travel_login_platform", NameOf(current.Platform)}});
    }
    // Must come before the waiting requests are let go, since they need these credentials.
    NetworkManager::I().InitUserData(current.Uid, current.Token);
    InvokeLoginCall();
}

void AccountManager::InvokeLoginCall() {
    // The list is emptied before the first call, so a request that queues itself again waits for
    // the next login and doesn't change the list being walked.
    for (int request : std::exchange(LoginCallList, {})) NetworkManager::I().InvokeRequestCall(request, false);
    std::exchange(loginCallBack, {})();
}

void AccountManager::DropLoginCalls() {
    for (int request : std::exchange(LoginCallList, {})) NetworkManager::I().InvokeRequestCall(request, true);
}

void AccountManager::ClearAccout() {
    FileUtils::DeleteData(AccountSaveDataPath);
    TokenStore::Delete();
    // An empty record rather than none, or AccountSaveData would go back to the files.
    accountSaveData.emplace();
    workable = true;  // a login that is still going on isn't waited for
    NetworkManager::I().InitUserData("", "");
    DropLoginCalls();
    ModuleManager::I().Notification(MSG_Travel_ClearOnlineData);
}
