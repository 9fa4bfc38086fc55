/*
 * Turns taps and toasts into backend calls, changes of the travel cache and, from there, the next
 * role. Callbacks are bound to Visit(), so an answer that comes after the role was left does
 * nothing. Where several answers are needed they go through Counted: the handlers only write the
 * new state into the cache, and Completed makes the switch once the last answer is in. Between
 * those two moments the cache is ahead of the running node.
 */
#include "travel/logic/PlayerRoles.h"

#include "framework/panels/UIPanelManager.h"
#include "platform/services/NetworkManager.h"
#include "platform/services/SDKManager.h"
#include "travel/logic/ServiceManager.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/TravelLogicManager.h"
#include "travel/logic/UICommon.h"

namespace travel {

using namespace Common;

namespace {

using Verdict = const std::optional<int>&;
constexpr int DONE = 1, FULL = 2, REFUSED = 6, ON_THE_ROAD = 7;

void RefreshHouse() { UIPanelManager::I().Notification(House_RefreshScene); }
void ReportFailure(const char* tip) { SDKManager::OnEventQv_Array({{"event_name", "tips_show"}, {"tips_id", tip}}); }
bool ChangesTeam(const std::string& action) {
    return action == Toast_Action_Join || action == Toast_Action_Leave || action == Toast_Action_Update;
}

void Tell(int verdict, const std::string& player = "") {
    // Verdicts 0 to 7 select tips 5 to 12, so DONE shows tip6 and ON_THE_ROAD tip12. A number
    // outside that range shows tip6 too.
    ShowTip(("Travel_text_tip" + std::to_string(5 + (verdict >= 0 && verdict <= ON_THE_ROAD ? verdict : DONE))).c_str());
    // The friend's stored record stops accepting invitations at once, without another request.
    if (verdict == REFUSED && !player.empty()) Data().UpdateUserInviteByUID(player, false);
}

}  // namespace

void PlayerRole::Begin() { RefreshHouse(); }

void PlayerRole::Become(EPlayerState state) {
    // Written before the switch, so that what the new role runs on entry already reads the new
    // state.
    ChangeCache().state = state;
    PlayerFsmImpl::I().Switch(state);
}

// Alone, a journey needs no consent from the backend: the photo is made here and the role changes
// within the same call.
void FsmOffline::Handle(MsgDefine message, const std::string&) {
    if (message != MsgDefine::GoTravel) return;
    ChangeCache().houseData = Data().CurHouseData();
    ChangeCache().curTravel = Logic().GetNewPhoto(Cache().captainUid, Cache().roleList);
    Become(EPlayerState::Travel);
}

// ---- the captain ----

void FsmCaptain::Handle(MsgDefine message, const std::string& about) {
    // MoveIn has already filled the cache with the new team, so a tap handled here would act on
    // that team with a captain's rights.
    if (Cache().state == EPlayerState::Guest) return;  // is moving into another room
    if (message == MsgDefine::GoTravel) GoTravel();
    if (message == MsgDefine::EvictRole) Evict(about);
    if (message == MsgDefine::InviteRole) Invite(about);
    if (message == MsgDefine::JoinRoom) Join(about);
    if (message == MsgDefine::Toast && ChangesTeam(about)) Refresh();
}

void FsmCaptain::GoTravel() {
    // The photo is in the cache before the backend has agreed, and it stays there after a refusal,
    // while the state remains Captain.
    ChangeCache().curTravel = Logic().GetNewPhoto(Cache().captainUid, Cache().roleList);
    Service().GoTravel(*Cache().curTravel, {Visit(), [this](Verdict verdict) {
        if (!verdict) return;
        if (verdict == DONE) {
            Become(EPlayerState::Travel);
            // The list includes the captain, so three entries are reported as two friends.
            if (int friends = static_cast<int>(Cache().roleList.size()) - 1; friends > 0)
                SDKManager::OnEventQv_Array_Property({{"property_name", "user_add"}, {"travel_friends", friends}});
        }
        Tell(*verdict);
    }});
}

void FsmCaptain::Invite(const std::string& uid) {
    Service().Invite(uid, {Visit(), [this, uid](Verdict verdict) {
        if (!verdict) return;
        // With either verdict the friend belongs to the team. Its uid is remembered so that
        // Welcome doesn't announce it a second time.
        if (verdict == DONE || verdict == ON_THE_ROAD) {
            invited.insert(uid);
            // This request is counted, so Completed redraws the house when the friend's data is
            // in.
            FetchMember(uid);
        } else {
            ReportFailure("travel_invite_friends_failed");
        }
        if (verdict != DONE) Tell(*verdict, uid);
        else if (uid == SYSTEM_ROLE_UID()) ShowTip("Travel_text_comesaboard", {Data().NameOf(SYSTEM_ROLE_ROLE_ID())});
        else if (Home().Open) ShowTip("Travel_text_joinstoo", {I18n::GetText("Travel_text_bymail"), Home().RoomID});
        else ShowTip("Travel_text_bymail");
    }});
}

void FsmCaptain::Evict(const std::string& uid) {
    Service().Evict(uid, {Visit(), [uid](Verdict verdict) {
        if (!verdict) return;
        // std::erase returns how many entries went: if the friend wasn't listed, nothing is
        // redrawn, but the verdict is still told.
        if (verdict == DONE && std::erase(ChangeCache().roleList, uid)) {
            RefreshHouse();
            UIPanelManager::I().Notification(Friend_RefreshRole, uid, Data().GetRoleData(uid));
        }
        Tell(*verdict, uid);
    }});
}

void FsmCaptain::Join(const std::string& room) {
    Service().TeamJoin(Me().uid, room, {Visit(), [this, room](Verdict verdict) {
        if (!verdict) return;
        // DONE only says that the player was let in. The old team stays in the cache until the
        // record of the new one has come.
        if (verdict == DONE)
            return Service().GetTeamInfo(room, {Visit(), [this](Team team) {
                if (team) MoveIn(*team);
            }});
        if (verdict == FULL) ShowTip("Travel_text_tip7");
        if (verdict == REFUSED) {
            ShowTip("Travel_text_refuse");
            UIPanelManager::I().Notification(Room_AskWith, room);
        }
        if (verdict == ON_THE_ROAD) ShowTip("Travel_text_traveling");
        // Reached by every answer except DONE, also by numbers that have no tip of their own.
        ReportFailure("travel_join_friends_failed");
    }});
}

void FsmCaptain::MoveIn(const TeamInfo& team) {
    // Has to come first: a late answer about the old team would otherwise add its members to the
    // new list, and the count must start at zero for the requests below.
    ForgetRequests();
    ChangeCache().Clear();
    ChangeCache().MoveInto(team);
    ChangeCache().state = EPlayerState::Guest;
    FetchPassengers(team);
    // Asked for even when there are no passengers, so there is always an answer for Completed to
    // wait for. It also brings the house that a guest sees.
    FetchMember(team.uid, true);
}

void FsmCaptain::Refresh() {
    if (!NetworkManager::I().Workable()) return;  // the request would be counted, and never answered
    // Requests of an earlier round no longer hold Completed back. Their answers still count down,
    // so it may run more than once, which here only redraws the house.
    taskCount = 0;
    Service().GetTeamInfo(Cache().roomID, Counted<Team>([this](Team team) {
        if (team && team->tid == Cache().roomID) {
            // Newcomers are known by their absence from the role list, so they must be greeted
            // before the calls below add them.
            Welcome(team->passengers);
            ChangeCache().AddRoles(team->uid);
            FetchPassengers(*team);
        }
        Logic().UpdateToastDtOffset();
    }));
}

// The captain may be reading out the cabin's number just then, with the friend standing behind it.
void FsmCaptain::Welcome(const std::vector<Passenger>& passengers) {
    // Erasing uses the invitation up: a friend who was invited, left, and later returns without
    // being asked is greeted then.
    for (const Passenger& passenger : passengers)
        if (!invited.erase(passenger.uid) && !Data().InTeam(passenger.uid)) ShowTip("Travel_text_comesaboard", {passenger.name});
}

// Also runs after Refresh and Invite. Only MoveIn sets the state to Guest, and only then is the
// role changed.
void FsmCaptain::Completed() {
    if (Cache().state != EPlayerState::Guest) return RefreshHouse();
    ShowTip("Travel_text_guestwaits");
    Become(EPlayerState::Guest);
}

// ---- the guest ----

void FsmGuest::Handle(MsgDefine message, const std::string& about) {
    // The team no longer carries this player, so there is nothing to leave and nobody to set off
    // with: both wishes lead home without a request.
    if (Cache().outFlag && (message == MsgDefine::GoTravel || message == MsgDefine::LeaveTeam)) return GoHome();
    bool isNews = message == MsgDefine::Toast && (ChangesTeam(about) || about == Toast_Action_Dismiss);
    if (message == MsgDefine::GoTravel || isNews) Refresh(about);
    if (message == MsgDefine::LeaveTeam)
        Service().TeamLeave(Me().uid, Cache().roomID, {Visit(), [this](bool hasLeft) {
            if (hasLeft) GoHome();
        }});
}

void FsmGuest::Refresh(const std::string& news) {
    taskCount = 0;
    Service().GetTeamInfo(Cache().roomID, Counted<Team>([=, this](Team team) {
        if (!team) return;
        Follow(*team, news);
        // Empty news is the player's own tap, which deserves a reply when the captain hasn't set
        // off. After a toast the same finding stays silent.
        if (news.empty() && team->Carries(Me().uid) && !team->IsTravelling()) ShowTip("Travel_text_guestwaits");
    }));
    if (!Data().BelongMe()) FetchMember(Cache().captainUid, true);
}

void FsmGuest::Follow(const TeamInfo& team, const std::string& news) {
    // Only notes the departure in the cache; Completed switches the role when the other answers
    // are in. Without a photo the player stays a guest.
    auto setOff = [](Photo photo) {
        if (!photo) return;
        ChangeCache().state = EPlayerState::Travel;
        ChangeCache().curTravel = photo;
    };
    if (!team.Carries(Me().uid)) {
        ChangeCache().outFlag = true;
        ChangeCache().leftBehind = news == Toast_Action_Leave || news == Toast_Action_Dismiss;  // else the trip may just be over
        ShowTip("Travel_text_tip2");
    } else if (!team.IsTravelling()) {
        FetchPassengers(team);
    } else if (IsValid(Cache().curTravel)) {
        setOff(Cache().curTravel);
    } else {
        // Counted raises the count before the answer now being handled lowers it: 1 becomes 2,
        // then 1 again, so Completed waits for the photo as well.
        Service().GetPhotoData(team.configures, Counted<Photo>(setOff));
    }
}

void FsmGuest::Completed() {
    RefreshHouse();
    if (Cache().state == EPlayerState::Travel) Become(EPlayerState::Travel);
    Logic().UpdateToastDtOffset();
}

void FsmGuest::GoHome() {
    TravelCache& cache = ChangeCache();
    cache.Clear();
    cache.MoveInto({Me().uid, Home().RoomID, Me().roleId});
    cache.houseData = Data().CurHouseData();
    cache.AddRoles(Me().uid);
    Become(EPlayerState::Captain);
    // Comes after Become, as the captain's node has to receive it. A toast also passes while the
    // request to leave still counts as a team change.
    PlayerFsmImpl::I().Notification(MsgDefine::Toast, Toast_Action_Update);  // a friend may wait there
}

// ---- on a journey ----

void FsmTravel::Begin() {
    UIPanelManager::I().ShowPanel(TRAVEL_PANEL);
    RefreshHouse();
    // Time left is also zero when there is no journey at all, so a travelling state without a
    // photo ends here too.
    if (Data().TimeLeft() == TimeSpan()) Data().CurrentTravelEnd();
}

void FsmTravel::Handle(MsgDefine message, const std::string& about) {
    if (message == MsgDefine::GoTravel) {
        // CurrentTravelEnd puts the photo in the album before Finish is called, so finding it
        // there means that only the finish is outstanding, and this tap tries it again.
        bool isOver = Cache().curTravel && Data().InPhotos(Cache().curTravel->Hash());  // but the backend couldn't be told
        if (isOver) Finish();
        else UIPanelManager::I().ShowPanel(TRAVEL_PANEL);
    }
    if (message == MsgDefine::TravelEnd) Finish();
    if (message == MsgDefine::Toast && about == Toast_Action_Update) EndIfPutOut();
}

void FsmTravel::Finish() {
    Photo photo = Cache().curTravel;
    // The role is left whatever the answer is. Only the mark in the itinerary depends on it:
    // unless settled, the 0 from CurrentTravelEnd stays.
    auto leave = [photo](bool isSettled) {
        if (isSettled) Data().ItineraryOver(photo->Hash());
        Data().ExitTravel(false);
    };
    // BelongMe is also true for somebody travelling alone, hence the separate test of onlineFlag.
    // Guests and lone travellers settle without asking.
    if (photo && Cache().onlineFlag && Data().BelongMe()) Service().FinishTravel(*photo, {Visit(), leave});
    else leave(photo != nullptr);
}

void FsmTravel::EndIfPutOut() {
    Service().GetTeamInfo(Cache().roomID, {Visit(), [this](Team team) {
        // No answer proves nothing, and a captain isn't listed among the passengers, so it is
        // recognised by its uid.
        if (!team || team->uid == Me().uid || team->Carries(Me().uid)) return;
        if (IsValid(Cache().curTravel)) return Data().CurrentTravelEnd();
        Service().GetPhotoData(team->configures, {Visit(), [](Photo photo) {
            if (photo) Data().CurrentTravelEnd(photo);
            else Data().ExitTravel(false);
        }});
    }});
}

}  // namespace travel
