/*
 * Starts from the row's price and takes off each piece that the hotel has unlocked, at the suit's
 * own discount.
 */
#include "store/core/SuitPrice.h"

#include <algorithm>
#include <cmath>

#include "doors/Hotel.h"
#include "framework/base/GoodsTables.h"
#include "framework/modules/ModuleManager.h"
#include "store/core/StoreRecords.h"

namespace store {

std::optional<int> SuitPrice(const GoodsInfo& row) {
    if (StoreRecords::Owns(row)) return {};
    auto pieces = Common::FurnitureSuit(EFurniture(row.goodsType));
    int price = row.Price();
    // A suit without listed pieces counts as lacking one, and so keeps its full price.
    bool lacksOne = pieces.empty();
    for (const char* piece : pieces) {
        FurnitureOffer offer = ModuleManager::I().Invoke(MSG_Hotel_FurnitureOffer, piece);
        // Each piece rounds up by itself: with an off of 0.2, one of 99 diamonds takes off
        // ceil(79.2) = 80.
        if (offer.unlocked) price -= static_cast<int>(std::ceil((1 - row.off) * offer.diamonds));
        else lacksOne = true;
    }
    // Those roundings can bring the sum to zero or below, hence the floor of 1.
    return lacksOne ? std::optional(std::max(price, 1)) : std::nullopt;
}

}  // namespace store
