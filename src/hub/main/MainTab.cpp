/*
 * Shows a tab's two states, chosen and locked, which are set independently of each other.
 */
#include "hub/main/MainTab.h"

#include "framework/base/FestivalManager.h"

namespace hub {

COMPONENT(MainTab)

void MainTab::Select(bool selected) {
    plate->SetPicture(btnSprites.at(selected));
    // The two pictures may differ in size, so the plate follows the new one.
    plate->SetNativeSize();
    toggleTextBG->SetActive(selected);
    festivalMaskImg->SetActive(selected && FestivalManager::Current() == EFestival::Xmas);
}

void MainTab::Lock(bool locked) {
    uIEffect->SetEnabled(locked);
    lockObj->SetActive(locked);
}

}  // namespace hub
