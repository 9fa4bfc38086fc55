/*
 * Shows a price as an icon and a number, and picks the text key for items got in another way.
 */
#include "dressup/screens/ClothesPrice.h"

#include "framework/base/BigNum.h"

namespace dressup {

COMPONENT(ClothesPrice)

void ClothesPrice::Show(const CloakData& item) {
    costIconImg->SetPicture(item.costType == CloakDataCostType::coin ? coinSp : diamondSp);
    costText->SetText(BigNum(item.costValue).ToString());
}

const char* ClothesPrice::OtherWayOf(const CloakData& item) {
    // Signing in wins over a pay package, and the pass is the fallback for whatever is neither.
    return item.isSign ? "Sign_text_signtoget" : item.isPayPackage ? "Shop_clothonly" : "Pass_onlypass";
}

}  // namespace dressup
