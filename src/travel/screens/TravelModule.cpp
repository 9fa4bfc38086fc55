#include "travel/screens/TravelModule.h"

#include "framework/base/Utils.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/language/I18n.h"
#include "platform/services/MessageListener.h"
#include "platform/services/NetworkManager.h"
#include "platform/services/SDKManager.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/ServiceManager.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/TravelLogicManager.h"
#include "travel/logic/TravelResourcesManager.h"
#include "travel/logic/UICommon.h"
#include "travel/screens/TravelDisplayManager.h"

namespace travel {

MODULE(Travel, TravelModule)

namespace {

struct PushRecord {
    std::optional<StringDictNativeData> Data;
    FIELDS(PushRecord, Data)
};

struct TravelPanels : IPanelExtend {
    const Template* GetPanelObject(const std::string& panel) override { return TravelResourcesManager::GetPanelObj(panel); }

    void Clear() override {
        constexpr AnyPanel EXIT_PANEL[] = {ROOM_INFO_PANEL,    FRIEND_PANEL,       INVITE_PANEL,        MAIL_PANEL,   PHOTO_PANEL,
                                           PHOTO_DETAIL_PANEL, PHOTO_SELECT_PANEL, TRAVEL_REWARD_PANEL, DELETE_PANEL, TRAVEL_PANEL,
                                           BE_EVICT_PANEL,     EVICT_PANEL,        CLOSE_INVITE_PANEL,  HOUSE_PANEL};
        for (const AnyPanel& panel : EXIT_PANEL) UIPanelManager::I().HidePanel(panel, true, true);
    }
};

template <class... Managers>
void Dispose() {
    ((Managers::Exists() ? Managers::I().Dispose() : void()), ...);
}

void DisposeManagers() {
    Dispose<TravelDataManager, TravelLogicManager, TravelDisplayManager, PlayerFsmImpl, ServiceManager, TravelResourcesManager>();
}

void ClearOnlineData() {
    TravelLogicManager::SwitchToastChannel(false);
    Data().ClearOnlineData();
}

void OpenFriends() {
    EndGuideStep(TutMode::travel_firstToLogin);
    Logic().OpenFriendPanel();
}

void Go() {
    Logic().ResumeStart();
    if (Logic().Initialized) PlayerFsmImpl::I().Notification(MsgDefine::GoTravel);
    ReportClick("go_travel");
}

std::optional<std::string> GoCaption() {
    switch (Cache().state) {
        case EPlayerState::Offline:
        case EPlayerState::Captain: return I18n::GetText("Travel_button_travel");
        case EPlayerState::Guest: return I18n::GetText(Cache().outFlag ? "Dress_button_leave" : "Travel_button_travel");
        case EPlayerState::Travel: return I18n::GetText("Travel_button_checktravel");
    }
    return {};
}

bool ClearAllData() {
    bool wasShown = ModuleManager::I().Foreground(ModuleType::Travel);
    ModuleManager::I().ModuleExit(ModuleType::Travel | ModuleType::Account);
    DisposeManagers();  // a message may have made them while the module wasn't entered
    TravelDataManager::DeleteSaves();

    TutorialData& guides = TutorialManager::Change();
    guides.travel_goTravel = guides.travel_photo = guides.travel_roomInfo = guides.travel_friend = guides.travel_firstToLogin = false;
    guides.travel_roomInfoOrFriend = 0;
    return wasShown;
}

}  // namespace

void TravelModule::Init() {
    UIPanelManager::I().SetPopWindow(TRAVEL_REWARD_PANEL.name);  // the offer that follows an advert waits for the photo

    On(MSG_Travel_ClearOnlineData, &ClearOnlineData);
    On(MSG_Travel_SkinChanged, {this, [] { Logic().SkinChanged(); }});
    On(MSG_Travel_OpenRoomInfo, {this, [] { Logic().OpenRoomInfoPanel(); }});
    On(MSG_Travel_OpenFriends, &OpenFriends);
    On(MSG_Travel_Go, &Go);
    On(MSG_Travel_OpenAlbum, {this, [] { UIPanelManager::I().ShowPanel(PHOTO_PANEL); }});
    On(MSG_Travel_OpenMail, {this, [] { UIPanelManager::I().ShowPanel(MAIL_PANEL); }});
    On(MSG_Travel_RefreshOrLeave, {this, [] { UIPanelManager::I().Notification(House_RefreshOrExit); }});
    On(MSG_Travel_PhotoWaits, {this, [] { return Data().PhotoWaits(); }});
    On(MSG_Travel_DeleteUser, {this, [](Action<bool> deleted) { ServiceManager::I().DeleteUser(deleted); }});
    On(MSG_Travel_IsTravelling, {this, [] { return Cache().state == EPlayerState::Travel && !Cache().outFlag; }});
    On(MSG_Travel_GoCaption, &GoCaption);
    On(MSG_Travel_OthersDecide, {this, [] { return Cache().state == EPlayerState::Guest && !Cache().outFlag; }});
    On(MSG_GET_Travel_ClearAllData, &ClearAllData);
}

void TravelModule::Enter() {
    DisposeManagers();  // those that a message made earlier may know an outfit of the past
    ModuleManager::I().AddPanelExtend(ModuleType::Travel, std::make_shared<TravelPanels>());
    auto& resources = TravelResourcesManager::I();
    resources.LoadResources({&resources, [this] { OnLoaded(); }});
}

void TravelModule::OnLoaded() {
    Logic().OnStart();
    SDKManager::MessageListener().Register(MessageKey::TravelPush);
    SDKManager::MessageListener().AddMessageReceivedListener({this, &TravelModule::OnMessageReceived});
    UIPanelManager::I().ShowPanel(HOUSE_PANEL);
}

void TravelModule::Exit() {
    Logic().CloseToastChannel();
    Utils::KillAllTween(ModuleType::Travel);
    Utils::StopAllCoroutineWithType(ModuleType::Travel);
    SDKManager::MessageListener().RemoveMessageReceivedListener({this, &TravelModule::OnMessageReceived});
    SDKManager::MessageListener().UnRegister(MessageKey::TravelPush);
    ModuleManager::I().RemovePanelExtend(ModuleType::Travel);
    Dispose<NetworkManager>();
    DisposeManagers();
}

void TravelModule::OnMessageReceived(const Message& message) {
    if (message.Key != MessageKey::TravelPush) return;
    auto push = message.CovertNativeData<PushRecord>();
    if (!push || !push->Data || !push->Data->Data) return;
    if (auto toast = ToastData::Read(*push->Data->Data)) Logic().ReceiveToast(*toast);
}

}  // namespace travel
