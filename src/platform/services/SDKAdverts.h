#pragma once
#include <optional>
#include <string>

#include "engine/base/Action.h"

// Adverts: rewarded videos, banners, and what comes between two cases. Features call them as SDKManager::ShowIncentiveVideo
// and so on; what they offer for a video is best told as a RewardedAdvert.
class SDKAdverts {
public:
    // Whether a rewarded video is ready. While somebody listens and none is, the library is asked once a second.
    static bool HasIncentiveVideo();
    static void AddIncentiveListener(Action<bool> listener, bool invoke);  // invoke: and then InvokeIncentiveListener
    static void RemoveIncentiveListener(const Action<bool>& listener);
    static void InvokeIncentiveListener();  // all hear how it stands
    static void ClearIncentiveListener();
    static void OnUpdate();
    // `callback` gets whether the player has earned the reward. It isn't called when no video is ready: the player is told.
    static void ShowIncentiveVideo(Action<bool> callback, const std::string& adID, std::optional<std::string> roomID = {});
    // What an offer reports: see RewardedAdvert, which does all that.
    static void IncentiveLoadingEvent(const std::string& place);
    static void IncenticeFirstClick();
    static void OnEvent_Depth_IncentiveAD(int state, const std::string& adID, std::optional<std::string> roomID);

    static void ShowBanner();
    static void HideBanner();
    static float GetBannerHeight();  // in canvas units; 0 when there are no adverts
    static float GetNativeAdHeight();
    static void CtrlNativeAd(bool show);
    static void OpenNativeAdCard();
    static bool LoadNativeAdCard();
    static void ShowInterstitialAds(int lvIndex, const std::string& scene);
    static bool SetSuperR();  // none of these any more in this run
    // What the store knows of the player's adverts; without a store there is nothing to know.
    struct StoreRules {
        bool (*noIncentive)() = nullptr;
        void (*advertWatched)() = nullptr;
    };
    static StoreRules& Rules();
};
