/*
 * Draws a reward as a picture with an amount, and holds the helpers for texts and sizes that other
 * cells share. Both forms of Init end on one path: a LevelRewardType is first turned into an
 * IncentiveType, then SetLogo finds the picture and has ShowGoods size it, and the amount is
 * written last.
 */
#include "store/goods/StoreGizmos.h"

#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "platform/language/I18n.h"

namespace store {

COMPONENT(StoreGizmos)

std::string AmountText(const Value& amount) { return amount.Is<int>() ? std::to_string(amount.As<int>()) : amount.As<BigNum>().ToString(); }

std::string StarterGiftText() {
    using namespace Common;
    return I18n::GetFormattedText("Shop_text_freshman", {GIFT_DIAMOND, GIFT_TIPS, BigNum(GIFT_COINS), GIFT_AP});
}

void ShowGoods(Image& logo, TextBlend& amount, IncentiveType type, Picture picture) {
    // Relies on the outfits and the furniture standing next to each other in the enum.
    bool isUnique = type >= IncentiveType::skinMan && type <= IncentiveType::signFurniture;
    logo.SetPicture(picture);
    if (isUnique) logo.node->SetSize({400, 400});
    else logo.SetNativeSize();
    // Hides the node and leaves the text alone, so Init can still write an amount afterwards
    // without it showing.
    amount.node->SetActive(!isUnique);
}

static IncentiveType LevelRewardTypeTo(LevelRewardType type) {
    using enum IncentiveType;
    // In the order of LevelRewardType: index 3 gives star, while a value past the end, such as 8,
    // gives tips.
    constexpr IncentiveType KINDS[] = {coin, diamond, ap, star, tips, skinMan, skinWoman, signFurniture};
    auto index = static_cast<size_t>(type);
    return index < std::size(KINDS) ? KINDS[index] : tips;
}

void StoreGizmos::Init(IncentiveType type, const Value& value, bool about, GoodsEnum goods) {
    node->SetScale(1);
    SetLogo(type, goods);
    // An amount of 12 reads "≈12" when it is approximate, otherwise "+12".
    valueText->SetText((about ? "≈" : "+") + AmountText(value));
}

void StoreGizmos::Init(LevelRewardType type, int amount) {
    // Coins travel as a BigNum and the rest as an int; AmountText tells them apart by the type
    // that the Value holds.
    Init(LevelRewardTypeTo(type), type == LevelRewardType::coin ? Value(BigNum(amount)) : Value(amount));
}

void StoreGizmos::SetLogo(IncentiveType type, GoodsEnum goods) { ShowGoods(*logo, *valueText, type, PictureOf(type, goods)); }

Picture StoreGizmos::PictureOf(IncentiveType type, GoodsEnum goods) const {
    // `plain` is a place in `sprites`, used when no goods are named; otherwise the goods choose a
    // size from the list of packs.
    auto pack = [&](const std::vector<Picture>& sizes, int plain) {
        return goods == GoodsEnum::none ? sprites.at(plain) : sizes.at(Utils::StoreGizmosIndex(goods));
    };
    switch (type) {
        case IncentiveType::ap: return pack(apSp, 0);
        case IncentiveType::coin: return pack(coinSp, 1);
        case IncentiveType::diamond: return pack(diamondSp, 2);
        case IncentiveType::tips: return pack(tipSp, 3);
        case IncentiveType::star: return sprites.at(4);
        case IncentiveType::skinMan: return sprites.at(5);
        case IncentiveType::skinWoman: return sprites.at(6);
        case IncentiveType::signFurniture: return sprites.at(7);
        // A kind without a picture of its own falls back on the first one.
        default: return sprites.at(0);
    }
}

}  // namespace store
