#include "platform/services/SDKManager.h"

#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/bridge/EventCenter.h"
#include "platform/bridge/MessageFlow.h"
#include "platform/bridge/Schedulers.h"
#include "platform/language/I18n.h"

namespace {

struct Sdk : Object {
    bool started = false;
    Action<> splashCall;
    Signal<> appResume;
    Signal<const Message&> messageReceived;
    std::atomic<bool> away{false};  // set and read on the library's threads

    void Start() {
        started = true;
        for (int key : {MessageKey::Handshake, MessageKey::AdvertWatched}) SDKManager::Register(key);
        EventCenter& events = CorvaneAgent::Events();
        events.ApplicationEnterBackground.Add({this, [this] { away = true; }});
        events.ApplicationBecomeActive.Add({this, [this] {
            if (away.exchange(false)) Schedulers::MainNet()->IntoQueue([self = Ref<Sdk>(this)] {
                if (self) self->appResume();
            });
        }});
        CorvaneAgent::SendMessage(MessageKey::Handshake, 0);
    }
    void OnMessageReceived(const Message& message) {
        if (message.Key == MessageKey::Handshake) std::exchange(splashCall, {})();
        messageReceived(message);
    }
};
Sdk& TheSdk() { return Session::Get<Sdk>(); }

}  // namespace

void SDKManager::Init(Action<> splashAction) {
    if (TheSdk().started) return;
    TheSdk().splashCall = std::move(splashAction);
    TheSdk().Start();
}

void SDKManager::Register(int messageKey) { MessageFlow::Register(messageKey, {&TheSdk(), &Sdk::OnMessageReceived}, Schedulers::MainNet()); }
void SDKManager::UnRegister(int messageKey) { MessageFlow::UnRegister(messageKey, {&TheSdk(), &Sdk::OnMessageReceived}); }
Signal<>& SDKManager::AppResumeListener() { return TheSdk().appResume; }
Signal<const Message&>& SDKManager::MessageReceivedListener() { return TheSdk().messageReceived; }

std::optional<std::string> SDKManager::GetOnlineParam(const std::string& key) { return CorvaneAgent::GetOnlineParam(key); }
void SDKManager::OpenLink(const std::string& url) { CorvaneAgent::OpenURL(url); }
void SDKManager::Rate(const std::string& from) { CorvaneAgent::Rate(from); }

void SDKManager::FeedBack() {
    auto opened = CorvaneAgent::CallNativeReturn<BoolNativeData>(CallKey::Feedback);
    if (opened && !opened->Data) UIPanelManager::I().ShowTips(I18n::GetText("Case_text_feedback"));
}

void SDKManager::Share() { CorvaneAgent::Share({}, CorvaneAgentMediaType::Image, CorvaneAgentMediaPlatform::None, false); }
void SDKManager::CopyPaste(const std::string& text) { CorvaneAgent::SendMessage(MessageKey::Copy, 0, text); }
void SDKManager::PrivatePolicy() { CorvaneAgent::SendMessage(MessageKey::PolicyPage, 1, I18n::GetText("Setting_text_private")); }
void SDKManager::TermsOfService() { CorvaneAgent::SendMessage(MessageKey::PolicyPage, 2, I18n::GetText("Setting_text_service")); }
void SDKManager::LogException(const std::string& report) { CorvaneAgent::SendMessage(MessageKey::ErrorReport, 0, report); }
void SDKManager::CheckScreenTime() { CorvaneAgent::SendMessage(MessageKey::ScreenTimeCheck, 0); }
void SDKManager::ScreenTimePopUp() { CorvaneAgent::SendMessage(MessageKey::ScreenTimePopUp, 0); }
void SDKManager::Logout() { CorvaneAgent::SendMessage(MessageKey::Logout, 0); }

std::string SDKManager::CurRegion() {
    auto locales = I18n::SystemLocales();
    return locales.empty() || locales[0].Region.empty() ? "Default" : locales[0].Region;
}

void SDKManager::ExitCheck() { UIPanelManager::I().ShowPanel("ExitPanel"); }

void SDKManager::Exit() {
    Session::Get<Store>().Flush();
    CorvaneAgent::Return(ReturnState::Exit, 0);
}
