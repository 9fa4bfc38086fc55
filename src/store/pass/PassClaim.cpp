/*
 * Pays out the unclaimed rewards of pass levels and sums them up for a pop-up. Both ways in filter
 * a level through Unclaimed and merge the rewards with Add, but UnclaimedPrizes only previews,
 * while ClaimLevels also records the keys in the save and grants the rewards. Service rewards are
 * set aside during its loop and settled together at the end, because the hotel shares out their
 * total.
 */
#include "store/pass/PassClaim.h"

#include <algorithm>

#include "doors/HotelPass.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "store/pass/PassManager.h"
#include "store/pass/PassPanels.h"

namespace store {

namespace {

using Kind = EPassRewadType;

std::vector<PassReward> Unclaimed(const PassConfig& level) {
    std::vector<PassReward> rewards = level.Rewards();
    std::erase_if(rewards, [](const PassReward& reward) { return reward.IsClaimed() || !reward.IsOpenToPlayer(); });
    return rewards;
}

// Searches backwards for the latest prize of the same kind. Counted kinds grow in place, so
// rewards of 100 and 50 show as one prize of 150. Others go in right behind that prize, since
// last.base() points one past it. A further hotel_terror adds nothing, as there is a single theme
// to show.
void Add(PassPrizes& prizes, const PassReward& reward) {
    auto last = std::ranges::find(prizes.rbegin(), prizes.rend(), reward.kind, &PassPrize::kind);
    PassPrize prize{reward.kind, reward.value, reward.Icon(), {}};
    if (last == prizes.rend()) prizes.push_back(prize);
    else if (IsCounted(reward.kind)) last->value += reward.value;
    else if (reward.kind != Kind::hotel_terror) prizes.insert(last.base(), prize);
}

void Grant(const PassReward& reward) {
    constexpr int TERROR_THEME = 1;
    switch (reward.kind) {
        case Kind::coin: return PropertyManager::UserAddProfit(reward.value);
        case Kind::stamina: return PropertyManager::UserAddAP(reward.value);
        case Kind::diamond: return PropertyManager::UserAddDiamond(reward.value);
        case Kind::star: return PropertyManager::UserAddStar(reward.value);
        case Kind::hint: return PropertyManager::UserAddTips(reward.value);
        case Kind::cloth: return PassManager::I().GetSkin(reward.value);
        case Kind::visitor: return PassManager::I().GetVisitor(reward.value);
        case Kind::decode: return PassManager::I().GetDecode(reward.caseKey);
        case Kind::hotel_terror: return PassManager::I().GetHotel(TERROR_THEME);
        // ClaimServices pays these, once the hotel has said which services they become.
        case Kind::service: return;
    }
}

// The hotel spreads them over its services. They count as claimed only when it has done so.
void ClaimServices(const std::vector<PassReward>& rewards, PassPrizes& prizes) {
    int count = 0;
    for (const PassReward& reward : rewards) count += reward.value;
    if (count < 1) return;
    auto items = ModuleManager::I().Invoke(MSG_Hotel_PassServices, count);
    // Nothing has been recorded yet, so without an answer from the hotel the rewards stay open for
    // a later claim.
    if (items.empty()) return;
    for (const PassReward& reward : rewards) PassSaveData::Change().Got().push_back(reward.cellKey);
    for (auto& [service, number] : items) {
        PassManager::I().GetHotelService(service, number);
        prizes.push_back({Kind::service, number, "", ModuleManager::I().Invoke(MSG_Hotel_ServiceIcon, service)});
    }
}

}  // namespace

PassPrizes UnclaimedPrizes(const PassConfig& level) {
    PassPrizes prizes;
    for (const PassReward& reward : Unclaimed(level)) Add(prizes, reward);
    return prizes;
}

PassPrizes ClaimLevels(std::span<const PassConfig> levels) {
    PassPrizes prizes;
    std::vector<PassReward> services;
    for (const PassConfig& level : levels) {
        for (const PassReward& reward : Unclaimed(level)) {
            if (reward.kind == Kind::service) {
                services.push_back(reward);
                continue;
            }
            // Unclaimed handed over a copy, so recording keys here can't upset the loop.
            PassSaveData::Change().Got().push_back(reward.cellKey);
            Grant(reward);
            Add(prizes, reward);
        }
    }
    ClaimServices(services, prizes);
    return prizes;
}

void ShowPrizes(const PassPrizes& prizes) {
    if (!prizes.empty()) UIPanelManager::I().ShowPanel(PASS_REWARD_PANEL, prizes);
}

}  // namespace store
