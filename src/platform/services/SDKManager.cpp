/*
 * Connects the game with the native library and passes its requests on. Init keeps the splash
 * callback, subscribes to messages and to the background events, and then sends the handshake,
 * whose answer runs the callback. The state lives in one Sdk per session. The library reports
 * leaving and returning on its own threads, so the resume listeners are called by way of the main
 * thread's queue.
 */
#include "platform/services/SDKManager.h"

#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/bridge/EventCenter.h"
#include "platform/bridge/Schedulers.h"
#include "platform/language/I18n.h"

namespace {

struct Sdk : Object {
    bool started = false;
    Action<> SplashCall;
    Signal<> AppResumeListener;
    std::atomic<bool> appResumeFlag{false};          // the player is away
    IScheduler* mainThread = Schedulers::MainNet();  // the library's threads can't ask the session for it

    void OnMessageReceived(const Message& message) {
        // The callback is taken out before it runs, so a second handshake message can't run it
        // again.
        if (message.Key == MessageKey::Handshake) std::exchange(SplashCall, {})();
    }

    // These two run on the library's threads.
    void Events_ApplicationEnterBackground() { appResumeFlag = true; }
    void Events_ApplicationBecomeActive() {
        // The exchange reads and clears the flag in one step: becoming active without having been
        // in the background queues nothing, and two such events in a row queue one call. The
        // signal is touched only in the queued action, not on the library's thread.
        if (appResumeFlag.exchange(false)) mainThread->IntoQueue(Action<>{this, [this] { AppResumeListener(); }});
    }
};
Sdk& TheSdk() { return Session::Get<Sdk>(); }

}  // namespace

void SDKManager::Init(Action<> splashAction) {
    Sdk& sdk = TheSdk();
    // Marked as started in the same step as the test; the `splashAction` of a later call is
    // dropped.
    if (std::exchange(sdk.started, true)) return;
    sdk.SplashCall = std::move(splashAction);
    MessageListener().AddMessageReceivedListener({&sdk, &Sdk::OnMessageReceived});
    // Made after `sdk`, it ends before it: the library never calls into what is gone.
    EventCenter& events = CorvaneAgent::Events();
    events.ApplicationEnterBackground.Add({&sdk, &Sdk::Events_ApplicationEnterBackground});
    events.ApplicationBecomeActive.Add({&sdk, &Sdk::Events_ApplicationBecomeActive});
    // Sent last, so that the listener is in place before an answer can come.
    CorvaneAgent::SendMessage(MessageKey::Handshake, 0);
}

// `class` is needed because the method's name hides the type's.
MessageListener& SDKManager::MessageListener() { return Session::Get<class MessageListener>(); }
void SDKManager::AddAppResumeListener(Action<> listener) { TheSdk().AppResumeListener.AddOnce(std::move(listener)); }
void SDKManager::RemoveAppResumeListener(const Action<>& listener) { TheSdk().AppResumeListener.Remove(listener); }

std::optional<std::string> SDKManager::GetOnlineParam(const std::string& key) { return CorvaneAgent::GetOnlineParam(key); }
void SDKManager::OpenLink(const std::string& url) { CorvaneAgent::OpenURL(url); }
void SDKManager::Rate(const std::string& from) { CorvaneAgent::Rate(from); }

void SDKManager::FeedBack() {
    auto opened = CorvaneAgent::CallNativeReturn<BoolNativeData>(CallKey::Feedback);
    // The tip appears only when the library answers with false; no answer at all is passed over in
    // silence.
    if (opened && !opened->Data) UIPanelManager::I().ShowTips(I18n::GetText("Case_text_feedback"));
}

void SDKManager::Share() { CorvaneAgent::Share({}, CorvaneAgentMediaType::Image, CorvaneAgentMediaPlatform::None, false); }
void SDKManager::CopyPaste(const std::string& text) { CorvaneAgent::SendMessage(MessageKey::Copy, 0, text); }
// The number picks the page, 1 here and 2 for the terms of service; the text is its title in the
// player's language.
void SDKManager::PrivatePolicy() { CorvaneAgent::SendMessage(MessageKey::PolicyPage, 1, I18n::GetText("Setting_text_private")); }
void SDKManager::TermsOfService() { CorvaneAgent::SendMessage(MessageKey::PolicyPage, 2, I18n::GetText("Setting_text_service")); }
void SDKManager::LogException(const std::string& report) { CorvaneAgent::SendMessage(MessageKey::ErrorReport, 0, report); }
void SDKManager::CheckScreenTime() { CorvaneAgent::SendMessage(MessageKey::ScreenTimeCheck, 0); }
void SDKManager::ScreenTimePopUp() { CorvaneAgent::SendMessage(MessageKey::ScreenTimePopUp, 0); }
void SDKManager::Logout() { CorvaneAgent::SendMessage(MessageKey::Logout, 0); }

// Only the first locale counts: if it has no region, the result is DefaultRegion even when the
// second one has one.
std::string SDKManager::CurRegion() {
    auto locales = I18n::SystemLocales();
    return locales.empty() || locales[0].Region.empty() ? DefaultRegion : locales[0].Region;
}

void SDKManager::ExitCheck() { UIPanelManager::I().ShowPanel(UICommon::EXIT_PANEL); }

void SDKManager::Exit() {
    // The store is flushed before the library is told to exit, since nothing after that is sure to
    // run.
    Session::Get<Store>().Flush();
    CorvaneAgent::Return(ReturnState::Exit, 0);
}
