#pragma once
#include <optional>
#include <string>

#include "engine/base/Signal.h"
#include "platform/messages/Message.h"
#include "platform/messages/AnalyticsRecords.h"

// The game's door to the phone: the handshake at the start, the return from the background, online parameters, links,
// rating, sharing, the clipboard, error reports, the exit; adverts; and what analytics is told.
class SDKManager {
public:
    // Asks the native library to get ready; `splashAction` runs once when it has answered. Only the first call counts.
    static void Init(Action<> splashAction = {});

    static std::optional<std::string> GetOnlineParam(const std::string& key);
    static void OpenLink(const std::string& url);
    static constexpr const char *Rate_Internal = "1", *Rate_External = "0";
    static void Rate(const std::string& from);
    static void FeedBack();
    static void Share();
    static void CopyPaste(const std::string& text);
    static void PrivatePolicy();
    static void TermsOfService();
    static void LogException(const std::string& report);
    static void CheckScreenTime();
    static void ScreenTimePopUp();
    static void Logout();
    static std::string CurRegion();  // "Default" when the phone tells none
    static void ExitCheck();         // asks the player first
    static void Exit();

    // The player came back from another program.
    static Signal<>& AppResumeListener();
    // Every message of the library that somebody registered for with Register, and 35: an advert was watched to its end.
    static Signal<const Message&>& MessageReceivedListener();
    static void Register(int messageKey);
    static void UnRegister(int messageKey);

    // ---- adverts (SDKAdverts.cpp) ----
    // Whether a rewarded video is ready. While somebody listens and none is, the library is asked once a second.
    static bool HasIncentiveVideo();
    static void AddIncentiveListener(Action<bool> listener, bool invoke);  // invoke: hears at once how it stands
    static void RemoveIncentiveListener(const Action<bool>& listener);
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
    static float GetBannerHeight();    // in canvas units; 0 when there are no adverts
    static float GetNativeAdHeight();
    static void CtrlNativeAd(bool show);
    static void OpenNativeAdCard();
    static bool LoadNativeAdCard();
    static void ShowInterstitialAds(int lvIndex, const std::string& scene);
    static bool SetSuperR();           // none of these any more in this run
    // What the store knows of the player's adverts; without a store there is nothing to know.
    struct StoreRules {
        bool (*noIncentive)() = nullptr;
        void (*advertWatched)() = nullptr;
    };
    static StoreRules& Rules();

    // ---- analytics (SDKEvents.cpp) ----
    using Pairs = StringDictNativeData::Dict;
    static void OnEvent_UMeng(const std::string& name);
    static void OnEvent_UMeng(const std::string& name, const std::string& key, const std::string& value);
    static void OnEvent_UMeng(const std::string& name, const Pairs& pairs);
    static void OnEvent_Adjust(const std::string& token, bool unique);  // unique: once per install
    static void OnEvent_UMeng_LevelInfo(const EventLevelStatus& status);
    static void OnEvent_UMeng_Property(const EventProperty& property);
    static void OnEvent_Depth_Panel(const std::string& name, int level, bool shown);
    static void OnEvent_Depth_Level(int state, int index, const std::string& lvKey, int finishType,
                                    const std::optional<std::vector<std::string>>& tips, int score);
    static void OnEvent_Depth_FloorData(const FloorData& data);
    static void OnEvent_Depth_ProfitDataAdd(const std::string& value, const std::string& keep, const std::string& key,
                                            std::optional<std::string> sub = {}, std::optional<std::string> position = {});
    static void OnEvent_Depth_ProfitDataReduce(const std::string& value, const std::string& keep, const std::string& key,
                                               std::optional<std::string> sub = {}, std::optional<std::string> position = {});
    static void OnEvent_Qv_CommonData(const std::string& mode, std::optional<std::string> key = {}, int index = -1);
    static void OnEvent_Qv_CommonDataRefreshStarLv();
    static void OnEvent_Qv_FloorData(const std::string& key, const std::string& target, const std::string& use);
    static void OnEventQv_ProfitData(const std::string& eventName, const std::string& key, const QvPropertyData& snapshot);
    static void OnEventQv_Timmer(float seconds);
    static void OnEventQv_StoreShow();
    static void OnEventQv_Array(std::vector<ValueNativeData> values);
    static void OnEventQv_Array_Property(std::vector<ValueNativeData> values);
    static void OnEventQv_ServiceCount(int shown, int finished);
    static void OnEventQv_Guide(const std::string& key, const std::string& step);
};
