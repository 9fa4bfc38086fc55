/*
 * Surrounds a rewarded advert with its analytics reports, from the offer over the tap to the
 * success, and runs the reward among them.
 */
#include "platform/services/RewardedAdvert.h"

#include "platform/services/SDKManager.h"
#include "platform/services/Settings.h"

static void Count(const RewardedAdvert& advert, const char* step) { SDKManager::OnEvent_UMeng("kw_ad_reward_show", step, advert.place); }

void RewardedAdvert::Offered() const {
    SDKManager::IncentiveLoadingEvent(place);
    Count(*this, "ui_show");
    SDKManager::OnEvent_Depth_IncentiveAD(1, adID, roomID);
}

void RewardedAdvert::Watch(Action<> watched, Success success) const {
    SDKManager::OnEvent_Depth_IncentiveAD(2, adID, roomID);
    SDKManager::IncenticeFirstClick();
    Count(*this, tapStep);
    // The callback takes a copy of the advert, as the answer may come after this object is gone.
    SDKManager::ShowIncentiveVideo({watched.Owner(),
                                    [advert = *this, watched, success](bool earned) {
        // Counted before the check, so a video that earned nothing counts as shown too.
        Count(advert, "ad_show");
        if (!earned) return;
        if (success == countedLast) watched();
        SDKManager::OnEvent_Adjust(Settings::Get(advert.token), false);
        Count(advert, "ad_success");
        if (success == countedFirst) watched();
    }},
                                   adID, roomID);
}
