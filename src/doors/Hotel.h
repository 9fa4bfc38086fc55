#pragma once
#include "doors/Message.h"
#include "engine/base/Action.h"
#include "framework/base/BigNum.h"

struct FurnitureOffer {
    bool unlocked = false;
    int diamonds = 0;
};

constexpr ModuleMessage<void(bool cumulate)> MSG_Hotel_BankOfflineProfit{ModuleType::Hotel, 0};
constexpr ModuleMessage<void(int levelBefore)> MSG_Hotel_StarLevelUp{ModuleType::Hotel, 2};
constexpr ModuleMessage<void()> MSG_Hotel_GrantReadyFurniture{ModuleType::Hotel, 4};
constexpr ModuleMessage<void()> MSG_Hotel_RefreshCashier{ModuleType::Hotel, 8};
constexpr ModuleMessage<void(bool atOnce)> MSG_Hotel_LoadCrossResources{ModuleType::Hotel, 9};
constexpr ModuleMessage<void()> MSG_Hotel_TutorialCheck{ModuleType::Hotel, 10};
constexpr ModuleMessage<void(Action<> closed)> MSG_Hotel_ShowUnlock{ModuleType::Hotel, 11};
constexpr ModuleMessage<void()> MSG_Hotel_ChangeTheme{ModuleType::Hotel, 12};
constexpr ModuleMessage<void()> MSG_Hotel_ThemeUnlockCheck{ModuleType::Hotel, 13};
constexpr ModuleMessage<void(int kind, std::string id)> MSG_Hotel_Grant{ModuleType::Hotel, 15};  // only kind 0, furniture
constexpr ModuleMessage<void()> MSG_Hotel_PassRewarded{ModuleType::Hotel, 19};

constexpr ModuleMessage<std::optional<bool>(std::vector<int> positions)> MSG_Hotel_AnyRoomUnlocked{ModuleType::Hotel, 1};  // counted from 1
constexpr ModuleMessage<int()> MSG_Hotel_StarLevel{ModuleType::Hotel, 3};            // that the stars reach
constexpr ModuleMessage<int(int level)> MSG_Hotel_StarTarget{ModuleType::Hotel, 5};  // the stars at which it ends
constexpr ModuleMessage<BigNum(int seconds)> MSG_Hotel_ProfitOfSeconds{ModuleType::Hotel, 6};
constexpr ModuleMessage<FurnitureOffer(std::string id)> MSG_Hotel_FurnitureOffer{ModuleType::Hotel, 7};
constexpr ModuleMessage<int()> MSG_Hotel_Theme{ModuleType::Hotel, 14};
constexpr ModuleMessage<int(int waiter)> MSG_Hotel_WaiterAdTimes{ModuleType::Hotel, 16};  // its hires so far; all once it stays for good
