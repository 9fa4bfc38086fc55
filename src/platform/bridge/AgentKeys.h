#pragma once

// The numbers by which the game and the native library name what they tell and ask each other.

// Messages. The game sends them; those in the second part come from the library, or from both sides.
namespace MessageKey {
enum : int {
    PolicyPage = 1,
    JsonEvent = 2,
    PanelShown = 4,
    PanelHidden = 5,
    Level = 6,
    AdvertOffer = 7,
    Floor = 8,
    ErrorReport = 9,
    Profit = 11,
    AdvertCard = 13,
    Copy = 15,
    QvCommon = 16,
    QvFloor = 17,
    QvProfit = 18,
    QvTimer = 19,
    QvStore = 20,
    ScreenTimePopUp = 21,
    ScreenTimeCheck = 23,
    Values = 24,
    NoAdvertReady = 34,
    Logout = 36,

    Handshake = 25,
    Login = 32,
    TravelPush = 33,
    AdvertWatched = 35,
    Lifecycle = 0xF000003
};
}

// Calls that the library answers, or just takes. CorvaneAgent alone uses those from 0xF000003 on.
namespace CallKey {
enum : int {
    Variant = 3,
    SafeArea = 10,
    Feedback = 12,
    AdvertCardLoaded = 14,
    Channel = 30,
    TravelPushes = 33,
    NativeAdvert = 37,
    NativeAdvertHeight = 38,
    Processors = 66601,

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
