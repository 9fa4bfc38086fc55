#pragma once
#include "dressup/screens/ClothesPrice.h"
#include "dressup/screens/NewFacePartItem.h"

namespace dressup {

// A cell of the dressing room. Below clothes it says that they are worn or owned, or else how they are come by.
class CloakRoomPartItem : public NewFacePartItem {
public:
    void RefreshUI(const CloakTryOnData& outfit) override;

private:
    Ref<Node> titleCon, passIcon;
    Ref<TextBlend> titleText;
    Ref<ClothesPrice> price;
    FIELDS(CloakRoomPartItem, titleCon, passIcon, titleText, price)
};

}  // namespace dressup
