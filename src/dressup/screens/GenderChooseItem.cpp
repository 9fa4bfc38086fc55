/*
 * Dresses and marks one gender card; gender has to be set before Create, which reads it for both
 * the figure and its outfit.
 */
#include "dressup/screens/GenderChooseItem.h"

#include "dressup/outfit/SkinStoreManager.h"
#include "framework/base/Utils.h"

namespace dressup {

COMPONENT(GenderChooseItem)

void GenderChooseItem::Create() {
    figure->SetGender(gender);
    figure->UpdatePlayerSkin(SkinStoreManager::GetDefaultPartSkinDic(gender));
    // Gives the colour, the mark and the idle pose one known start.
    SetSelected(false);
}

void GenderChooseItem::SetSelected(bool selected) {
    constexpr const char *SELECT_BG_COLOR = "#FFBE00", *UNSELECT_BG_COLOR = "#FFFFFF";
    bgImg->SetColor(Utils::GetColor(selected ? SELECT_BG_COLOR : UNSELECT_BG_COLOR));
    selectCon->SetActive(selected);
    if (selected) figure->Wave();
    else figure->PlayIdle();
}

}  // namespace dressup
