/*
 * Draws a frame either empty or with a photo, and swaps its two colours on focus. Refresh
 * remembers the drawn photo's hash, so the same photo isn't drawn twice.
 */
#include "travel/screens/PhotoFrame.h"

namespace travel {

COMPONENT(PhotoFrame)

void PhotoFrame::InitDisplay(const Photo& photo, Action<> tapped, bool isGuest) {
    clickCall = std::move(tapped);
    addImg->node->SetActive(!isGuest);
    // A guest can tap a filled frame but not an empty one; anyone else can tap both.
    btn->SetEnabled(photo || !isGuest);
    Focus(false);
    Refresh(photo);
}

void PhotoFrame::Focus(bool on) {
    constexpr Color COLOR_WHITE, COLOR_YELLOW{1, 198 / 255.f, 0};
    highlight->SetActive(on);
    detailBgImg->SetColor(on ? COLOR_WHITE : COLOR_YELLOW);
    addImg->SetColor(on ? COLOR_YELLOW : COLOR_WHITE);
}

void PhotoFrame::Refresh(const Photo& photo) {
    detailBgImg->node->SetActive(!photo);
    if (!photo) photoHandle.Clear();
    else if (photo->Hash() != shown) photoHandle.Show(*photo, window.Get(), window->Width(), 0);
    shown = photo ? std::optional(photo->Hash()) : std::nullopt;
}

}  // namespace travel
