#pragma once
#include "framework/base/BigNum.h"
#include "framework/base/Goods.h"

namespace store {

// Coins, diamonds, hints or energy, under the names that the catalogue, the pop-ups and the rewards have for it.
struct Currency {
    EGoodsType goods;
    IncentiveType pop;
    LevelRewardType reward;

    // None for what is no currency.
    static const Currency* Of(EGoodsType goods);
    static const Currency* Of(LevelRewardType reward);

    void Add(BigNum amount, const std::string& diamondSource = "") const;  // for analytics, which hears nothing without one
    void Pop(BigNum amount, GoodsEnum shownAs = GoodsEnum::none) const;
};

}  // namespace store
