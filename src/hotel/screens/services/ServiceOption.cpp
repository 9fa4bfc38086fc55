/*
 * Shows a service in one of three states, locked, usable or cooling down, by switching its texts
 * on and off together. SetProcess derives the state from the cooldown's fill and passes it to
 * UpdateOptionState, so a running cooldown needs no separate state call.
 */
#include "hotel/screens/services/ServiceOption.h"

#include "framework/base/BigNum.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(ServiceOption)

constexpr float LOCK_POSY = 50;

void ServiceOption::Init(Service data) {
    ServiceCell::Init(std::move(data));
    timmerImg->node->SetActive(false);
}

void ServiceOption::UpdateOptionState(ServiceOptionState state) {
    bool locked = state == ServiceOptionState::lock, cooling = state == ServiceOptionState::timecold;
    Draw(!locked && !cooling, locked, locked ? LOCK_POSY : ORI_POSY);
    timmerText->node->SetActive(cooling);
    nameText->node->SetActive(!locked);
    starText->node->SetActive(locked);
    coinObj->SetActive(locked);
    starText->SetText("<sprite=0>+" + std::to_string(ServiceData->starReward));
    coinText->SetText("<sprite=0>" + BigNum(ServiceData->cost).ToString());
    if (cooling) nameText->SetText(I18n::GetText("Hotel_service_text_cooling"));
    else ShowName();
}

void ServiceOption::SetProcess(float fill, float secondsLeft) {
    timmerImg->node->SetActive(fill > 0);
    timmerImg->SetFill(fill);
    // Any fill above 0 means cooling; at 0 the cell is usable again.
    UpdateOptionState(fill > 0 ? ServiceOptionState::timecold : ServiceOptionState::unlock);
    // The cast drops the fraction: 59.9 seconds show as 59.
    timmerText->SetText(std::to_string(static_cast<int>(secondsLeft)));
}

}  // namespace hotel
