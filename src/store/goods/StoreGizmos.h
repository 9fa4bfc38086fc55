#pragma once
#include <vector>

#include "engine/draw/Image.h"
#include "framework/base/Goods.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"

namespace store {

std::string AmountText(const Value& amount);  // of a whole number or a BigNum
std::string StarterGiftText();                // all that is in it
// An outfit or a piece of furniture is shown large, and without an amount.
void ShowGoods(Image& logo, TextBlend& amount, IncentiveType type, Picture picture);

// The picture of something that the player gets, with its amount: content/store/StoreGizmos.xml.
class StoreGizmos : public MonoBase {
public:
    using MonoBase::Init;
    void Init(IncentiveType type, const Value& value, bool about = false, GoodsEnum goods = GoodsEnum::none);
    void Init(LevelRewardType type, int amount);
    void SetLogo(IncentiveType type, GoodsEnum goods);
    void ShowText(bool show) { valueText->node->SetActive(show); }

private:
    Picture PictureOf(IncentiveType type, GoodsEnum goods) const;

    Ref<Image> logo;
    Ref<TextBlend> valueText;
    std::vector<Picture> sprites;                         // energy, coins, diamonds, hints, stars, a man's outfit, a woman's, furniture
    std::vector<Picture> coinSp, diamondSp, apSp, tipSp;  // small, medium and large packs
    FIELDS(StoreGizmos, logo, valueText, sprites, coinSp, diamondSp, apSp, tipSp)
};

}  // namespace store
