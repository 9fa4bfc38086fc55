/*
 * Turns a list of goods into the two forms that analytics takes: texts of amounts and balances for
 * one record, and a snapshot with a field per kind for the other. Describe prepares both, and
 * Gained and Spent differ only in the event they send and in "get" or "use".
 */
#include "platform/services/ProfitReport.h"

#include <cmath>

#include "framework/player/PropertyManager.h"
#include "platform/services/SDKManager.h"

namespace {

struct Described {
    std::string amounts, balances;
    QvPropertyData snapshot;
};

Described Describe(const std::vector<ProfitReport::Amount>& amounts) {
    OrderedMap<LevelRewardType, std::string> texts;
    std::vector<LevelRewardType> kinds;
    QvPropertyData snapshot;
    for (auto& [kind, count] : amounts) {
        auto whole = [&] { return static_cast<int>(std::lround(count.ToDouble())); };
        kinds.push_back(kind);
        // Coins keep the text that BigNum makes of them; other kinds are rounded to the nearest
        // whole, so 2.5 becomes 3. List a kind once, as a second amount would replace the first.
        texts[kind] = kind == LevelRewardType::coin ? count.ToString() : std::to_string(whole());
        switch (kind) {
            case LevelRewardType::coin: snapshot.coins = count.ToKilo(); break;
            case LevelRewardType::diamond: snapshot.diamonds = whole(); break;
            case LevelRewardType::star: snapshot.star = whole(); break;
            case LevelRewardType::stamina: snapshot.stamina = whole(); break;
            case LevelRewardType::hint: snapshot.hint = whole(); break;
            // Other kinds appear in the texts but have no field in the snapshot.
            default: break;
        }
    }
    return {PropertyManager::GetProfitString(texts), PropertyManager::GetProfitString(kinds), snapshot};
}

}  // namespace

void ProfitReport::Gained(const std::vector<Amount>& amounts) const {
    Described what = Describe(amounts);
    SDKManager::OnEvent_Depth_ProfitDataAdd(what.amounts, what.balances, reason, sub, position);
    SDKManager::OnEventQv_ProfitData("get", qvReason.value_or(reason), what.snapshot);
}

void ProfitReport::Spent(const std::vector<Amount>& amounts) const {
    Described what = Describe(amounts);
    SDKManager::OnEvent_Depth_ProfitDataReduce(what.amounts, what.balances, reason, sub, position);
    SDKManager::OnEventQv_ProfitData("use", qvReason.value_or(reason), what.snapshot);
}
