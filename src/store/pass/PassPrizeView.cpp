/*
 * Draws a prize as a square picture whose size depends on whether its kind is counted.
 */
#include "store/pass/PassPrizeView.h"

namespace store {

COMPONENT(PassPrizeView)

void PassPrizeView::InitDisplay(const PassPrize& prize, const IGetSprite& icons) {
    bool counted = IsCounted(prize.kind);
    ShowPicture(prize.icon.empty() ? prize.serviceIcon : icons.GetSprite(prize.icon), counted ? countedSize : uniqueSize);
    // Must follow ShowPicture, which hides the amount so that callers with no prize get a bare
    // picture.
    valueText->node->SetActive(counted);
    valueText->SetText("+" + std::to_string(prize.value));
}

void PassPrizeView::ShowPicture(const Picture& picture, float size) {
    PassIcons::Show(*logoImg, picture);
    logoImg->node->SetSize({size, size});
    valueText->node->SetActive(false);
}

}  // namespace store
