#pragma once
#include "doors/Account.h"
#include "framework/modules/ModuleManager.h"

struct Message;

// The account as the other features see it. While it is entered, it hears how logins end.
class AccountModule : public IModule {
public:
    void Init() override;
    void Enter() override;
    void Exit() override;

private:
    void OnMessageReceived(const Message& message);
};
