/*
 * Fills one row of the checkout from an item and keeps its tick. An item with a price shows its
 * cost; one that is come by in another way shows a text for that instead, and SetSelected refuses
 * to tick it. A tap changes the tick first and calls OnClick second, so a listener that adds up
 * the ticked rows already finds the new state.
 */
#include "dressup/screens/CloakRoomBuyItem.h"

#include "dressup/outfit/SkinStoreManager.h"
#include "framework/base/Utils.h"
#include "framework/widgets/ButtonPro.h"
#include "platform/language/I18n.h"

namespace dressup {

COMPONENT(CloakRoomBuyItem)

namespace {
constexpr const char *BUY_BG_COLOR = "#FFE4C0", *SIGN_BG_COLOR = "#EEE3D4";
constexpr std::pair<ShopPart, const char*> PART_NAMES[] = {{ShopPart::toufa, "Dress_text_hair"},
                                                           {ShopPart::shenti, "Dress_text_shangyi"},
                                                           {ShopPart::tun, "Dress_text_xiashen"},
                                                           {ShopPart::xiezi, "Dress_text_xiezi"},
                                                           {ShopPart::suit, "Dress_text_suit"}};
}  // namespace

void CloakRoomBuyItem::Woken() {
    node->Get<ButtonPro>()->onClick.Add({this, [this] { SetSelected(!isSelected), OnClick(); }});
}

// The row keeps a pointer to the item, so the item must outlive its showing. The pointer is set
// before SetSelected, which reads it.
void CloakRoomBuyItem::Show(const CloakData& item) {
    data = &item;
    node->SetName(item.skinName);
    SetSelected(true);
    for (auto [part, key] : PART_NAMES)
        if (part == item.part) skinNameText->SetText(I18n::GetText(key));

    SkinStoreManager& wardrobe = SkinStoreManager::I();
    Gender gender = wardrobe.Record().gender;
    previewItem->Create(item, gender, wardrobe.SkinColorOf(gender, wardrobe.TryOnData().curSkinDic), item.buyAdjust);

    bool special = item.IsOtherWaysGet();
    bgImg->SetColor(Utils::GetColor(special ? SIGN_BG_COLOR : BUY_BG_COLOR));
    costCon->node->SetActive(!special);
    specialText->node->SetActive(special);
    // The icon is left for special items that are neither isSign nor isPayPackage.
    passIconCon->SetActive(special && !item.isSign && !item.isPayPackage);
    if (special) specialText->SetText(I18n::GetText(ClothesPrice::OtherWayOf(item)));
    else costCon->Show(item);
}

void CloakRoomBuyItem::SetSelected(bool selected) {
    isSelected = selected && !data->IsOtherWaysGet();
    selectIcon->SetActive(isSelected);
}

}  // namespace dressup
