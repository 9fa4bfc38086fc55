#pragma once
#include <optional>
#include <string>

#include "framework/base/BigNum.h"
#include "framework/base/Goods.h"

// What analytics is told of the money that guests and events bring.
namespace hotel {

void ReportService(int room, int guest, const std::string& service, BigNum coins, int stars);
void ReportEvent(int event, std::optional<BigNum> coins = {});
// Before the coins have reached the purse.
void ReportCoins(BigNum coins, const std::string& source, std::optional<std::string> sub, std::optional<std::string> position);
// The first of the two records of a ProfitReport, for purchases that send others between them.
void ReportSpent(LevelRewardType kind, const std::string& amount, const std::string& reason, const std::string& sub);

}  // namespace hotel
