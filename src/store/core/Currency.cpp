#include "store/core/Currency.h"

#include <algorithm>
#include <cmath>

#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"

namespace store {

namespace {

constexpr Currency ALL[] = {{EGoodsType::coin, IncentiveType::coin, LevelRewardType::coin},
                            {EGoodsType::diamond, IncentiveType::diamond, LevelRewardType::diamond},
                            {EGoodsType::tip, IncentiveType::tips, LevelRewardType::hint},
                            {EGoodsType::ap, IncentiveType::ap, LevelRewardType::stamina}};

template <class Name>
const Currency* Find(Name Currency::* member, Name name) {
    auto* found = std::ranges::find(ALL, name, member);
    return found == std::end(ALL) ? nullptr : found;
}

int Whole(BigNum amount) { return static_cast<int>(std::lround(amount.ToDouble())); }

}  // namespace

const Currency* Currency::Of(EGoodsType goods) { return Find(&Currency::goods, goods); }
const Currency* Currency::Of(LevelRewardType reward) { return Find(&Currency::reward, reward); }

void Currency::Add(BigNum amount, const std::string& diamondSource) const {
    if (goods == EGoodsType::coin) PropertyManager::UserAddProfit(amount);
    if (goods == EGoodsType::diamond && diamondSource.empty()) PropertyManager::UserAddDiamond(Whole(amount));
    else if (goods == EGoodsType::diamond) PropertyManager::GiveDiamonds(Whole(amount), diamondSource);
    if (goods == EGoodsType::tip) PropertyManager::UserAddTips(Whole(amount));
    if (goods == EGoodsType::ap) PropertyManager::UserAddAP(Whole(amount));
}

void Currency::Pop(BigNum amount, GoodsEnum shownAs) const {
    UIPanelManager::I().EnqueueRewardPop({pop, shownAs, goods == EGoodsType::coin ? Value(amount) : Value(Whole(amount))});
}

}  // namespace store
