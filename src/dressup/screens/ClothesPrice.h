#pragma once
#include "dressup/outfit/CloakData.h"
#include "engine/draw/Image.h"
#include "framework/widgets/TextBlend.h"

namespace dressup {

// What an item costs, behind a coin or a diamond.
class ClothesPrice : public Component {
public:
    void Show(const CloakData& item);
    // The key of the text that stands in the place of the price of an item that can't be bought.
    static const char* OtherWayOf(const CloakData& item);

private:
    Ref<Image> costIconImg;
    Ref<TextBlend> costText;
    Picture coinSp, diamondSp;
    FIELDS(ClothesPrice, costIconImg, costText, coinSp, diamondSp)
};

}  // namespace dressup
