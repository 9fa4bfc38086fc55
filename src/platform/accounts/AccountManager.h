#pragma once
#include <optional>
#include <string>
#include <vector>

#include "doors/Message.h"
#include "engine/motion/Routine.h"
#include "framework/base/Manager.h"
#include "framework/base/NullIfEmpty.h"
#include "platform/messages/NativeRecords.h"

constexpr Panel<> LOGIN_PANEL{"LoginPanel"}, LOGIN_CANCEL_PANEL{"LoginCancelPanel"};

// Who the player is for the online features. Saved under "AccountSaveData"; the token is kept apart, see TokenStore.
struct AccountSaveData {
    NullIfEmpty<std::string> Uid, Token;
    int Platform = -1;  // where they logged in last; -1: nowhere yet
    FIELDS(AccountSaveData, Uid, Token, Platform)
    bool operator==(const AccountSaveData&) const = default;
};

// Logs the player in, through the native library, when an online feature needs it, and lets the requests go on that waited
// for it. One login at a time serves them all.
class AccountManager : public ManagerOf<AccountManager> {
public:
    enum { PLATFORM_FB, PLATFORM_Google, PLATFORM_Apple };
    enum { ACCOUNT_CODE_Success, ACCOUNT_CODE_ReLogin };

    void Init() override {}
    void Disposeable(bool disposing) override { DropLoginCalls(); }

    struct AccountSaveData& AccountSaveData();
    void SaveData();
    bool AccountReady() { return !AccountSaveData().Uid.empty(); }

    void AddLoginCall(int request);             // sent again after the next login
    void RefreshToken(Action<> callback = {});  // logs in as last time; the callback runs once that has worked
    void LoginIn(int platform);
    void UpdateAccount(const std::optional<AccountData>& answer);  // the login's end
    void ClearAccout();                                            // logs out; what waits for a login is dropped

private:
    Routine LogIn();
    void AskLibrary(int platform);
    void InvokeLoginCall();
    void DropLoginCalls();

    std::optional<struct AccountSaveData> accountSaveData;
    std::vector<int> LoginCallList;
    bool workable = true;  // no login is going on
    Action<> loginCallBack;
};
