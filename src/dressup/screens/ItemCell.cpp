/*
 * Passes taps on and marks a cell by whether the outfit wears its item.
 */
#include "dressup/screens/ItemCell.h"

namespace dressup {

void ItemCell::Woken() {
    // Data and OnClick are read at the tap, so a pooled cell can be refilled without subscribing
    // again.
    node->Get<ButtonPro>()->onClick.Add({this, [this] { OnClick(*Data); }});
}

void ItemCell::RefreshUI(const CloakTryOnData& outfit) {
    IsSelect = outfit.Wears(*Data);
    selectIcon->SetActive(IsSelect);
    selectBorder->SetActive(IsSelect);
}

}  // namespace dressup
