#pragma once
#include <string>

#include "engine/base/Action.h"
#include "platform/bridge/Shop.h"
#include "store/core/GoodsInfo.h"

namespace store {

// What the store sells, and what the phone's shop asks for it. Read once a run; a damaged table is logged and sells nothing.
// Features call it as StoreManager::Find and so on.
class StoreCatalogue {
public:
    using Rows = OrderedMap<int, GoodsInfo>;  // by goodsType, in the order of the table

    static const OrderedMap<std::string, GoodsInfo>& GoodsInfoWithID();
    static const Rows& GoodsInfoWithType(EGoodsType type);
    static const GoodsInfo* Find(EGoodsType type, int subType) { return GoodsInfoWithType(type).Get(subType); }
    static const BagContents& GoodsBagInfoPair(const std::string& id);  // empty for what is no bag

    static int GetAmount(const std::string& id);  // of the packs of diamonds and hints for real money, else 0
    static int GetAmount(GoodsEnum goods);

    // ---- prices in real money ----
    static const ProductDetails* GetGoodsInfoWithKey(const std::string& id);  // none until the shop has answered
    static std::string MoneyPrice(const std::string& id);                     // "BUY" until then
    static const std::string& PRICE_FORMAT();                                 // "${0}"; empty until then
    static void GetStoreInfo();
    static void StoreInfoResult(const ProductsAnswer& answer);
    // Called at once, and whenever the price of a further product arrives.
    static void RegisterGoodsRefreshCall(Action<> listener);
    static void UnRegisterGoodsRefreshCall(const Action<>& listener = {});
};

}  // namespace store
