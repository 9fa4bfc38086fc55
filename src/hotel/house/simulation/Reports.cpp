/*
 * Turns guests' services, events, and coins gained or spent into analytics records. The gains go
 * out as a pair, a detailed record and a short one, while ReportSpent sends just one. Amounts are
 * written as text, and the player's star level and profit are read at the moment of the call.
 */
#include "hotel/house/simulation/Reports.h"

#include "framework/player/PropertyManager.h"
#include "platform/messages/AnalyticsRecords.h"
#include "platform/services/SDKEvents.h"

namespace hotel {

namespace {

// Both values are the current star level, so the record shows no change in it.
void ReportFloor(FloorData data) {
    data.value_before = data.value_after = PropertyManager::UserStarLv();
    SDKEvents::OnEvent_Depth_FloorData(data);
}

std::string ProfitText(BigNum coins) {
    return PropertyManager::GetProfitString(OrderedMap<LevelRewardType, std::string>{{LevelRewardType::coin, coins.ToString()}});
}

}  // namespace

// With coins that print as 50 and 2 stars the gain reads "coins:50,star:2"; with 0 stars it is
// just "coins:50".
void ReportService(int room, int guest, const std::string& service, BigNum coins, int stars) {
    std::string gain = "coins:" + coins.ToString();
    if (stars > 0) gain += ",star:" + std::to_string(stars);
    ReportFloor({.key = "services",
                 .layer = std::to_string(room),
                 .target_id = std::to_string(guest),
                 .target_sub_id = service,
                 .gain_tools = gain});
    SDKEvents::OnEvent_Qv_FloorData("services_finish", service, stars > 0 ? "coins,star" : "coins");
}

// Without coins the gain stays an empty text, which differs from a payment of zero.
void ReportEvent(int event, std::optional<BigNum> coins) {
    ReportFloor({.key = "special", .target_id = std::to_string(event), .gain_tools = coins ? "coins:" + coins->ToString() : ""});
    SDKEvents::OnEvent_Qv_FloorData("special_event", std::to_string(event), "");
}

void ReportCoins(BigNum coins, const std::string& source, std::optional<std::string> sub, std::optional<std::string> position) {
    SDKEvents::OnEvent_Depth_ProfitDataAdd(ProfitText(coins), ProfitText(PropertyManager::UserGetProfit()), source, std::move(sub),
                                           std::move(position));
    SDKEvents::OnEventQv_ProfitData("get", source, {.coins = coins.ToKilo()});
}

void ReportSpent(LevelRewardType kind, const std::string& amount, const std::string& reason, const std::string& sub) {
    // The first text holds the amount spent, the second is made from the kind alone.
    SDKEvents::OnEvent_Depth_ProfitDataReduce(PropertyManager::GetProfitString(OrderedMap<LevelRewardType, std::string>{{kind, amount}}),
                                              PropertyManager::GetProfitString(std::vector{kind}), reason, sub);
}

}  // namespace hotel
