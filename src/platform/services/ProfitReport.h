#pragma once
#include <optional>
#include <string>
#include <vector>

#include "framework/base/BigNum.h"
#include "framework/base/Goods.h"

// Tells analytics what the player gained or spent, in both of the records that it wants. Call it once the purse has changed.
//
//     ProfitReport{"level_unlock", {}, caseKey}.Spent({{LevelRewardType::stamina, 10}});
struct ProfitReport {
    struct Amount {
        LevelRewardType kind;
        BigNum count;
    };

    std::string reason;
    std::optional<std::string> sub, position;
    std::optional<std::string> qvReason;  // where the second record knows the reason by another name

    void Gained(const std::vector<Amount>& amounts) const;
    void Spent(const std::vector<Amount>& amounts) const;
};
