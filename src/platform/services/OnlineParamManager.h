#pragma once
#include <string>

// Switches that the outside world sets: which variant of the game this is, which festival is on, what is hidden in which
// shop, how much the hotel earns while nobody looks. Read once at start-up.
enum class ESettingMenu { Rate, FeedBack, Share, PrivacyPolicy, TermsOfService, Social, Recover, SignOut, Logout };

class OnlineParamManager {
public:
    static void Init();

    static bool Enable(ESettingMenu entry);  // of the settings menu
    static bool HideLevel001();
    static bool HidePrison();
    static int OfflinePartPerAd();
    static int OfflineMaxLimit();

    static constexpr const char *LEVEL_001 = "001", *Chapter_Prison = "09";
};
