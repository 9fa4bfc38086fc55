/*
 * Each step asks the backend and names the next one through Logic. Registration leads to the team
 * check only if the house was published, and otherwise straight to Done, so the player starts with
 * the saved records. The team check rewrites the cached state to fit the backend's record. No role
 * runs until Done hands that state to PlayerFsmImpl.
 */
#include "travel/logic/StartSteps.h"

#include "platform/accounts/AccountManager.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/ServiceManager.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/TravelLogicManager.h"

namespace travel {

void FsmLogin::Begin() {
    AccountManager::I().RefreshToken({Visit(), [] { Logic().InitSwitchNext(); }});
}

void FsmRegister::Begin() {
    nextFlag = false;
    // Nothing is counted on this path, so Completed would never run and the step has to move on by
    // itself.
    if (Data().InfoReady()) return Logic().InitSwitch(EInitOperate::InitTeam);

    using Teams = const std::optional<std::vector<TeamInfo>>&;
    Service().Register(Counted<Teams>([this](Teams teams) {
        if (teams && !teams->empty()) TakeRoom(teams->front());
    }));
    using User = const std::optional<UserInfo>&;
    Service().GetUserInfo(Counted<User>([](User user) {
        if (!user) return;
        ChangeHome().Invite = user->state == 0;
        Data().myName = user->name;
    }));
    MeetSystemFriend();
}

void FsmRegister::MeetSystemFriend() {
    using Display = const std::optional<DisplayData>&;
    // The start waits for this friend but doesn't depend on it: a failed request leaves nextFlag
    // as it is.
    if (std::string uid = Common::SYSTEM_ROLE_UID(); !Data().FindRoleData(uid))
        Service().GetDisplayDataWithUid(uid, Counted<Display>([uid](Display display) {
            if (display) Data().AddRoleData(uid, *display->roleData, false);
        }));
    FetchAccount(Common::SYSTEM_ROLE_ROLE_ID());
}

void FsmRegister::TakeRoom(const TeamInfo& own) {
    // The backend knows nothing of a journey alone, so that ends here.
    if (!Cache().onlineFlag && IsValid(Cache().curTravel)) Data().PhotoToMail(Cache().curTravel);
    // Another uid means that the cached team belongs to a different account, so it goes before the
    // new ids are taken over.
    if (Me().uid != own.uid) {
        ChangeCache().Clear();
        ChangeHome().roleData.uid = own.uid;
        ChangeHome().roleData.roleId = own.extId;
    }
    ChangeHome().RoomID = own.tid;
    ChangeHome().Open = own.mode == 0;
    // Someone who was offline begins with the own room as the team. An online cache is kept,
    // because the next step compares it with the backend.
    if (!Cache().onlineFlag) {
        ChangeCache().Clear();
        ChangeCache().MoveInto(own);
    }
    // Counted inside the answer to Register, so Completed waits for it too and finds nextFlag
    // decided.
    Service().PushHouseData(Data().CurDisplayData(), Counted<bool>([this](bool published) {
        nextFlag = published;
        if (published) Data().SetInfoReady(true);
    }));
}

void FsmRegister::Completed() { Logic().InitSwitch(nextFlag ? EInitOperate::InitTeam : EInitOperate::Done); }

void FsmTeamCache::Begin() {
    Service().GetTeamInfo(Cache().roomID, Counted<Team>([this](Team team) {
        if (!team) return;
        if (team->uid == Me().uid || team->Carries(Me().uid)) {
            ChangeCache().MoveInto(*team);
            return Rejoin(*team);
        }
        // Must be set before CloseJourney, which ends in ExitTravel: with the flag on and another
        // player as captain, that makes the state Guest and sets outFlag.
        ChangeCache().onlineFlag = true;  // the captain stays who it was: of a closed room nobody outside is told
        if (Cache().state == EPlayerState::Travel) return CloseJourney(*team);
        ChangeCache().outFlag = true;
        ChangeCache().state = EPlayerState::Guest;
    }));
}

void FsmTeamCache::Rejoin(const TeamInfo& team) {
    TravelCache& cache = ChangeCache();
    FetchPassengers(team);
    if (Data().BelongMe()) {
        cache.state = EPlayerState::Captain;
        cache.AddRoles(team.uid);
        cache.houseData = Data().CurHouseData();
    } else {
        cache.state = EPlayerState::Guest;
        FetchMember(team.uid, true);
    }
    // The role chosen above stands unless the team is on its way; then Travel replaces it.
    if (!team.IsTravelling()) return;
    cache.state = EPlayerState::Travel;
    if (IsValid(cache.curTravel)) return;
    // Without a photo ExitTravel turns the state back into captain or guest. Its `true` leaves the
    // role's node alone, as Done enters it later.
    Service().GetPhotoData(team.configures, Counted<Photo>([](Photo photo) {
        if (photo) ChangeCache().curTravel = photo;
        else Data().ExitTravel(true);
    }));
}

void FsmTeamCache::CloseJourney(const TeamInfo& team) {
    auto close = [](Photo photo) {
        if (photo) {
            // The TravelEnd that this sends is lost, since no role has been entered yet. That is
            // why the journey is settled and left by hand here.
            Data().CurrentTravelEnd(photo);
            Data().ItineraryOver(photo->Hash());
        }
        Data().ExitTravel(true);
    };
    if (IsValid(Cache().curTravel)) close(Cache().curTravel);
    else Service().GetPhotoData(team.configures, Counted<Photo>(close));
}

void FsmTeamCache::Completed() { Logic().InitSwitch(EInitOperate::Done); }

void FsmInitDone::OnEnter() {
    TravelCache& cache = ChangeCache();
    // A journey can't go on without its photo. An online player under another captain becomes a
    // guest, for example, and the backend is told that the trip is off.
    if (cache.state == EPlayerState::Travel && !cache.curTravel) {
        cache.state = !cache.onlineFlag ? EPlayerState::Offline : Data().BelongMe() ? EPlayerState::Captain : EPlayerState::Guest;
        if (cache.onlineFlag) Service().ResetTravelState();
    }
    PlayerFsmImpl::I().Switch(cache.state);
    Logic().InvokeFsmDoneAction();
}

}  // namespace travel
