/*
 * Shows clothes without a body, by turning an item into a list of names and drawing those through
 * StillPicture.
 */
#include "dressup/figure/SkinPreviewItem.h"

#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/SkinStoreResources.h"

namespace dressup {

COMPONENT(SkinPreviewItem)

void SkinPreviewItem::Create(const CloakData& item, Gender gender, const std::string& skinColor,
                             const std::optional<SkinPartAdjustModel>& adjust) {
    std::vector<std::string> shown = item.part == ShopPart::suit ? item.suitSkinNames : std::vector{item.skinName};
    // The added face is tinted with skinColor like any worn face.
    if (item.part == ShopPart::toufa) shown.push_back(SkinStoreManager::GetPartDefaultSkinName(gender, ShopPart::lian));
    Create(shown, gender, skinColor);

    // Set even without an adjustment, so a reused cell doesn't keep the last item's scale and
    // place.
    SkinPartAdjustModel fit = adjust.value_or(SkinPartAdjustModel());
    node->SetScale(fit.scale);
    node->SetAnchoredPosition({fit.x, fit.y});
}

void SkinPreviewItem::Create(const std::vector<std::string>& items, Gender gender, const std::string& skinColor) {
    const SkinImageInfo* layout = SkinStoreResources::GetSkinImageZMInfo(gender);
    // Without a layout the old picture goes too, rather than showing the wrong item.
    if (!layout) return Clear();
    Begin(gender, *layout, "zm");
    for (const std::string& name : items)
        if (const CloakData* item = SkinStoreResources::GetCloakData(gender, name)) AddItem(*item, skinColor);
    UnitSort();
}

}  // namespace dressup
