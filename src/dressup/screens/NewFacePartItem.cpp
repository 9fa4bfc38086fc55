/*
 * Draws the item's preview and colours the cell by whether it is worn.
 */
#include "dressup/screens/NewFacePartItem.h"

#include "framework/base/Utils.h"

namespace dressup {

COMPONENT(NewFacePartItem)

void NewFacePartItem::Draw(Gender gender, const std::string& skinColor) { previewItem->Create(*Data, gender, skinColor, Data->shopAdjust); }

void NewFacePartItem::RefreshUI(const CloakTryOnData& outfit) {
    constexpr const char *SELECT_BG_COLOR = "#FF7542", *OTHER_BG_COLOR = "#FFE4C0";
    // Has to come first, since it sets the IsSelect that picks the colour below.
    ItemCell::RefreshUI(outfit);
    bgImg->SetColor(Utils::GetColor(IsSelect ? SELECT_BG_COLOR : OTHER_BG_COLOR));
}

}  // namespace dressup
