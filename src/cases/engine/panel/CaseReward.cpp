/*
 * Pays the coins of a case once, going by its key in rewardLvs, and counts what is still to be
 * shown. Pay lands the leftovers first, so a case paid before ends with 0.
 */
#include "cases/engine/panel/CaseReward.h"

#include <algorithm>

#include "cases/engine/records/LevelListData.h"
#include "framework/player/PropertyManager.h"
#include "platform/services/ProfitReport.h"

namespace cases {

void CaseReward::Pay(const LevelConfigAssetData& config) {
    Land();
    auto& list = LevelRecords::I().list;
    if (std::ranges::count(list->rewardLvs, config.key)) return;
    list.Change().rewardLvs.push_back(config.key);
    caseKey_ = config.key;
    Send(config.coin, "case_Reward");
}

void CaseReward::Double() {
    // One flight means paid but not doubled: 50 coins become 100 with two flights, and a further
    // call does nothing.
    if (flights_.size() == 1) Send(coins_, "ad_case_moreReward");
}

int CaseReward::Land() {
    flights_.clear();
    return std::exchange(coins_, 0);
}

void CaseReward::Send(int coins, const char* reason) {
    coins_ += coins;
    flights_.push_back(PropertyManager::SendProfit(BigNum(coins)));
    ProfitReport{reason, {}, caseKey_}.Gained({{LevelRewardType::coin, BigNum(coins)}});
}

}  // namespace cases
