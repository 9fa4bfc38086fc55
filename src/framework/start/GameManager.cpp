/*
 * Brings the game from launch to its first playable screen. Start keeps the options in the Session
 * and shows a gallery template or the splash, or goes straight to AfterSplash, which adds a
 * GameManager node. Its Started applies the performance tier and runs Begin, which leads to
 * GameStart. That sets up the services in order and hands three callbacks to AddressableInit. The
 * last of them, StartPlaying, turns on the per-frame work and chooses between making a face and
 * PlayGame.
 */
#include "framework/start/GameManager.h"

#include <thread>

#include "doors/Main.h"
#include "doors/MainPanel.h"
#include "doors/Skin.h"
#include "engine/base/Log.h"
#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/store/Store.h"
#include "engine/touch/Input.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/assets/Performance.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/player/UserManager.h"
#include "framework/start/ErrorReports.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/bridge/InternalCorvaneContext.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"
#include "platform/services/OnlineParamManager.h"
#include "platform/services/SDKManager.h"
#include "platform/services/UnstableTimeManager.h"

COMPONENT(GameManager)

// A scripted phone is as fast as this one says, whichever machine plays it.
PLAY_COMMAND("device", "PROCESSORS MEGAHERTZ", [](const PlayWords& words) {
    // The number of processors comes first: "8 2400" stands for eight at 2400 MHz. The whole
    // Device is replaced, so its other fields go back to their defaults.
    Session::Get<Performance::Device>() = {.megahertz = std::stoi(words.at(1)), .processors = std::stoi(words.at(0))};
}, true)

namespace {

Performance::Device ThisDevice() {
    // Under the test clock the real hardware is not asked, so the tier depends only on what the
    // session holds.
    if (Session::Current().Options().testClock) return Session::Get<Performance::Device>();
    Performance::Device device;
    // The standard lets hardware_concurrency return 0 when it can't tell; TierOf then counts the
    // device among the small ones.
    device.processors = static_cast<int>(std::thread::hardware_concurrency());
    if (auto processors = CorvaneAgent::CallNativeReturn<CpusInfo>(CallKey::Processors)) {
        int fastest = 0;
        for (const CpuInfo& cpu : processors->OnlineCpus) fastest = std::max(fastest, cpu.MaxFreq);
        // A MaxFreq of 2400000 becomes 2400. Without an answer, or with no positive frequency in
        // it, megahertz keeps its default.
        if (fastest > 0) device.megahertz = fastest / 1000;
    }
    return device;
}

}  // namespace

void GameManager::Start(const StartOptions& options) {
    InternalCorvaneContext::Install();
    Session::Get<StartOptions>() = options;
    Scene& scene = Session::Get<Scene>();
    auto show = [&](const std::string& address) { Session::Get<Templates>().Get(address).Make(&scene.On(Layer::center)); };
    if (!options.gallery.empty()) return show(options.gallery);
    // A case asked for by key skips the splash. When the splash is not shown, nothing else would
    // call AfterSplash, so it is called here.
    bool hasSplash = options.caseKey.empty() && Guarded("the splash", [&] { show("scenes/Splash"); });
    if (!hasSplash) AfterSplash();
}

void GameManager::AfterSplash() { Session::Get<Scene>().Root().AddChild("GameManager")->Add<GameManager>(); }

void GameManager::Started() {
    Performance::Apply(Performance::TierOf(ThisDevice()));
    Run(node, Begin());
}

Routine GameManager::Begin() {
    co_await NextFrame();
    co_await NextFrame();
    GameStart();
}

void GameManager::GameStart() {
    // The user comes before the language, because I18n starts with the language that UserManager
    // holds.
    UserManager::Init();
    I18n::Init(UserManager::curLanguage());
    UIPanelManager& panels = UIPanelManager::I();
    panels.InitCanvas(CorvaneAgent::CallNativeReturn<SaveArea>(CallKey::SafeArea), panels.RealCanvasSize().y);
    I18n::Instance().OnLanguageChanged = {&panels, [](const IConfigures&) { UIPanelManager::I().UpdateTexts(); }};
    SDKManager::Init();
    OnlineParamManager::Init();
    SDKManager::OnEvent_Qv_CommonData("Hotel_normal");
    Session::Get<Scene>().Clear();  // only now: the loading screen follows the splash without a gap
    AddressablesUtils::AddressableInit(
        {{this, &GameManager::RegisterFeatures}, {this, &GameManager::StartSound}, {this, &GameManager::StartPlaying}});
    AskForTime();
}

