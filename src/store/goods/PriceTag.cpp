/*
 * Writes what a row costs and, for a bargain, the higher price that it is compared with. The
 * amount in diamonds comes from the caller, the real price from the shop's product details;
 * without those a fixed text takes its place.
 */
#include "store/goods/PriceTag.h"

#include <cmath>

#include "framework/base/Common.h"
#include "framework/base/Extend.h"
#include "platform/language/CorvaneSDKTextUtils.h"
#include "store/core/StoreCatalogue.h"

namespace store {

COMPONENT(PriceTag)

using CorvaneSDKTextUtils::Format;

void PriceTag::ShowPrice(const GoodsInfo& row, int diamonds) {
    std::string before;
    if (row.costType == ECostType::incentive) return;
    if (row.costType == ECostType::diamond) {
        priceText->SetText(Format(Common::DIAMOND_TEXT_FORMAT, {diamonds}));
        // The division is between integers and comes first: 99 diamonds give 9 * 15 = 135. The
        // size of `off` plays no part here.
        if (row.off > 0) before = Format(Common::DIAMOND_TEXT_FORMAT, {diamonds / 10 * 15});
    } else if (const ProductDetails* product = StoreCatalogue::GetGoodsInfoWithKey(row.id)) {
        priceText->SetText(product->Price);
        // Undoes the discount, so `off` must stay below 1: 7.99 at 0.2 off gives 7.99 / 0.8 =
        // 9.9875, which the next line rounds to 9.99.
        double full = static_cast<double>(product->PriceValue) / Common::PRICE_UNIT / (1 - row.off);
        if (row.off > 0) before = Format(StoreCatalogue::PRICE_FORMAT(), {std::nearbyint(full * 100) / 100});
    } else {
        priceText->SetText(Common::BUR_GUIDE);
    }
    if (!oldPriceText) return;
    oldPriceText->node->SetActive(!before.empty());
    oldPriceText->SetText(before);
}

void PriceTag::ShowDiscount(float off) {
    offMark->SetActive(off > 0);
    offText->SetText(Format(withMinus ? Common::STORE_OFF_FORMAT : Common::FORMAT_PERCENT, {Extend::ToPercent(off)}));
}

}  // namespace store
