#pragma once
#include <cstdint>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "framework/base/Goods.h"

namespace store {

// What one day of the daily gift pays, in the order in which it is shown.
struct DayConfig {
    enum class RewardType { Diamond, Coin, Energy, Skin, Furniture, Hint };
    int Day = 1;
    OrderedMap<RewardType, int> Rewards;

    // The same as a pop-up wants it: an outfit for this detective, and one of what can't be doubled.
    OrderedMap<LevelRewardType, int> Prizes(bool doubled) const;
};

struct SignInGenerateConfigure {
    static std::vector<DayConfig> GenOne();  // the first week
    static std::vector<DayConfig> GenTwo();  // every later one
};

// When the player last took the daily gift, and how often. Days are counted on the trusted clock; one that is missed costs
// nothing. Saved under "SignInData".
struct SignInData {
    static constexpr int WEEK = 7;
    static constexpr const char* DAY_3_FurnitureID = "ft_xk_hua";

    int64_t LastSignIn = 0;  // milliseconds since 1970
    int SignInCount = 0;

    // Days as year * 1000 + day of the year, where the player is.
    static int Now();  // by the device's clock while there is no trusted time
    int LastSignInDate() const;

    bool AllowSignIn() const { return LastSignInDate() != Now(); }  // a later date was a wrong clock's
    bool FirstMode() const { return SignInCount < WEEK || (SignInCount == WEEK && !AllowSignIn()); }
    int DaysTaken() const;  // of the week that is shown

    // Pays the next day of the table and answers it; none when today is taken.
    const DayConfig* SignIn(const std::vector<DayConfig>& table, bool doubled);

    void AfterRead();
    FIELDS(SignInData, LastSignIn, SignInCount)
};

}  // namespace store
