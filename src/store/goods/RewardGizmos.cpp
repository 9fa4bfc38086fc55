/*
 * Shows a reward by its kind and, where there is one, its row of the catalogue; ShowGoods does the
 * sizing and hides the amount where none belongs.
 */
#include "store/goods/RewardGizmos.h"

#include <algorithm>
#include <array>

namespace store {

COMPONENT(RewardGizmos)

void RewardGizmos::Init(IncentiveType type, const Value& value, const GoodsInfo* goods) {
    node->SetScale(1);
    ShowGoods(*logo, *valueText, type, PictureOf(type, goods));
    valueText->SetText("+" + AmountText(value));
}

Picture RewardGizmos::PictureOf(IncentiveType type, const GoodsInfo* goods) const {
    using enum IncentiveType;
    if (!goods) return giftSps.at(type == gift ? 1 : type == diamond ? 2 : type == ap ? 3 : 0);
    if (type >= diamond && type <= coin) {
        // The kind itself is the index, so this array must keep the order of the enum, with
        // diamond at 0.
        const std::vector<Picture>& packs = *std::array{&diamondSp, &tipSp, &apSp, &coinSp}[static_cast<int>(type)];
        return packs.at(std::min<size_t>(goods->goodsType, packs.size() - 1));
    }
    // From star to signFurniture, the pictures stand four places below the enum's values.
    return giftSps.at(type >= star && type <= signFurniture ? static_cast<int>(type) - 4 : 0);
}

}  // namespace store
