/*
 * Fills the strip under a clothes cell with a price, a pass icon or a short text, by the status
 * that SkinStoreManager gives the item. Face parts get none of these.
 */
#include "dressup/screens/CloakRoomPartItem.h"

#include "dressup/outfit/SkinStoreManager.h"
#include "framework/base/Utils.h"
#include "platform/language/I18n.h"

namespace dressup {

COMPONENT(CloakRoomPartItem)

void CloakRoomPartItem::RefreshUI(const CloakTryOnData& outfit) {
    using enum CloakItemStatus;
    constexpr const char* WEAR_BG_COLOR = "#FFC600";
    NewFacePartItem::RefreshUI(outfit);

    bool isClothes = !IsFacePart(Data->part);
    CloakItemStatus status = SkinStoreManager::I().GetCloakItemStatus(*Data);
    titleCon->SetActive(isClothes && status != noBuy);
    price->node->SetActive(isClothes && status == noBuy);
    passIcon->SetActive(isClothes && status == pass);
    if (!isClothes) return;

    if (status == noBuy) return price->Show(*Data);
    const char* title = status == wear ? "Skin_text_dress" : status == owned ? "Skin_text_own" : ClothesPrice::OtherWayOf(*Data);
    titleText->SetText(I18n::GetTextOrNull(title).value_or(""));
    // The base call above has already set IsSelect and painted the background, so this has to come
    // after it. An item that is both worn and selected keeps the selected colour.
    if (status == wear && !IsSelect) bgImg->SetColor(Utils::GetColor(WEAR_BG_COLOR));
}

}  // namespace dressup
