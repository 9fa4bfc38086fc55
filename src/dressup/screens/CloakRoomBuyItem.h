#pragma once
#include "dressup/figure/SkinPreviewItem.h"
#include "dressup/screens/ClothesPrice.h"

namespace dressup {

// A row of the checkout. A tap ticks or unticks it; what can't be bought is never ticked.
class CloakRoomBuyItem : public MonoBase {
public:
    Action<> OnClick;

    void Show(const CloakData& item);
    const CloakData& Item() const { return *data; }
    bool IsSelected() const { return isSelected; }

    void Woken() override;

private:
    void SetSelected(bool selected);

    Ref<Image> bgImg;
    Ref<Node> selectIcon, passIconCon;
    Ref<ClothesPrice> costCon;
    Ref<TextBlend> skinNameText, specialText;
    Ref<SkinPreviewItem> previewItem;
    const CloakData* data = nullptr;
    bool isSelected = false;
    FIELDS(CloakRoomBuyItem, bgImg, selectIcon, passIconCon, costCon, skinNameText, specialText, previewItem)
};

}  // namespace dressup
