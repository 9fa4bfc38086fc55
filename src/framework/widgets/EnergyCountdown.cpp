/*
 * Shows or hides the timer by PropertyManager's state, at once when enabled and again with each
 * callback.
 */
#include "framework/widgets/EnergyCountdown.h"

#include "framework/base/Utils.h"
#include "framework/player/PropertyManager.h"

COMPONENT(EnergyCountdown)

void EnergyCountdown::Enabled() {
    apTimmerObj->SetActive(PropertyManager::PropertySaveData().showTimmer());
    PropertyManager::AddApCallBack({this, &EnergyCountdown::ApTimmerAction});
}

// Names the same object and method as Enabled did, so that the callback added there is the one
// removed.
void EnergyCountdown::Disabled() { PropertyManager::RemoveApCallBack({this, &EnergyCountdown::ApTimmerAction}); }

void EnergyCountdown::ApTimmerAction(TimeSpan left) {
    bool grows = PropertyManager::PropertySaveData().showTimmer();
    apTimmerObj->SetActive(grows);
    if (grows) apTimmerText->SetText(Utils::ToStringFormat(left, Common::DT_FORMAT_MINUTE));
}
