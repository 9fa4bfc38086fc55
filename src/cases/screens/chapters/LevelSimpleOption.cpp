/*
 * Shows a chapter's case as a photograph once it is open or frozen, and as a plain background
 * before that. The base refresh runs first and sets the shared marks.
 */
#include "cases/screens/chapters/LevelSimpleOption.h"

namespace cases {

COMPONENT(LevelSimpleOption)

void LevelSimpleOption::RefreshData() {
    LevelOption::RefreshData();
    bool frozen = levelData->status == LevelStatus::freeze, known = frozen || levelData->status == LevelStatus::open;
    unlockMark->SetActive(known);
    detailImg->node->SetActive(known && Stamp());
    bgImg->SetActive(!known);
    uIEffect->SetEnabled(frozen);
    lvIndexText->SetText(std::to_string(Number()));
    waitLabelText->SetText(std::to_string(Number()));
}

void LevelSimpleOption::Select(bool selected) {
    selectMask->SetActive(selected);
    norMask->SetActive(!selected);
}

void LevelSimpleOption::Show(float screenHeight, float delay) {
    constexpr float ORI_POSY = 231.56f, DURATION = 0.5f;
    // The old slide is stopped so that two do not move the photograph at once. For a height of
    // 1920 it starts at 231.56 - 1920 = -1688.44.
    tweener.Kill();
    rootRect->SetAnchoredY(ORI_POSY - screenHeight);
    tweener = Tween::AnchoredMoveY(rootRect.Get(), ORI_POSY, DURATION).Ease(Ease::OutQuint).After(delay);
}

}  // namespace cases
