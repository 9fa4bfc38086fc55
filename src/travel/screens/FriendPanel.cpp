/*
 * Lists the known players, each with a button for the one thing that can be done with them, and
 * switches the player's own invitations on or off. UpdatePanel copies the players into listed; a
 * cell's index is its position there, and GetEntityParams turns it into the data that
 * FriendPrefab::Refresh draws. Answers from the backend arrive later through callbacks, so they
 * check or re-read what is shown before changing it.
 */
#include "travel/screens/FriendPanel.h"

#include "engine/touch/Input.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/ServiceManager.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/UICommon.h"
#include "travel/screens/NumberPanel.h"

namespace travel {

COMPONENT(FriendPrefab)
COMPONENT(FriendPanel)

void FriendPrefab::Refresh(const Args& args) {
    roleData = args.Get<RoleData>(0);
    userInfo = args.Get<UserInfo>(1);
    nameText->SetText(userInfo.name);
    bool wasInTeam = std::exchange(inTeam, Data().InTeam(roleData.uid));
    if (wasInTeam != inTeam) TheInput().WindowsChange();  // the button has another meaning
    bgImg->SetColor(Utils::GetColor(inTeam ? "FFBE00" : "FFE1BA"));
    DrawButton();
    // A refreshed cell may still hold the head of its last role, so that one goes back before
    // another is taken.
    Display().Push(headObj);
    headObj = Display().RoleStatueHeadPop(RoleStatue::Of(roleData, 0), halo.Get());
    headObj.node->SetLocalPosition({});
}

void FriendPrefab::DrawButton() {
    constexpr const char* COLOURS[] = {"FFFFFF", "FFBE00", "909090"};
    // One index serves both COLOURS and logoSps, so their order must match. Someone outside the
    // team with state 0 gets 1, the invitation.
    size_t look = inTeam ? 0 : userInfo.state == 0 ? 1 : 2;
    btn->node->Get<Image>()->SetColor(Utils::GetColor(COLOURS[look]));
    btnLogoImg->SetPicture(logoSps.at(look));
}

void FriendPrefab::Tap() {
    auto update = [this](UserInfo user) {
        // Cells are reused while scrolling, so the answer is dropped if it is about somebody else.
        // If the state has become 0, the button turns into an invitation, which takes another tap
        // to send.
        if (user.uid != userInfo.uid) return;  // the cell shows another by now
        userInfo = user;
        DrawButton();
        if (user.state != 0) ShowTip("Travel_text_tip11");
    };
    if (inTeam) UIPanelManager::I().ShowPanel(EVICT_PANEL, roleData.uid);
    else if (userInfo.state == 0) PlayerFsmImpl::I().Notification(MsgDefine::InviteRole, roleData.uid);
    else Data().GetUserInfoByRoleID(userInfo.extId, {this, update}, true, {this, [] { ShowTip("Travel_text_tip8"); }});
    // Emptied before it runs, so it answers a single tap.
    std::exchange(tutAction, {})();
}

void FriendPanel::OnAwake() {
    On(Friend_RefreshRole, {this, &FriendPanel::RefreshRole});
    On(Friend_ChangeInvite, {this, &FriendPanel::ChangeInvite});
}

void FriendPanel::OnStart() {
    copyBtn->onClick.Add({this, [] { CopyNumber(Me().roleId, "travel_copy_ID"); }});
    otherBtn->onClick.Add({this, [this] { Close(), UIPanelManager::I().ShowPanel(INVITE_PANEL); }});
    cabinBtn->onClick.Add({this, [this] { UIPanelManager::I().ShowPanel(ROOM_INFO_PANEL), Close(); }});
    switchBtn->onClick.Add({this, [this] {
        // Switching off goes through a panel of its own first, switching on is requested at once.
        if (Home().Invite) UIPanelManager::I().ShowPanel(CLOSE_INVITE_PANEL);
        else ChangeInvite(true);
    }});
}

void FriendPanel::UpdatePanel() {
    roleIdText->SetText(Me().roleId);
    DrawSwitch(*switchBtn, Home().Invite);
    listed.clear();
    for (auto& [roleId, user] : *Data().AllUserInfoSaveData) listed.push_back(user);
    emptyText->SetActive(listed.empty());
    // What it says of letters isn't true of the first friend, who comes along at once.
    together->SetActive(std::ranges::any_of(listed, [](const UserInfo& user) { return user.uid != Common::SYSTEM_ROLE_UID(); }));
    StartList(*scrollRect, this, {static_cast<int>(listed.size()), ItemLayout::Vertical, {832, 152}, {0, 16}, {0, 0, 20, 50}});
    // Comes after StartList because the guide points at the button in cell 0.
    Guide();
}

void FriendPanel::Guide() {
    EndGuideStep(TutMode::travel_roomInfoOrFriend);
    TutorialData& guides = TutorialManager::Change();
    guides.travel_roomInfoOrFriend = guides.travel_roomInfoOrFriend > 0 ? 3 : 1;
    // The exchange runs first, so the flag is set even if the list is empty or its first player is
    // already in the team. Cell 0 is checked before listed.front(), which needs a list that isn't
    // empty.
    if (!std::exchange(guides.travel_friend, true) && scrollRect->EntityPair().contains(0) && !Data().InTeam(listed.front().uid)) {
        auto& first = static_cast<FriendPrefab&>(*scrollRect->EntityPair().at(0));
        UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, {TutMode::travel_friend, first.btn->node});
        first.tutAction = {this, [] { EndGuideStep(TutMode::travel_friend); }};
    }
}

Args FriendPanel::GetEntityParams(int index) {
    // The stored record may be newer than the copy made when the panel was filled; the copy serves
    // if there is none.
    const UserInfo &user = listed.at(index), *newest = Data().GetUserInfo(user.extId);
    return {Data().GetRoleData(user.uid), newest ? *newest : user};
}

void FriendPanel::RefreshRole(std::string uid, RoleData) {
    for (auto& [index, cell] : scrollRect->EntityPair())
        if (listed.at(index).uid == uid) cell->Refresh(GetEntityParams(index));
}

void FriendPanel::ChangeInvite(bool accepts) {
    // The saved setting and the switch change only once the backend has agreed. After a failure
    // both keep their old value.
    ServiceManager::I().ChangeUserInvite(accepts, {this, [this, accepts](bool changed) {
        if (!changed) return;
        ChangeHome().Invite = accepts;
        DrawSwitch(*switchBtn, accepts);
    }});
}

void FriendPanel::OnHide() {
    scrollRect->OnHide();
    // The step may still be open if the player leaves without tapping the first button.
    EndGuideStep(TutMode::travel_friend);
    PointAtRoomOrFriends();
}

}  // namespace travel
