/*
 * Takes travelling through its start-up and then ties together push messages, photos and the
 * published house. RunProcedure builds a chain of steps that the InitSwitch methods move along,
 * and InvokeFsmDoneAction ends it, opens the channel and asks for owed photos. A completed message
 * goes from ReceiveToast through FetchPhoto to CheckPhoto, which ends the journey or puts the
 * photo in the mail. SkinChanged only notes that the outfit may differ; a later SkinUpload
 * publishes it.
 */
#include "travel/logic/TravelLogicManager.h"

#include "engine/base/Clock.h"
#include "engine/store/KeepAtOnce.h"
#include "framework/modules/ProcedureFsm.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/services/NetworkManager.h"
#include "platform/services/SDKManager.h"
#include "travel/logic/PhotoComposer.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/ServiceManager.h"
#include "travel/logic/StartSteps.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/UICommon.h"

namespace travel {

// A photo starts with 30 * 3 = 90 tries. Each failed answer takes one off, and asking pauses when
// the rest divides by 3: 89, 88, then 87. The next online start-up goes on from there to 84.
static constexpr int TRIES_A_START = 3, STARTS = 30;

static DateTime BackendTime() { return NetworkManager::I().LastDtOffset; }

void TravelLogicManager::OnStart() {
    Running = SkinUploadFlag = false;
    loginCallOpenPanel = nullptr;
    RunProcedure(Cache().onlineFlag);
}

bool TravelLogicManager::IsStartWaiting() const { return !Initialized && NetworkManager::I().ExpectsAnswers(); }

void TravelLogicManager::ResumeStart() {
    if (!Initialized && !IsStartWaiting()) RunProcedure(Cache().onlineFlag);
}

// The last step drops the procedure, so whoever moves it on holds it meanwhile.
void TravelLogicManager::RunProcedure(bool online) {
    // While this is false, CheckPhoto sends an arriving photo to the mail instead of ending the
    // journey with it.
    Initialized = false;
    auto procedure = initFsm = std::make_shared<ProcedureFsm>();
    if (online) {
        procedure->AddNode(std::make_shared<FsmLogin>());
        procedure->AddNode(std::make_shared<FsmRegister>());
        procedure->AddNode(std::make_shared<FsmTeamCache>());
    }
    procedure->AddNode(std::make_shared<FsmInitDone>());
    procedure->Run();
}

void TravelLogicManager::InitSwitch(EInitOperate step) {
    constexpr const char* NAMES[] = {"Login", "Register", "InitTeam", "Done"};
    if (auto procedure = initFsm) procedure->Switch(NAMES[static_cast<int>(step)]);
}

void TravelLogicManager::InitSwitchNext() {
    if (auto procedure = initFsm) procedure->SwitchNext();
}

void TravelLogicManager::InitSwitchLast() {
    if (auto procedure = initFsm) procedure->SwitchLast();
}

void TravelLogicManager::InvokeFsmDoneAction() {
    // The list is emptied before the calls, so an action that adds another doesn't disturb this
    // loop; the new one waits for the next start-up.
    for (auto& action : std::exchange(FsmDoneCall, {})) action();
    initFsm.reset();
    Initialized = true;
    InitDtOffset = ToastDtOffset = BackendTime();
    OpenToastChannel();
    // Walks a copy, because the answers to FetchPhoto change and erase entries of the saved map.
    if (Cache().onlineFlag)
        for (auto& [address, tries] : OrderedMap(*Data().OwedPhotoPair)) FetchPhoto({.Ext = address});
    if (auto* panel = std::exchange(loginCallOpenPanel, nullptr); panel && Data().InfoReady()) UIPanelManager::I().ShowPanel(*panel);
}

void TravelLogicManager::OpenFriendPanel() { OpenAsCaptain(FRIEND_PANEL); }
void TravelLogicManager::OpenRoomInfoPanel() { OpenAsCaptain(ROOM_INFO_PANEL); }

void TravelLogicManager::OpenAsCaptain(const Panel<>& panel) {
    // Registered, yet without a room: the team's answer was lost, and only another try brings it.
    if (!Data().InfoReady() || Cache().state == EPlayerState::Offline) {
        if (IsStartWaiting() || !NetworkManager::I().Workable()) return;  // a start-up that can't end would stop the journey's clock
        // Noted before the procedure runs, so that InvokeFsmDoneAction finds it however soon it
        // comes. Only the address is kept: the panel must outlive the start-up.
        loginCallOpenPanel = &panel;
        RegisterInfo();
    } else if (Cache().state == EPlayerState::Captain) {
        UIPanelManager::I().ShowPanel(panel);
    } else {
        ShowTip("Travel_text_ontrain");
    }
}

void TravelLogicManager::SwitchToastChannel(bool on) { CorvaneAgent::CallNative(CallKey::TravelPushes, BoolNativeData{on}); }

void TravelLogicManager::OpenToastChannel() {
    if (Cache().onlineFlag) SwitchToastChannel(true);
    Running = true;
}

void TravelLogicManager::CloseToastChannel() {
    SwitchToastChannel(false);
    Running = false;
}

void TravelLogicManager::UpdateToastDtOffset() { ToastDtOffset = BackendTime(); }

void TravelLogicManager::ReceiveToast(const ToastData& toast) {
    // Comes before the checks of room and age below, so a finished photo is fetched even if the
    // player has changed rooms since.
    if (toast.Action == Common::Toast_Action_Completed) {
        if (toast.Ext.empty()) return;
        Data().OwedPhotoPair.Change()[toast.Ext] = STARTS * TRIES_A_START;
        KeepAtOnce();  // nobody tells of this photo again
        return FetchPhoto(toast);
    }
    if (Cache().outFlag || toast.RoomID != Cache().roomID || toast.IsOlderThan(ToastDtOffset)) return;
    PlayerFsmImpl::I().Notification(MsgDefine::Toast, toast.Action);
}

void TravelLogicManager::FetchPhoto(const ToastData& toast) {
    ServiceManager::I().GetPhotoData(toast.Ext, {this, [=, this](Photo photo) {
        auto& owed = Data().OwedPhotoPair.Change();
        int* tries = owed.Get(toast.Ext);
        if (!tries) return;  // it has come meanwhile
        int left = --*tries;
        if (photo || left <= 0) owed.erase(toast.Ext);
        if (photo) CheckPhoto(toast, photo);
        else if (left % TRIES_A_START != 0) FetchPhoto(toast);
    }});
}

void TravelLogicManager::CheckPhoto(const ToastData& toast, const Photo& photo) {
    if (!IsValid(photo)) return;
    // Only a message for the present room, no older than the end of the start-up, may end the
    // running journey. Other valid photos go to the mail.
    if (Initialized && toast.RoomID == Cache().roomID && !Cache().outFlag && !toast.IsOlderThan(InitDtOffset)) {
        Data().CurrentTravelEnd(photo);
        Data().ItineraryOver(photo->Hash());
        Data().ExitTravel(false);
    } else {
        Data().PhotoToMail(photo);
        SDKManager::OnEventQv_Array_Property({{"property_name", "user_add"}, {"travel_emails", 1}});
    }
}

void TravelLogicManager::SkinChanged() {
    SkinUploadFlag = true;
    UIPanelManager::I().Notification(House_RefreshScene);
}

void TravelLogicManager::SkinUpload() {
    bool isNew = std::exchange(SkinUploadFlag, false) && Data().SkinChanged();
    // An outfit stays owed until an upload succeeds, so a failed one is tried again at a later
    // call; being offline drops the debt. A new outfit is sent even while a request runs, an old
    // one waits until that is over.
    outfitIsOwed = (outfitIsOwed || isNew) && Cache().onlineFlag;
    if (outfitIsOwed && (isNew || uploading.expired())) RoomDataUpload();
}

void TravelLogicManager::PhotoWallUpload() {
    if (Cache().onlineFlag) RoomDataUpload();
}

void TravelLogicManager::RoomDataUpload() {
    auto running = std::make_shared<bool>();
    // Once this method returns, only the callback keeps the flag alive, so the weak pointer
    // expires when the callback is let go, with or without success.
    uploading = running;
    ServiceManager::I().PushHouseData(Data().CurDisplayData(), {this, [this, running](bool published) {
        if (!published) return;
        outfitIsOwed = false;
        ServiceManager::I().RefreshTeamInfo();
    }});
}

Photo TravelLogicManager::GetNewPhoto(const std::string& captain, const std::vector<std::string>& members) {
    std::vector<RoleData> roles{Me()};
    // With one member or none the player travels alone. From two on, the list decides who is in
    // the photo, with placeholders for strangers.
    if (members.size() > 1) {
        roles.clear();
        for (const std::string& uid : members) roles.push_back(Data().GetRoleData(uid));
    }
    auto& tables = TravelResourcesManager::I();
    auto photo = std::make_shared<PhotoData>(ComposePhoto(roles, tables.PhotoConfig, tables.PoseConfig, Data().ExtractPool.Change()));

    if (!captain.empty()) photo->captain = captain;
    photo->SetTimeMark(Session::Get<Clock>().UtcNow());
    if (!TutorialManager::Data().travel_goTravel) {
        photo->timeCold = Common::TRAVEL_TOTAL_TIME_TUT;
        EndGuideStep(TutMode::travel_goTravel);
        TravelTutFlag = true;
    }
    // Hashed last, so that it covers the captain, the time mark and the timeCold set above. Fields
    // that go into the JSON must not change afterwards.
    photo->hash = FileUtils::GetHashFromData_SHA256(JsonUtils::ToJson(*photo));
    return photo;
}

}  // namespace travel
