/*
 * Shows adverts through the native agent and keeps track of whether a rewarded video is ready. The
 * state sits in one Adverts object in the session. OnUpdate looks for a video while somebody
 * listens and none is there, ShowIncentiveVideo uses it up, and the agent's reply comes to
 * Answered, which runs the caller's action and looks again. Banners and interstitials are held
 * back when IsOff says so.
 */
#include "platform/services/SDKAdverts.h"

#include <fmt/format.h>

#include "doors/Decode.h"
#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/base/Session.h"
#include "engine/store/KeepAtOnce.h"
#include "engine/touch/Input.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/UserManager.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKEvents.h"

namespace {

constexpr float IncentiveVideoTimeCold = 1;  // seconds between two looks for a video

struct Adverts : Object {
    bool hasVideo = false;
    Signal<bool> listeners;
    Action<bool> callback;
    std::shared_ptr<ICorvaneAgentDisposable> request;
    float sinceAsked = IncentiveVideoTimeCold;  // the first look comes at once
    bool sudo = false;
    SDKAdverts::StoreRules store;

    void SetHasVideo(bool has) {
        // Listeners hear of changes only. The flag is set before they are called, so one that asks
        // HasIncentiveVideo gets the new value.
        if (has == hasVideo) return;
        hasVideo = has;
        listeners(has);
    }
    bool NoIncentive() const { return store.noIncentive && store.noIncentive(); }
    // Rewards without a video.
    bool IsFree() const { return !ABTestManager::Hotel_RES() && NoIncentive(); }
    // The noIncentive rule works in two ways: with Hotel_RES() it turns the other adverts off,
    // without it the rewards come free. The player's noads turns the others off in both cases.
    bool IsOff() const { return UserManager::UserData().noads || (ABTestManager::Hotel_RES() && NoIncentive()); }
    // Free rewards count as a video that is ready, and the library isn't asked then.
    void AskLibrary() { SetHasVideo(IsFree() || CorvaneAgent::HasIncentiveVideo()); }

    void Rewarded() {
        // The reward comes first and KeepAtOnce last, after the reward and advertWatched have made
        // their changes.
        callback(true);
        SDKEvents::OnEvent_UMeng("kw_ad_reward_show_all", "count", "1");
        if (store.advertWatched) store.advertWatched();
        KeepAtOnce();
    }
    void Answered(const std::optional<CorvaneAgentAdsReturn>& answer) {
        if (answer && answer->Status == CorvaneAgentAdsReturn::AdsStatus::Successful) Rewarded();
        else if (answer && answer->Status == CorvaneAgentAdsReturn::AdsStatus::Failed) callback(false);
        // Also reached without an answer or with another status, when the action isn't called at
        // all.
        AskLibrary();
    }
};
Adverts& TheAdverts() { return Session::Get<Adverts>(); }

float InCanvasUnits(float pixels) {
    auto& panels = UIPanelManager::I();
    // Scales by height: on a screen of 2000 pixels with a canvas 1000 high, 100 pixels become 50
    // units.
    return pixels / panels.ScreenHeight() * panels.RealCanvasSize().y;
}

}  // namespace

START_UP(frame, SDKAdverts::OnUpdate())

SDKAdverts::StoreRules& SDKAdverts::Rules() { return TheAdverts().store; }

// ---- rewarded videos ----

bool SDKAdverts::HasIncentiveVideo() { return TheAdverts().hasVideo; }

void SDKAdverts::AddIncentiveListener(Action<bool> listener, bool invoke) {
    // Removed first, so that adding the same listener twice doesn't call it twice.
    TheAdverts().listeners.Remove(listener);
    TheAdverts().listeners.Add(listener);
    // Calls every listener, not just the new one.
    if (invoke) InvokeIncentiveListener();
}
void SDKAdverts::InvokeIncentiveListener() { TheAdverts().listeners(HasIncentiveVideo()); }
void SDKAdverts::RemoveIncentiveListener(const Action<bool>& listener) { TheAdverts().listeners.Remove(listener); }
void SDKAdverts::ClearIncentiveListener() { TheAdverts().listeners.Clear(); }

void SDKAdverts::OnUpdate() {
    Adverts& adverts = TheAdverts();
    // The timer stands still while a video is ready or nobody listens.
    if (adverts.hasVideo || adverts.listeners.IsEmpty()) return;
    adverts.sinceAsked += Session::Get<Clock>().Delta();
    if (adverts.sinceAsked < IncentiveVideoTimeCold) return;
    adverts.sinceAsked = 0;
    adverts.AskLibrary();
}

