/*
 * Offers feedback or a rating, and closes itself before either page is opened.
 */
#include "store/rewards/RatePanel.h"

#include "platform/services/SDKManager.h"
#include "store/core/StoreEvents.h"

namespace store {

COMPONENT(RatePanel)

void RatePanel::OnStart() {
    fbBtn->onClick.Add({this, [this] {
        Close();
        SDKManager::FeedBack();
    }});
    rateBtn->onClick.Add({this, [this] {
        Close();
        SDKManager::Rate(SDKManager::Rate_Internal);
        StoreEvents::Click("go_rate");
    }});
}

// Reports the same popup name as NewRatePanel, so both count as "rate".
void RatePanel::UpdatePanel() { StoreEvents::Popup("rate"); }

}  // namespace store
