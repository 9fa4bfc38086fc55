/*
 * Draws a photo in a reusable list cell and passes taps on. ItemShow stores the photo before it
 * calls Refresh, where subclasses read it to pick their marks.
 */
#include "travel/screens/PhotoCell.h"

namespace travel {

void PhotoCell::Woken() {
    // The fields are read at the tap, so this one handler serves whichever photo the cell then
    // shows.
    btn->onClick.Add({this, [this] { clickCall(photoData, ItemData.Index); }});
}

void PhotoCell::ItemShow(const Args& args) {
    photoData = args.Get<Photo>(0);
    clickCall = args.Get<Tapped>(1);
    photoHandle.Show(*photoData, node, detailWidth, posY);
    Refresh({});
}

void PhotoCell::SetGone(bool gone) {
    constexpr Color GrayCol{70 / 255.f, 70 / 255.f, 70 / 255.f};
    btn->SetEnabled(!gone);
    maskImg->SetColor(gone ? GrayCol : Color());
    grayMask->SetActive(gone);
}

void RefreshCell(const RecycleScrollRect& list, std::optional<int> index, const Args& args) {
    for (auto& [at, cell] : list.EntityPair())
        if (!index || at == index) cell->Refresh(args);
}

}  // namespace travel
