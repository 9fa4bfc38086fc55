#pragma once
#include "doors/Message.h"

// What scene cases and chat cases share.
constexpr ModuleMessage<void()> MSG_LvCommon_CloseEndPanels{ModuleType::LvCommon, 0};
constexpr ModuleMessage<void()> MSG_LvCommon_MarkMurders{ModuleType::LvCommon, 2};
constexpr ModuleMessage<void()> MSG_LvCommon_RefreshList{ModuleType::LvCommon, 3};

constexpr ModuleMessage<std::vector<std::string>()> MSG_LvCommon_CompletedLevels{ModuleType::LvCommon, 1};
