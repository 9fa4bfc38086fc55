#include "store/core/PriceOfRest.h"

#include <algorithm>
#include <cmath>

#include "doors/Hotel.h"
#include "framework/base/Common.h"
#include "framework/base/GoodsTables.h"
#include "framework/modules/ModuleManager.h"
#include "store/core/StoreRecords.h"

namespace store {

static std::optional<int> SuitPrice(const GoodsInfo& row) {
    auto pieces = Common::FurnitureSuit(EFurniture(row.goodsType));
    int price = row.Price();
    bool lacksOne = pieces.empty();
    for (const char* piece : pieces) {
        FurnitureOffer offer = ModuleManager::I().Invoke(MSG_Hotel_FurnitureOffer, piece);
        if (offer.unlocked) price -= static_cast<int>(std::ceil((1 - row.off) * offer.diamonds));
        else lacksOne = true;
    }
    return lacksOne ? std::optional(std::max(price, 1)) : std::nullopt;
}

static std::optional<int> TeamPrice(const GoodsInfo& row) {
    int price = row.Price();
    for (int waiter : WaitersOf(EWaiterGift(row.goodsType)))
        price -= Common::DIAMOND_PER_WAITER_AD * ModuleManager::I().Invoke(MSG_Hotel_WaiterAdTimes, waiter);
    return price > 0 ? std::optional(price) : std::nullopt;
}

std::optional<int> PriceOfRest(const GoodsInfo& row) {
    if (StoreRecords::Owns(row)) return {};
    if (row.type == EGoodsType::furniture) return SuitPrice(row);
    return row.type == EGoodsType::waiterGift ? TeamPrice(row) : row.Price();
}

}  // namespace store
