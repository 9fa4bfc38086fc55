#pragma once
#include "doors/Message.h"

constexpr ModuleMessage<void(int request)> MSG_Account_RefreshToken{ModuleType::Account, 1};
constexpr ModuleMessage<void()> MSG_Account_Clear{ModuleType::Account, 2};
constexpr ModuleMessage<bool()> MSG_Get_Account_LoginFlag{ModuleType::Account, 3};
