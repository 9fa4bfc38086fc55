#pragma once
#include "engine/base/Fields.h"

// One bit a feature; messages and entering go by masks of them.
enum class ModuleType {
    Main = 1,
    Hotel = 2,
    Decode = 4,
    Tavg = 8,
    Skin = 16,
    LvCommon = 32,
    Garden = 64,
    Account = 128,
    Travel = 256,
    Illustrated = 512,
    All = 1023
};
ENUM_NAMES(ModuleType, Main, Hotel, Decode, Tavg, Skin, LvCommon, Garden, Account, Travel, Illustrated, All)

constexpr ModuleType operator|(ModuleType a, ModuleType b) { return static_cast<ModuleType>(static_cast<int>(a) | static_cast<int>(b)); }
