#include "travel/screens/TravelRewardPanel.h"

#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"
#include "travel/logic/UICommon.h"

namespace travel {

COMPONENT(TravelRewardPanel)

void TravelRewardPanel::Show(const Args& args) {
    std::tie(photoData) = TRAVEL_REWARD_PANEL.Read(args);
    DialogPanel::Show(args);
}

void TravelRewardPanel::UpdatePanel() {
    holoTweener.Kill();
    holoRect->SetAngle(0);
    holoTweener = Tween::Spin(holoRect.Get(), -180, 2).Ease(Ease::Linear).Loops(-1, Loop::incremental);
    UpdateText();
    photoHandle.Show(*photoData, detailRect.Get(), 816, 18);
}

void TravelRewardPanel::UpdateText() { titleText->SetText(I18n::GetTextOrNull(photoData->baseTex).value_or("")); }

void TravelRewardPanel::OnHide() {
    holoTweener.Kill();
    photoHandle.Clear();
    if (TutorialManager::FirstTime(&TutorialData::travel_photo)) PointAt(TutMode::travel_photo, HubButton::album);
}

}  // namespace travel
