#pragma once
#include "store/core/GoodsInfo.h"
#include "store/goods/StoreGizmos.h"

namespace store {

// As StoreGizmos, with the picture of a row of the catalogue: content/store/RewardGizmos.xml.
class RewardGizmos : public MonoBase {
public:
    using MonoBase::Init;
    void Init(IncentiveType type, const Value& value, const GoodsInfo* goods);

private:
    Picture PictureOf(IncentiveType type, const GoodsInfo* goods) const;

    Ref<Image> logo;
    Ref<TextBlend> valueText;
    std::vector<Picture> giftSps;                         // anything, a gift, diamonds, energy, stars, a man's outfit, a woman's, furniture
    std::vector<Picture> coinSp, diamondSp, apSp, tipSp;  // by row; the last one serves for all further ones
    FIELDS(RewardGizmos, logo, valueText, giftSps, coinSp, diamondSp, apSp, tipSp)
};

}  // namespace store
