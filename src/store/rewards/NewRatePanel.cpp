/*
 * Turns a slider into a choice of stars. Until the player moves it, a looping hand shows how,
 * lighting the stars as it goes; the first move stops the hand and brings up the button. Both go
 * through Light, which keeps the curLevel that the button reads.
 */
#include "store/rewards/NewRatePanel.h"

#include <algorithm>

#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreEvents.h"

namespace store {

COMPONENT(NewRatePanel)

void NewRatePanel::OnStart() {
    slider->onChange.Add({this, &NewRatePanel::OnSlider});
    rateBtn->onClick.Add({this, &NewRatePanel::RateBtnClick});
}

void NewRatePanel::UpdatePanel() {
    auto guide = [this](float value) {
        handRect->SetPosition(Lerp(handAnchors.at(0)->Position(), handAnchors.at(1)->Position(), value));
        Light(value);
    };
    // Kills the tween of an earlier showing, so it must come before the new one is made.
    SetSelected(false);
    slider->SetValue(0);
    guide(0);
    tweener = Sequence().Append(Tween::Value(0, 1, 1, {this, guide}).Ease(Ease::Linear)).AppendPause(0.5f).Loops(-1).BindTo(this);
    StoreEvents::Popup("rate");
}

void NewRatePanel::SetSelected(bool selectFlag) {
    tweener.Kill();
    handRect->SetActive(!selectFlag);
    guideText2->SetActive(!selectFlag);
    rateBtn->node->SetActive(selectFlag);
}

void NewRatePanel::OnSlider(float value) {
    // Zero is no choice: setting the slider back to 0 leaves the hand and the button alone.
    if (value > 0) SetSelected(true);
    Light(value);
}

void NewRatePanel::Light(float value) {
    int count = static_cast<int>(starImgs.size());
    // With five stars, 0.5 gives index 2, the third star. A value of 1 would give 5, so it is held
    // at 4; 0 still lights the first.
    curLevel = std::min(count - 1, static_cast<int>(value * count));
    for (int i = 0; i < count; ++i) starImgs[i]->SetPicture(starSps.at(i <= curLevel));
}

void NewRatePanel::RateBtnClick() {
    constexpr int PLEASED_FROM = 4;
    int stars = curLevel + 1;
    SDKManager::OnEventQv_Array({{"event_name", "button_click"}, {"button_id", "rate"}, {"flags", std::to_string(stars)}});
    if (stars < PLEASED_FROM) {
        SDKManager::FeedBack();
    } else {
        EventManager::Change().NewRateConfirm = true;
        SDKManager::Rate(SDKManager::Rate_Internal);
    }
    Close();
}

}  // namespace store
