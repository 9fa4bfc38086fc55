#pragma once
#include <span>
#include <string>

#include "engine/base/OrderedMap.h"
#include "framework/base/Goods.h"

namespace store {

enum class ECostType { incentive, diamond, purchase };  // a rewarded advert, diamonds, real money
ENUM_NAMES(ECostType, incentive, diamond, purchase)

// The rows of the kind gift.
enum class EGift { diamond_daily, apGift, noads, gift, bag_lv1, bag_lv2, bag_lv3, bag_decode, bag_vip };

// The rows of the kind waiterGift.
enum class EWaiterGift { inapp_waiter_1, inapp_waiter_2, inapp_waiter_3, inapp_waiter_4, inapp_waiter_5, inapp_waiter_6, inapp_waiter_7 };
std::span<const int> WaitersOf(EWaiterGift gift);  // none for what is no gift

enum class ERewardType { diamond, tip, ap, serviceCar, offline, incentive, skin, noad };
ENUM_NAMES(ERewardType, diamond, tip, ap, serviceCar, offline, incentive, skin, noad)
using BagContents = OrderedMap<ERewardType, float>;

// One row of the catalogue, content/Config/GoodsConfig.json.
struct GoodsInfo {
    std::string id;
    EGoodsType type = EGoodsType::gift;
    ECostType costType = ECostType::purchase;
    int goodsType = 0;    // which of its kind: an EGift, an EWaiterGift, an EFurniture, or its place among the packs
    float costValue = 0;  // in diamonds
    int value = 0;        // diamonds, hints or energy; of coins, the hours of the hotel's income
    float off = 0;        // 0.25 is a quarter off

    int Price() const { return static_cast<int>(costValue); }
    bool Is(EGift gift) const { return type == EGoodsType::gift && goodsType == static_cast<int>(gift); }
    bool IsBag() const { return type == EGoodsType::gift && goodsType >= static_cast<int>(EGift::bag_lv1); }
    bool IsAdvertRow() const {
        return goodsType == 0 && (type == EGoodsType::diamond || type == EGoodsType::tip || type == EGoodsType::ap);
    }

    FIELDS(GoodsInfo, id, type, costType, goodsType, costValue, value, off)
};

}  // namespace store
