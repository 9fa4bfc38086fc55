#pragma once

// The keys under which CorvaneAgent calls the native library. No others of the game's begin like these.
namespace AgentKey {
enum : int {
    ShowInterstitial = 0xF000003,
    HasIncentiveVideo,
    ShowIncentiveVideo,
    GetBannerHeight,
    HasBanner,
    ShowBanner,
    OnEvent,
    OnEventPlus,
    Rate = 0xF00000C,
    GetOnlineParam = 0xF000010,
    HideBanner
};
}