void SDKAdverts::ShowIncentiveVideo(Action<bool> callback, const std::string& adID, std::optional<std::string> roomID) {
    Adverts& adverts = TheAdverts();
    adverts.callback = std::move(callback);
    // Here the action is never called; the player just sees the tip.
    if (!adverts.hasVideo) {
        UIPanelManager::I().ShowTips(I18n::GetText("Hotel_text_noAD"));
        CorvaneAgent::SendMessage(MessageKey::NoAdvertReady, 0);
    } else if (adverts.IsFree()) {
        adverts.Rewarded();
        // The flag stays true in this branch, so SetHasVideo would keep silent and the listeners
        // are called directly.
        adverts.listeners(true);
    } else {
        // Lowered before the video starts, so a second tap finds none until a new look has been
        // made.
        adverts.SetHasVideo(false);
        Session::Get<Input>().ReleaseAll();  // another finger must not close what the video pays for
        // The stored action already belongs to the new video, and an answer to the earlier request
        // would run it.
        if (adverts.request) adverts.request->Dispose();
        adverts.request = CorvaneAgent::ShowIncentiveVideo({&adverts, &Adverts::Answered},
                                                           JsonUtils::ToJson(DepathDataIncentiveAd{adID, true, std::move(roomID)}));
        // Puts the next look by OnUpdate a full second away.
        adverts.sinceAsked = 0;
    }
}

void SDKAdverts::IncentiveLoadingEvent(const std::string& place) {
    if (!HasIncentiveVideo()) TheAdverts().AskLibrary();  // nobody looks for a video before the first button waits for one
    if (!HasIncentiveVideo()) SDKEvents::OnEvent_UMeng("kw_ad_reward_show", "fail", place);
}

void SDKAdverts::IncenticeFirstClick() {
    if (std::exchange(EventManager::Change().firstIncentive, true)) return;
    std::string key = ModuleManager::I().Invoke(MSG_Get_CurrentLvKey);
    // An empty key is sent as no value, not as an empty text.
    SDKEvents::OnEvent_UMeng("kw_ad_click_first", {{"click", key.empty() ? std::nullopt : std::optional(key)}});
}

void SDKAdverts::OnEvent_Depth_IncentiveAD(int state, const std::string& adID, std::optional<std::string> roomID) {
    CorvaneAgent::SendMessage(MessageKey::AdvertOffer, state, DepathDataIncentiveAd{adID, HasIncentiveVideo(), std::move(roomID)});
}

// ---- the others ----

void SDKAdverts::ShowBanner() {
    if (!TheAdverts().IsOff() && CorvaneAgent::HasBanner()) CorvaneAgent::ShowBanner({});
}
void SDKAdverts::HideBanner() { CorvaneAgent::HideBanner({}); }
float SDKAdverts::GetBannerHeight() { return TheAdverts().IsOff() ? 0 : InCanvasUnits(CorvaneAgent::GetBannerHeight(false)); }

float SDKAdverts::GetNativeAdHeight() {
    if (TheAdverts().IsOff()) return 0;
    auto height = CorvaneAgent::CallNativeReturn<FloatNativeData>(CallKey::NativeAdvertHeight, BoolNativeData{false});
    // Without an answer from the native side the height is 0, as when adverts are off.
    return height ? InCanvasUnits(height->Data) : 0;
}
void SDKAdverts::CtrlNativeAd(bool show) { CorvaneAgent::CallNative(CallKey::NativeAdvert, BoolNativeData{show}); }
void SDKAdverts::OpenNativeAdCard() { CorvaneAgent::SendMessage(MessageKey::AdvertCard, 0, std::string()); }
bool SDKAdverts::LoadNativeAdCard() {
    auto loaded = CorvaneAgent::CallNativeReturn<BoolNativeData>(CallKey::AdvertCardLoaded);
    return loaded && loaded->Data;
}

void SDKAdverts::ShowInterstitialAds(int lvIndex, const std::string& scene) {
    // The index counts from 0 and the label from 1: index 4 in the scene "end" gives "5_end".
    if (!TheAdverts().sudo && !TheAdverts().IsOff()) CorvaneAgent::ShowInterstitial(fmt::format("{}_{}", lvIndex + 1, scene));
}
// An assignment, not a comparison: it switches sudo on and returns true. Only interstitials look
// at it, so banners go on as before.
bool SDKAdverts::SetSuperR() { return TheAdverts().sudo = true; }
