/*
 * Shows the home that the player is in, their own or a captain's: the photo wall, the members
 * present and the buttons that fit. Messages and taps lead to DrawScene, TapFrame or Rest, and
 * these settle on a mode through ChangeMode, the one place where CurMode is set. DrawScene and
 * ChangeMode do nothing unless the travel module is in front, so UpdatePanel has to enter the
 * foreground before it calls them. The cells in rolePair are borrowed from rolePool and kept from
 * one drawing to the next by role id.
 */
#include "travel/screens/HousePanel.h"

#include "doors/Main.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"
#include "platform/services/NetworkManager.h"
#include "platform/services/SDKManager.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/ServiceManager.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/TravelLogicManager.h"
#include "travel/logic/UICommon.h"

namespace travel {

COMPONENT(HousePanel)

namespace {

ModuleManager& Modules() { return ModuleManager::I(); }
bool IsInFront() { return Modules().Foreground(ModuleType::Travel); }

Photo PhotoAt(int slot) {
    // The wall is a copy, so looking up an unfilled frame can't add an entry to the saved one. A
    // visitor sees what the captain has published, or an empty wall if there is nothing yet.
    Wall wall = Data().BelongMe() ? Data().CurrentHomePhoto() : Cache().houseData.value_or(HouseData()).PhotoWall;
    return wall[slot];
}

std::vector<RoleData> AtHome() {
    // Offline the player is alone at home. During a journey, or once a guest has dropped out of
    // the team, nobody is there and the list stays empty.
    if (Cache().state == EPlayerState::Offline) return {Me()};
    std::vector<RoleData> members;
    if (Cache().state != EPlayerState::Travel && !Cache().outFlag)
        for (const std::string& uid : Cache().roleList) members.push_back(Data().GetRoleData(uid));
    return members;
}

// Friends may wear the same.
std::string NameOf(const RoleData& role) {
    std::string name = Data().NameOf(role.roleId);
    return role.uid == Me().uid ? I18n::GetFormattedText("Travel_text_you", {name}) : name;
}

}  // namespace

void HousePanel::OnAwake() {
    rolePool.Copies(rolePrefab.Get());
    On(House_PhotoWallEnd, {this, &HousePanel::Rest});
    On(House_RefreshFrame, {this, &HousePanel::DrawFrames});
    On(House_PhotoWallSelect, {this, [this](int frame) { TapFrame(frame, true); }});
    On(House_RefreshScene, {this, &HousePanel::DrawScene});
    On(House_FakeHide, {this, &HousePanel::FakeHide});
    On(House_RefreshOrExit, {this, &HousePanel::RefreshOrExit});
}

void HousePanel::OnStart() { stayBtn->onClick.Add({this, &HousePanel::VisitAgain}); }

void HousePanel::InitLayout() {
    constexpr float BOT_WIDTH_MAX = 1536;
    UIPanelBase::InitLayout();
    botConRect->SetHeight(UIPanelManager::I().MAIN_BOTTOM_HEIGHT());
    // Scales up on wide canvases only: a width of 1920 gives 1920 / 1536 = 1.25, while 1200 stays
    // at 1.
    for (auto& piece : sceneBotRect) piece->SetScale(std::max(1.f, UIPanelManager::I().RealCanvasSize().x / BOT_WIDTH_MAX));
}

void HousePanel::UpdatePanel() {
    node->SetActive(true);
    Modules().EnterForeground(ModuleType::Travel);
    EventManager::TimmerInit(ETimmerType::Travel);
    SDKManager::OnEvent_Qv_CommonData("travel");
    // Drops a photo choice left from the last showing; otherwise DrawScene would carry on with it
    // instead of resting.
    ChangeMode(HouseMode::None);
    DrawScene();
    // Set after the first drawing, which therefore goes without SkinUpload. Later drawings include
    // it.
    ready = true;
    Data().CheckMailRedMark();
    Logic().OpenToastChannel();
    if (!TutorialManager::Data().travel_goTravel) PointAt(TutMode::travel_goTravel, HubButton::go);
}

void HousePanel::OnUpdate() { Data().OnUpdate(); }

void HousePanel::OnHide() {
    // The map is emptied along with the pool, so no pointer to a returned cell is left for the
    // next DrawMembers.
    for (auto& [roleId, cell] : std::exchange(rolePair, {})) cell->OnHide();
    rolePool.ReturnAll();
}

// Keeps the member cells and the mode, unlike OnHide. UpdatePanel shows the node again and reopens
// the channel.
void HousePanel::FakeHide() {
    node->SetActive(false);
    Logic().CloseToastChannel();
}

void HousePanel::DrawScene() {
    if (!IsInFront()) return;
    if (ready) Logic().SkinUpload();
    bool isBoys = (Data().BelongMe() ? Me() : Data().GetRoleData(Cache().captainUid)).gender == 0;
    // Frames() picks its set by isBoy, so the old set must be hidden before the flag changes.
    // DrawFrames then fills the new one.
    if (isBoys != isBoy)
        for (auto& frame : Frames()) frame->OnHide();
    isBoy = isBoys;
    DrawFrames();
    Modules().Notification(MSG_Main_Travel_RoomInfoShow, Data().InfoReady() && Data().BelongMe(), Home().RoomID);
    room_Boy->SetActive(isBoy);
    room_Girl->SetActive(!isBoy);
    visitOver->SetActive(Cache().outFlag);
    outText->SetKey(Cache().leftBehind ? "Travel_text_leftbehind" : "Travel_text_visitover");
    if (CurMode == HouseMode::PhotoWall && Data().BelongMe()) ChangeMode(CurMode);  // whoever comes aboard doesn't disturb the choice
    else Rest();
    // ChangeMode redraws the members only when a photo choice begins or ends, so a change in the
    // team needs this call.
    DrawMembers();
}

void HousePanel::DrawFrames() {
    for (int slot = 0; auto& frame : Frames()) {
        // The slot is captured by value, as the loop counts on while the callback waits for a tap.
        frame->InitDisplay(PhotoAt(slot), {this, [this, slot] { TapFrame(slot, false); }}, !Data().BelongMe());
        ++slot;
    }
    // Marks the frame being chosen again, since the set of frames may have changed.
    Highlight(lastFocusFrame);
}

void HousePanel::DrawMembers() {
    auto placeOf = [this](const Ref<Node>& mark) { return roleCon->FromWorld(mark->Position()); };
    // The old cells are set aside: those still needed move back into rolePair, and what remains in
    // before belongs to members who have gone.
    auto before = std::exchange(rolePair, {});
    bool hasDressed = false;
    bool canEvict = Data().BelongMe() && CurMode != HouseMode::PhotoWall;  // above its sheet, only the signs would be seen
    const std::vector<RoleData> members = AtHome();
    for (const RoleData& role : members) {
        // The size of rolePair is also the index of the next free anchor: the second member stands
        // at roleAnchors[1]. Members beyond the last anchor aren't drawn, nor is a role id that
        // comes twice.
        if (rolePair.size() == roleAnchors.size() || rolePair.contains(role.roleId)) continue;
        RolePrefab::Place place{placeOf(roleAnchors[rolePair.size()]), placeOf(roleLimitAnchors.at(0)).x,
                                placeOf(roleLimitAnchors.at(1)).x};
        RolePrefab& cell = before.contains(role.roleId) ? *before[role.roleId] : rolePool.Take(roleCon.Get());
        before.erase(role.roleId);
        rolePair[role.roleId] = &cell;
        cell.node->SetAsFirst();
        // With |= every cell is initialised; || would skip the call after the first true.
        hasDressed |= cell.InitDisplay(++roleFlag, role, place, canEvict && role.uid != Me().uid);
        cell.ShowName(members.size() > 1 ? NameOf(role) : "", names.Get());
    }
    for (auto& [roleId, gone] : before) {
        gone->OnHide();
        rolePool.Return(*gone);
    }
    // Sent once after all cells are done, and only if one of them reported a change.
    if (hasDressed) Modules().Notification(MSG_Skin_ClearSpineCache);
}

void HousePanel::Rest() {
    bool travels = Cache().state == EPlayerState::Travel;
    if (Data().BelongMe()) ChangeMode(travels ? HouseMode::CaptainTravel : HouseMode::CaptainIdle);
    else ChangeMode(travels ? HouseMode::GuestTravel : HouseMode::GuestIdle);
}

void HousePanel::ChangeMode(HouseMode mode) {
    using enum HouseMode;
    if (!IsInFront()) return;
    EPlayerState state = Cache().state;
    // A captain who waits and a guest on a journey may refresh, and a waiting guest may leave.
    // Offline, or as a travelling captain, there is no side button.
    bool refreshes = state == EPlayerState::Captain || (state == EPlayerState::Travel && !Data().BelongMe());
    refreshOrExitFlag = refreshes ? SideButton::refresh : state == EPlayerState::Guest ? SideButton::leave : SideButton::hidden;
    Modules().Notification(MSG_Main_Travel_RefreshBtnShow, static_cast<int>(refreshOrExitFlag));

    // CurMode has its new value before DrawMembers runs below, which reads it to decide on the
    // evict signs.
    bool wasChoosing = std::exchange(CurMode, mode) == PhotoWall;
    if (wasChoosing && mode != PhotoWall) {
        Highlight(-1);
        UIPanelManager::I().HidePanel(PHOTO_SELECT_PANEL);
    }
    // Switching between two modes that aren't PhotoWall leaves the evict signs as they are, so the
    // members needn't be drawn again.
    if (wasChoosing != (mode == PhotoWall)) DrawMembers();
    if (mode != None)
        Modules().Notification(MSG_Main_Travel_BtnShow, mode == CaptainIdle || mode == CaptainTravel, mode == CaptainIdle,
                               mode != PhotoWall);
}

void HousePanel::OnBeginDrag(const TouchEvent&) {
    if (CurMode == HouseMode::PhotoWall) Rest();
}

// With force, a filled frame goes straight to the choice of a photo instead of its details. So
// does a tap while a choice is under way, which moves it to the tapped frame. Visitors can only
// look at filled frames.
void HousePanel::TapFrame(int slot, bool force) {
    auto& panels = UIPanelManager::I();
    Photo photo = PhotoAt(slot);
    if (CurMode == HouseMode::None) return;
    if (CurMode == HouseMode::GuestIdle || CurMode == HouseMode::GuestTravel) {
        if (photo) panels.ShowPanel(PHOTO_DETAIL_PANEL, PhotoMode::guest, photo, {});
    } else if (photo && !force && CurMode != HouseMode::PhotoWall) {
        panels.ShowPanel(PHOTO_DETAIL_PANEL, PhotoMode::frame, photo, slot);
    } else {
        panels.ShowPanel(PHOTO_SELECT_PANEL, slot);
        Highlight(slot);
        ChangeMode(HouseMode::PhotoWall);
    }
}

// No frame has the index -1, so that value clears every mark. The slot is remembered for
// DrawFrames.
void HousePanel::Highlight(int slot) {
    lastFocusFrame = slot;
    for (int at = 0; auto& frame : Frames()) frame->Focus(at++ == slot);
}

void HousePanel::RefreshOrExit() {
    if (refreshOrExitFlag == SideButton::leave) PlayerFsmImpl::I().Notification(MsgDefine::LeaveTeam);
    if (refreshOrExitFlag != SideButton::refresh || !NetworkManager::I().Workable()) return;
    // Poses as a push message about the player's own room, so a refresh takes the same path as
    // news from the backend.
    Logic().ReceiveToast({.Action = Common::Toast_Action_Update,
                          .RoomID = Cache().roomID,
                          .CreatedAt = ToastData::Milliseconds(NetworkManager::I().LastDtOffset)});  // with which it is compared
    if (Cache().state == EPlayerState::Travel) ShowTip("Travel_text_ontrain");
    else if (AtHome().size() > 1) ShowTip("Travel_text_aboard");
    else if (!Home().Open) ShowTip("Travel_text_closed");
    else ShowTip("Travel_text_alone", {Home().RoomID});
}

// The team has ended with its trip, so this is a visit of its own.
void HousePanel::VisitAgain() {
    ServiceManager::I().GetTeamInfo(Cache().roomID, {this, [](const std::optional<TeamInfo>& team) {
        // The answer comes later, and the player may have gone home by then. Without a team there
        // is nothing to join.
        if (!team || !Cache().outFlag) return;
        if (team->IsTravelling()) return ShowTip("Travel_text_traveling");
        // The old team has to be left before the room is joined anew. The number is taken from the
        // answer, so it doesn't depend on what leaving does to the cache.
        PlayerFsmImpl::I().Notification(MsgDefine::LeaveTeam);
        PlayerFsmImpl::I().Notification(MsgDefine::JoinRoom, team->tid);
    }});
}

}  // namespace travel
