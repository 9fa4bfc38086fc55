/*
 * Reports each step of a rewarded advert and passes the reward on. Offered tells that it is on
 * show; Watch tells of the click, plays it and hears the outcome later.
 */
#include "cases/list/CaseAdvert.h"

#include "platform/services/SDKManager.h"
#include "platform/services/Settings.h"

namespace cases {

namespace {
void Count(const CaseAdvert& advert, const char* step) { SDKManager::OnEvent_UMeng("kw_ad_reward_show", step, advert.place); }
}  // namespace

void CaseAdvert::Offered() const {
    Count(*this, "ui_show");
    SDKManager::IncentiveLoadingEvent(place);
    SDKManager::OnEvent_Depth_IncentiveAD(1, adID, {});
}

void CaseAdvert::Watch(Action<> watched) const {
    SDKManager::OnEvent_Depth_IncentiveAD(2, adID, {});
    SDKManager::IncenticeFirstClick();
    Count(*this, "ad_click");
    // The callback holds a copy of the advert, so it doesn't depend on this object living until
    // the video ends.
    SDKManager::ShowIncentiveVideo({watched.Owner(), [advert = *this, watched](bool earned) {
        Count(advert, "ad_show");
        if (!earned) return;
        SDKManager::OnEvent_Adjust(Settings::Get(advert.token), false);
        Count(advert, "ad_success");
        watched();
    }}, adID);
}

}  // namespace cases
