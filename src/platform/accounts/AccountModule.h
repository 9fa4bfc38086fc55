#pragma once
#include "framework/modules/ModuleManager.h"

struct Message;

// The account as the other features see it. While it is entered, it hears how logins end.
class AccountModule : public IModule {
public:
    enum { MSG_Account_RefreshToken = 1, MSG_Account_Clear, MSG_Get_Account_LoginFlag };

    void Enter() override;
    void Exit() override;
    void Notification(int id, const Args& args) override;
    Value Invoke(int id, const Args& args) override;

private:
    void OnMessageReceived(const Message& message);
};
