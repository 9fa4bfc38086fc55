#include "travel/screens/RoomInfoPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/ServiceManager.h"
#include "travel/logic/TravelDataManager.h"

namespace travel {

COMPONENT(RoomInfoPanel)

void RoomInfoPanel::OnAwake() {
    On(Room_AskWith, {this, [this](std::string room) { AskAgain(ROOM_INFO_PANEL, room); }});
}

void RoomInfoPanel::OnStart() {
    NumberPanel::OnStart();
    copyBtn->onClick.Add({this, [] { CopyNumber(Home().RoomID, "travel_copy_train_num"); }});
    switchBtn->onClick.Add({this, &RoomInfoPanel::Switch});
}

void RoomInfoPanel::UpdatePanel() {
    NumberPanel::UpdatePanel();
    roomIdText->SetText(Home().RoomID);
    DrawSwitch(*switchBtn, Home().Open);

    TutorialData& guides = TutorialManager::Change();
    guides.travel_roomInfoOrFriend = guides.travel_roomInfoOrFriend > 0 ? 3 : 2;
    if (!std::exchange(guides.travel_roomInfo, true)) UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, {TutMode::travel_roomInfo});
}

void RoomInfoPanel::Confirm(const std::string& room) {
    if (room.empty() || room == Home().RoomID) return;
    PlayerFsmImpl::I().Notification(MsgDefine::JoinRoom, room);
    ReportClick("travel_join_friends");
    TutorialManager::Change().travel_roomInfoOrFriend = 3;
    Close();
}

void RoomInfoPanel::Switch() {
    bool open = !Home().Open;
    ServiceManager::I().ChangeRoomOpen(open, {this, [this, open](const std::optional<int>& verdict) {
        if (verdict != 1) return;
        ChangeHome().Open = open;
        DrawSwitch(*switchBtn, open);
    }});
}

void RoomInfoPanel::OnHide() {
    EndGuideStep(TutMode::travel_roomInfo);
    PointAtRoomOrFriends();
}

}  // namespace travel
