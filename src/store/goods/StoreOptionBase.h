#pragma once
#include <optional>

#include "engine/base/Action.h"
#include "framework/base/BigNum.h"
#include "store/core/GoodsInfo.h"
#include "store/goods/StoreCell.h"

namespace store {

// Base of every cell that sells one row of the catalogue. InitDisplay dresses a used cell anew, completely.
class StoreOptionBase : public StoreCell {
public:
    // `dCost`: the price in diamonds; none: the catalogue's. `callBack` hears how the payment went.
    void InitDisplay(EGoodsType type, int subType, bool mainStore, std::optional<int> dCost = {}, Action<bool> callBack = {});
    const GoodsInfo& Goods() const { return curGoodsInfo; }

protected:
    virtual void Dress() = 0;
    void BtnClickCall();  // pays

    GoodsInfo curGoodsInfo;
    bool mainStore = false;
    int diamondCost = 0;
    BigNum coinReward;
    Action<bool> callBack;
    FIELDS(StoreOptionBase)
};

}  // namespace store
