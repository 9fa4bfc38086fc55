#pragma once
#include <string>

#include "engine/base/Signal.h"
#include "platform/bridge/Shop.h"
#include "store/core/GoodsInfo.h"

namespace store {

// Goods for real money: asks the phone's shop, and grants each purchase that it tells of exactly once.
class PurchasePath {
public:
    static void Connect();
    // `call` hears true once it is granted. Without a shop the player is told so; what is owned isn't sold again.
    static void Buy(const std::string& productId, Action<bool> call = {});

    // The paid track of the pass was granted. The pass listens from START_UP(store, ...).
    static Signal<>& PassBought();

private:
    static void Bought(const Purchase& purchase);
    static void GrantGift(const GoodsInfo& row);
    static void GrantDiamonds(const GoodsInfo& row);
};

}  // namespace store
