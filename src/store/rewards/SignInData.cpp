#include "store/rewards/SignInData.h"

#include <algorithm>

#include "doors/Hotel.h"
#include "doors/Skin.h"
#include "engine/base/Clock.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/SDKManager.h"
#include "platform/services/UnstableTimeManager.h"
#include "store/core/Currency.h"

namespace store {

using enum DayConfig::RewardType;

std::vector<DayConfig> SignInGenerateConfigure::GenOne() {
    bool isB = ABTestManager::Hotel_RES();
    return {{1, {{Coin, 2000}}},
            {2, {{Energy, 20}}},
            {3, {{Furniture, 0}, {Coin, 2000}, {Energy, 10}}},
            {4, {{Diamond, isB ? 5 : 15}}},
            {5, {{Coin, 5000}}},
            {6, {{Diamond, isB ? 10 : 20}}},
            {7, {{Skin, 0}, {Coin, 5000}, {Energy, 20}, {Diamond, 10}}}};
}

std::vector<DayConfig> SignInGenerateConfigure::GenTwo() {
    return {{1, {{Coin, 1000}}},
            {2, {{Energy, 20}}},
            {3, {{Diamond, 10}}},
            {4, {{Diamond, 15}}},
            {5, {{Coin, 2000}}},
            {6, {{Diamond, 20}}},
            {7, {{Diamond, 20}, {Coin, 3000}}}};
}

OrderedMap<LevelRewardType, int> DayConfig::Prizes(bool doubled) const {
    constexpr int WOMAN = 1;
    OrderedMap<LevelRewardType, int> prizes;
    for (auto [type, value] : Rewards) {
        int amount = doubled ? 2 * value : value;
        switch (type) {
            case Diamond: prizes[LevelRewardType::diamond] = amount; break;
            case Coin: prizes[LevelRewardType::coin] = amount; break;
            case Energy: prizes[LevelRewardType::stamina] = amount; break;
            case Hint: prizes[LevelRewardType::hint] = amount; break;
            case Furniture: prizes[LevelRewardType::furniture] = 1; break;
            case Skin:
                prizes[ModuleManager::I().Invoke(MSG_Skin_Config).gender == WOMAN ? LevelRewardType::skinWoman : LevelRewardType::skinMan] =
                    1;
        }
    }
    return prizes;
}

static int DayNumber(DateTime date) { return date.Year() * 1000 + date.DayOfYear(); }

int SignInData::Now() {
    auto& trusted = UnstableTimeManager::Instance();
    return DayNumber(trusted.Valid() ? trusted.NowDateTime() : Session::Get<Clock>().Now());
}

int SignInData::LastSignInDate() const {
    return DayNumber(Session::Get<Clock>().ToLocal(DateTime::Of(1970, 1, 1) + TimeSpan{LastSignIn * (TimeSpan::SECOND / 1000)}));
}

int SignInData::DaysTaken() const { return AllowSignIn() ? SignInCount % WEEK : (SignInCount - 1) % WEEK + 1; }

// A save may say anything.
void SignInData::AfterRead() {
    constexpr int64_t YEAR_9000 = 221'845'392'000'000;
    SignInCount = std::max(SignInCount, 0);
    if (LastSignIn < 0 || LastSignIn > YEAR_9000) LastSignIn = 0;
}

const DayConfig* SignInData::SignIn(const std::vector<DayConfig>& table, bool doubled) {
    if (!AllowSignIn()) return nullptr;
    const DayConfig& day = table.at(SignInCount % WEEK);
    ++SignInCount;  // first, so that nothing that the rewards set off can take the day again
    LastSignIn = UnstableTimeManager::Instance().Now();

    std::vector<ProfitReport::Amount> gained;
    for (auto [kind, amount] : day.Prizes(doubled)) {
        if (const Currency* currency = Currency::Of(kind)) {
            currency->Add(amount, "signin");
            gained.push_back({kind, amount});
        } else if (kind == LevelRewardType::furniture) {
            ModuleManager::I().Notification(MSG_Hotel_Grant, 0, DAY_3_FurnitureID);
        } else {
            ModuleManager::I().Invoke(MSG_Skin_Get_Sign_Skin);
        }
    }
    ProfitReport{doubled ? "ad_hotel_daily" : "hotel_daily", std::to_string(day.Day)}.Gained(gained);
    SDKManager::OnEvent_UMeng("kw_sign", "kw_sign", std::to_string(day.Day));
    return &day;
}

}  // namespace store
