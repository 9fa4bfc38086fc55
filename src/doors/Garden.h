#pragma once
#include "doors/Message.h"

class Node;

constexpr ModuleMessage<void()> MSG_Garden_CatchUpEnergy{ModuleType::Garden, 2};
constexpr ModuleMessage<void()> MSG_Garden_UpdateProperty{ModuleType::Garden, 100};
constexpr ModuleMessage<void()> MSG_Garden_Tut_goflowerroom{ModuleType::Garden, 101};
constexpr ModuleMessage<void()> MSG_Garden_EndTutorial{ModuleType::Garden, 104};
constexpr ModuleMessage<void()> MSG_Garden_Tut_clickOrderBtn{ModuleType::Garden, 106};

constexpr ModuleMessage<int()> MSG_Garden_Energy{ModuleType::Garden, 1};
constexpr ModuleMessage<Node*()> MSG_Garden_GetFeiLiaoBtn{ModuleType::Garden, 102};
constexpr ModuleMessage<Node*()> MSG_Garden_GetSeedBtn{ModuleType::Garden, 103};
constexpr ModuleMessage<bool()> MSG_Garden_HasOrders{ModuleType::Garden, 105};
