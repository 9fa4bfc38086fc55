#pragma once
#include "framework/widgets/TextBlend.h"
#include "store/core/GoodsInfo.h"

namespace store {

// What a row of the catalogue costs, in diamonds or real money; and of a bargain, how much is off and what it cost before.
class PriceTag : public Component {
public:
    void ShowPrice(const GoodsInfo& row, int diamonds);  // leaves the texts alone when an advert pays
    void ShowDiscount(float off);

private:
    Ref<TextBlend> priceText;
    Optional<TextBlend> oldPriceText;
    Ref<Node> offMark;
    Ref<TextBlend> offText;
    bool withMinus = false;  // "-20%"
    FIELDS(PriceTag, priceText, oldPriceText, offMark, offText, withMinus)
};

}  // namespace store