// Nothing waits for the answer. The player may have changed the date whenever they come back.
void GameManager::AskForTime() {
    auto& time = UnstableTimeManager::Instance();
    // The listener is added before the request, so that even an immediate answer would be heard.
    time.ActualListeners.Add({this, [] { EventManager::ActualTime(UnstableTimeManager::Instance().NowDateTime()); }});
    time.RequestTime();
    SDKManager::AddAppResumeListener({&time, &UnstableTimeManager::RequestTime});
}

void GameManager::RegisterFeatures() {
    StartUp::RegisterModules();
    StartUp::Run(StartStep::questionnaire);
    // The result is dropped: what counts is the constructor of ErrorReports, which begins to
    // listen to the log.
    Session::Get<ErrorReports>();
    StartUp::Run(StartStep::store);
    PropertyManager::Init();
}

void GameManager::StartSound() {
    AudioManager::Init();
    TutorialManager::Init();
    EventManager::Init();
    EventManager::EnterGame();
}

void GameManager::StartPlaying() {
    Session::Get<Input>().onFocusLost.Add({this, [] { Session::Get<Store>().Flush(); }});
    StartUp::Run(StartStep::events);
    // Until now EachFrame returns at once, so PropertyManager and the frame modules are not ticked
    // before this point.
    update = true;
    CheckSkin();
}

// A new player first makes a detective.
void GameManager::CheckSkin() {
    bool missing = ModuleManager::I().Invoke(MSG_Skin_Not_Create_Face);
    const StartOptions& options = Session::Get<StartOptions>();
    // Whoever opens a case by its key gets to it even without a face.
    if (!missing || !options.caseKey.empty()) return PlayGame();
    UIPanelManager::I().ShowLoading();
    ModuleManager::I().Notification(MSG_Skin_LoadResources);
    // The call is registered before LoadingInvoke, so it is in place when loading begins.
    AddressablesUtils::AddLoadedCall({this, [this] { UIPanelManager::I().ShowPanel(NEW_FACE_PANEL, {this, &GameManager::FaceMade}); }});
    AddressablesUtils::LoadingInvoke();
    SDKManager::OnEvent_Qv_CommonData("char_custom");
    EventManager::TimmerInit(ETimmerType::Skin);
}

void GameManager::FaceMade() {
    // Ends the timing that CheckSkin began with TimmerInit for the same type.
    EventManager::EventTimmer(ETimmerType::Skin, false);
    PlayGame();
}

void GameManager::PlayGame() {
    TutorialData& shown = TutorialManager::Change();
    shown.decode_Open = true;
    shown.newHotelDiaryPopTut_start = false;
    if (const std::string& wanted = Session::Get<StartOptions>().caseKey; !wanted.empty()) {
        shown.decodeLevel_1 = true;  // whoever asks for a case by its key knows how to play one
        // An unknown key is logged and the player lands on the main panel. As decodeLevel_1 is
        // already set by then, hotel_enter alone decides the tab.
        if (StartUp::OpenCase(wanted)) return;
        Log::Error("There is no case " + wanted);
    }
    // The hotel tab needs both flags: with decodeLevel_1 set but hotel_enter not, the cases are
    // shown.
    UIPanelManager::I().ShowPanel(MAIN_PANEL, shown.decodeLevel_1 && shown.hotel_enter ? MAIN_TAB_HOTEL : MAIN_TAB_CASES, false);
}

void GameManager::EachFrame() {
    if (!update) return;
    UIPanelManager::I().OnUpdate();
    PropertyManager::OnUpdate();
    StartUp::Run(StartStep::frame);
}
