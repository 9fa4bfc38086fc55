/*
 * Keeps the saved house, album, mail, journey and known players, and tells the panels what has
 * changed. A journey's photo waits in curTravel while OnUpdate counts its time down;
 * CurrentTravelEnd then puts it in the album and sends TravelEnd, upon which the role settles the
 * trip and calls ExitTravel. PhotoToMail is the other way out, and there the photo waits until it
 * is received. ItineraryPair holds 0 for a trip that has ended and 1 for one that is settled.
 */
#include "travel/logic/TravelDataManager.h"

#include <algorithm>

#include "doors/Main.h"
#include "doors/StorePanels.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/store/KeepAtOnce.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/ServiceManager.h"
#include "travel/logic/TravelLogicManager.h"
#include "travel/logic/UICommon.h"

namespace travel {

static void Keep(Saved<Photos>& photos, const Photo& photo) {
    photos.Change()[photo->Hash()] = photo;
    KeepAtOnce();
}

std::vector<Photo> FirstOf(const Photos& photos, size_t most) {
    std::vector<Photo> first;
    for (auto& [hash, photo] : photos)
        if (first.size() < most) first.push_back(photo);
    return first;
}

void TravelDataManager::DeleteSaves() {
    // A temporary manager supplies the keys; the one in use keeps what it has in memory.
    for (const std::string& key : TravelDataManager().keys) FileUtils::DeleteData(key);
}

// ---- the house ----

bool TravelDataManager::SkinChanged() {
    SkinConfig worn = ModuleManager::I().Invoke(MSG_Skin_Config);
    // The new look is adopted as well as reported, so a second call with the same clothes returns
    // false.
    if (Me().gender == worn.gender && Me().skinInfo == worn.outfit) return false;
    RoleData& me = HomeInfoData.Change().roleData;
    me.gender = worn.gender;
    me.skinInfo = worn.outfit;
    return true;
}

HouseData TravelDataManager::CurHouseData() { return {Me().uid, Me().roleId, 0, CurrentHomePhoto()}; }

Wall TravelDataManager::CurrentHomePhoto() {
    Wall wall;
    // A slot whose photo is no longer in the album is left out.
    for (auto& [slot, hash] : HomeInfoData->photoWall)
        if (const Photo* photo = AllPhotoSaveData->Get(hash)) wall[slot] = *photo;
    return wall;
}

std::optional<int> TravelDataManager::FrameOf(const std::string& hash) {
    for (auto& [slot, hung] : HomeInfoData->photoWall)
        if (hung == hash) return slot;
    return {};
}

bool TravelDataManager::ChangePhotoWall(int slot, const Photo& photo) {
    if (!IsValid(photo)) return false;
    // A photo hangs in one slot at most. If it hangs in slot 2, choosing 2 takes it down and
    // choosing 5 moves it there. If it hangs nowhere, the empty value differs from every slot, so
    // it is simply hung.
    std::optional<int> before = FrameOf(photo->Hash());
    auto& wall = HomeInfoData.Change().photoWall;
    if (before) wall.erase(*before);
    if (before != slot) wall[slot] = photo->Hash();
    return true;
}

void TravelDataManager::TakeDown(const std::set<std::string>& photos) {
    // What stays is built apart and compared, so that nothing is saved, redrawn or uploaded when
    // none of the photos was on the wall.
    OrderedMap<int, std::string> left;
    for (auto& [slot, hash] : HomeInfoData->photoWall)
        if (!photos.contains(hash)) left[slot] = hash;
    if (left == HomeInfoData->photoWall) return;
    HomeInfoData.Change().photoWall = left;
    Panels().Notification(House_RefreshFrame);
    Logic().PhotoWallUpload();  // visitors don't see what was deleted
}

// ---- the album ----

void TravelDataManager::DelePhoto(int index, const Photo& photo) {
    if (!AllPhotoSaveData.Change().erase(photo->Hash())) return;
    Panels().Notification(Photo_CtrlPhoto, index);
    TakeDown({photo->Hash()});
}

void TravelDataManager::PhotoOpenSelect(bool on) {
    // An empty set means that selecting is on with nothing chosen, and no set means that it is
    // off. GetPhotoState relies on the difference.
    if (on) selectPhotoCache.emplace();
    else selectPhotoCache.reset();
    allSelect = false;
}

void TravelDataManager::PhotoDeleSelect(const std::string& hash) {
    if (!selectPhotoCache) return;
    // Erasing tells whether the photo was selected, which makes this a toggle. One that has left
    // the album can't be selected.
    if (!selectPhotoCache->erase(hash) && InPhotos(hash)) selectPhotoCache->insert(hash);
    Panels().Notification(Photo_CtrlPhoto, {});
}

void TravelDataManager::PhotoDeleSelect(const std::vector<Photo>& photos) {
    // Every call flips between choosing and dropping all the given photos; others that are
    // selected stay so.
    allSelect = !allSelect;
    if (!selectPhotoCache) return;
    for (const Photo& photo : photos) {
        if (!allSelect) selectPhotoCache->erase(photo->Hash());
        else if (InPhotos(photo->Hash())) selectPhotoCache->insert(photo->Hash());
    }
}

void TravelDataManager::PhotoCacheDele() {
    if (PhotoDeleSecCount() == 0) return;
    // Leaves an empty set behind, not none, so selecting stays on after the deletion.
    std::set<std::string> selected = std::exchange(*selectPhotoCache, {});
    allSelect = false;
    Photos kept;  // erasing thousands one by one would take seconds
    for (auto& [hash, photo] : *AllPhotoSaveData)
        if (!selected.contains(hash)) kept[hash] = photo;
    AllPhotoSaveData.Change() = std::move(kept);
    TakeDown(selected);
}

PhotoState TravelDataManager::GetPhotoState(const std::string& hash) {
    if (!InPhotos(hash)) return PhotoState::deleted;
    if (!selectPhotoCache) return PhotoState::plain;
    return selectPhotoCache->contains(hash) ? PhotoState::selected : PhotoState::selectable;
}

// ---- mail ----

void TravelDataManager::PhotoToMail(const Photo& photo) {
    std::string hash = photo->Hash();
    // The trip is closed before the look for duplicates, so a photo that is already in the album
    // or the mail is settled too, just not announced again.
    RemoveTravelListener(hash);
    ItineraryOver(hash);
    if (InPhotos(hash) || AllMailSaveData->contains(hash)) return;
    ShowTip(BelongMe() ? "Travel_text_newemail" : "Travel_text_newemailathome");
    Keep(AllMailSaveData, photo);
    CheckMailRedMark();
    Meet(*photo);
}

// Whoever is on it is found among the friends, and looks there as on the photo until more is known.
void TravelDataManager::Meet(const PhotoData& photo) {
    for (auto& [roleId, statue] : photo.roles) {
        if (roleId == Me().roleId || GetUserInfo(roleId)) continue;
        // The look is copied, because `photo` may be gone when the answer comes. The uid stays
        // empty until the account reveals it, and data that has arrived meanwhile isn't
        // overwritten.
        auto keep = [this, look = RoleData{"", roleId, statue.gender, statue.skinInfo}](const std::optional<UserInfo>& user) {
            if (!user) return;
            AddUserInfo(user->extId, *user);
            if (!FindRoleData(user->uid)) AddRoleData(user->uid, {user->uid, look.roleId, look.gender, look.skinInfo}, false);
        };
        ServiceManager::I().GetUserInfoByRoleId(roleId, {this, keep});
    }
}

void TravelDataManager::MailToPhoto(const Photo& photo, int index) {
    // A mail that was already taken is no longer found here, so a second tap does nothing.
    if (AllMailSaveData->contains(photo->Hash())) Receive({photo}, index);
}

void TravelDataManager::MailToPhotoAll(const std::vector<Photo>& photos) {
    if (!AllMailSaveData->empty() && !photos.empty()) Receive(photos, {});
}

void TravelDataManager::Receive(const std::vector<Photo>& mails, std::optional<int> cell) {
    for (const Photo& photo : mails) {
        // Into the album first and out of the mail second, so that the photo is at no moment in
        // neither.
        AllPhotoSaveData.Change()[photo->Hash()] = photo;
        AllMailSaveData.Change().erase(photo->Hash());
    }
    Panels().Notification(Mail_RemoveMail, cell);
    CheckMailRedMark();
}

void TravelDataManager::CheckMailRedMark() { ModuleManager::I().Notification(MSG_Main_Travel_MailRedMark, !AllMailSaveData->empty()); }

bool TravelDataManager::PhotoWaits() {
    // The photo is tested too, because TimeLeft is also zero when there is no journey.
    bool isAway = TravelCacheData->state == EPlayerState::Travel && TravelCacheData->curTravel;
    return !AllMailSaveData->empty() || (isAway && TimeLeft() == TimeSpan());
}

// ---- the journey ----

TimeSpan TravelDataManager::TimeLeft() {
    const Photo& journey = TravelCacheData->curTravel;
    if (!journey) return {};
    DateTime now = Session::Get<Clock>().UtcNow();
    // The captain's clock may be ahead of this one, or this one was set back: then it begins now.
    if (journey->GetTimeMark() >= now) TravelCacheData.Change().curTravel->timeMark = Utils::GetDateTimeStr(now);
    // Never below zero. A two-hour journey begun at 10:00 has 30 minutes left at 11:30, and at
    // 13:00 it has zero, not minus one hour.
    return std::max(journey->GetTimeMark() + Utils::ToTimeSpan(journey->timeCold) - now, TimeSpan());
}

static std::string TimeText(TimeSpan left) { return Utils::ToStringFormat(left, ::Common::DT_FORMAT_HOUR); }

void TravelDataManager::AddTravelListener(const std::string& hash, Action<std::string> timeLeft) {
    if (hash.empty()) return;
    // The current journey's listener is told at once instead of at the next update. Each hash has
    // one listener, and a later one replaces it.
    if (const Photo& journey = TravelCacheData->curTravel; journey && journey->Hash() == hash) timeLeft(TimeText(TimeLeft()));
    TravelListenerPair[hash] = std::move(timeLeft);
}

void TravelDataManager::OnUpdate() {
    const Photo& journey = TravelCacheData->curTravel;
    // A photo in the album means that this journey has already paid.
    if (!Logic().Initialized || !Logic().Running || !journey || InPhotos(journey->Hash())) return;
    // A journey that the backend refused stays in the record after it has paid: its photo must not come back when it is deleted.
    if (TravelCacheData->state != EPlayerState::Travel && ItineraryPair->contains(journey->Hash())) return;
    // That the time is up isn't noted anywhere. While a reward panel is open nothing happens, and
    // a later update finds zero again and ends the journey then.
    if (TimeSpan left = TimeLeft(); left > TimeSpan()) {
        if (auto* listener = TravelListenerPair.Get(journey->Hash())) (*listener)(TimeText(left));
    } else if (!Panels().CheckPanelShow(REWARD_PANEL) && !Panels().CheckPanelShow(NEW_REWARD_PANEL)) {  // its photo would cover them
        CurrentTravelEnd();
    }
}

void TravelDataManager::CurrentTravelEnd(Photo photo) {
    // A guest who was put out may have no photo in the cache, so the caller can pass the team's.
    if (!photo) photo = TravelCacheData->curTravel;
    if (photo) {
        std::string hash = photo->Hash();
        RemoveTravelListener(hash);
        // Marks the trip as ended but not settled. A 1 that is already there must not fall back to
        // 0.
        if (!ItineraryPair->contains(hash)) ItineraryPair.Change()[hash] = 0;
        // Calling this twice for one journey gives the reward once. A copy waiting in the mail is
        // removed, or the photo could be received again.
        if (!InPhotos(hash)) {
            if (AllMailSaveData.Change().erase(hash)) CheckMailRedMark();
            Keep(AllPhotoSaveData, photo);
            Panels().ShowPanel(TRAVEL_REWARD_PANEL, photo);
        }
    }
    // Sent even without a photo, so that the role doesn't stay on a journey that has nothing to
    // show.
    PlayerFsmImpl::I().Notification(MsgDefine::TravelEnd);
}

void TravelDataManager::ItineraryOver(const std::string& hash) { ItineraryPair.Change()[hash] = 1; }

void TravelDataManager::ExitTravel(bool init) {
    TravelCache& cache = TravelCacheData.Change();
    if (!init) Panels().HidePanel(TRAVEL_PANEL);
    cache.state = !cache.onlineFlag ? EPlayerState::Offline : BelongMe() ? EPlayerState::Captain : EPlayerState::Guest;
    if (cache.state == EPlayerState::Guest) cache.outFlag = true;
    cache.leftBehind = false;
    cache.curTravel = nullptr;
    // During the start only the record is put right: the start steps fill the role list, and Done
    // enters the role.
    if (init) return;
    // The company breaks up with the journey, and the captain alone stays listed. This precedes
    // the switch, since the new role draws the house on entry.
    std::erase_if(cache.roleList, [&](const std::string& uid) { return uid != cache.captainUid; });
    PlayerFsmImpl::I().Switch(cache.state);
}

// ---- the team ----

bool TravelDataManager::BelongMe() { return !TravelCacheData->onlineFlag || TravelCacheData->captainUid == Me().uid; }

bool TravelDataManager::InTeam(const std::string& uid) { return std::ranges::count(TravelCacheData->roleList, uid) > 0; }

void TravelDataManager::SetInfoReady(bool ready) {
    infoReady = ready;
    if (ready) return;
    // The backend doesn't know of a journey alone, so losing the account's data must not end it:
    // its panel and cache stay.
    bool travelsAlone = !TravelCacheData->onlineFlag && IsValid(TravelCacheData->curTravel);
    if (!travelsAlone) {
        Panels().HidePanel(TRAVEL_PANEL);
        TravelCacheData.Change().Clear();
        TravelCacheData.Change().AddRoles(Me().uid);
    }
    // Before the start is over no role is running, so Done has to make the switch. Later the role
    // falls back to Offline here, except for a lone traveller, who goes on undisturbed.
    if (!Logic().Initialized) Logic().InitSwitch(EInitOperate::Done);
    else if (!travelsAlone) PlayerFsmImpl::I().Switch(EPlayerState::Offline);
}

void TravelDataManager::ClearOnlineData() {
    Utils::StopAllCoroutineWithType(ModuleType::Travel);
    SetInfoReady(false);
}

// ---- known players ----

const RoleData* TravelDataManager::FindRoleData(const std::string& uid) { return uid == Me().uid ? &Me() : AllRoleSaveData->Get(uid); }

RoleData TravelDataManager::GetRoleData(const std::string& uid) {
    const RoleData* known = FindRoleData(uid);
    return known ? *known : GetErrorRoleData(uid);
}

void TravelDataManager::AddRoleData(const std::string& uid, const RoleData& role, bool refresh) {
    AllRoleSaveData.Change()[uid] = role;
    if (refresh) Panels().Notification(Friend_RefreshRole, uid, role);
}

void TravelDataManager::RefreshRoleDatas(const OrderedMap<std::string, RoleData>& roles) {
    for (auto& [uid, role] : roles) AddRoleData(uid, role, true);
}

void TravelDataManager::AddUserInfo(const std::string& roleId, const UserInfo& user) { AllUserInfoSaveData.Change()[roleId] = user; }

std::string TravelDataManager::NameOf(const std::string& roleId) {
    // The player's own name is held in myName, not among the known users. An unknown id gives an
    // empty name.
    if (roleId == Me().roleId) return myName;
    const UserInfo* user = GetUserInfo(roleId);
    return user ? user->name : "";
}

void TravelDataManager::GetUserInfoByRoleID(const std::string& roleId, Action<UserInfo> found, bool force, Action<> nobodyHasIt) {
    // A known user is handed over within this call, unless `force` asks for fresh data. If the
    // backend doesn't answer, `found` isn't called.
    if (const UserInfo* known = GetUserInfo(roleId); known && !force) return found(*known);
    auto keep = [this, found](const std::optional<UserInfo>& user) {
        if (!user) return;
        AddUserInfo(user->extId, *user);
        found(*user);
    };
    ServiceManager::I().GetUserInfoByRoleId(roleId, {this, keep}, nobodyHasIt);
}

void TravelDataManager::UpdateUserInviteByUID(const std::string& uid, bool accepts) {
    if (const RoleData* role = FindRoleData(uid)) UpdateUserInviteByRoleID(*role, accepts);
}

void TravelDataManager::UpdateUserInviteByRoleID(const RoleData& role, bool accepts) {
    // Looked up first, because the brackets below would create an empty user for an unknown id.
    if (!AllUserInfoSaveData->contains(role.roleId)) return;
    UserInfo& user = AllUserInfoSaveData.Change()[role.roleId];
    user.state = accepts ? 0 : 1;
    Panels().Notification(Friend_RefreshRole, user.uid, role);
}

}  // namespace travel
