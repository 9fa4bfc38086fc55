#pragma once
#include <string>

// Switches that the outside world sets: which variant of the game this is, which festival is on, what is hidden in which
// shop, how much the hotel earns while nobody looks. Read once at start-up.
enum class ESettingMenu { Rate, FeedBack, Share, PrivacyPolicy, TermsOfService, Social, Recover, SignOut, Logout };

class OnlineParamManager {
public:
    // The shops that the game may have come from.
    static constexpr const char *PLAT_jrtt = "jrtt", *PLAT_TapTap = "taptap", *PLAT_mmy = "mmy", *PLAT_hykb = "hykb",
                                *PLAT_tiktok = "tiktok", *PLAT_kuaishou = "kuaishou", *PLAT_mintegral = "mintegral",
                                *PLAT_sigmob = "sigmob", *PLAT_mi = "mi", *PLAT_zhibo = "zhibo";

    static void Init();

    static bool Enable(ESettingMenu entry);  // of the settings menu
    static bool HideLevel001();
    static bool HidePrison();
    static int OfflinePartPerAd();
    static int OfflineMaxLimit();

    static constexpr const char *LEVEL_001 = "001", *Chapter_Prison = "09";
};
