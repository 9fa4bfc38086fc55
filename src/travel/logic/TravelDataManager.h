#pragma once
#include <set>

#include "engine/base/Action.h"
#include "framework/base/Manager.h"
#include "framework/base/Saved.h"
#include "travel/protocol/Records.h"

namespace travel {

enum class PhotoState { plain, selectable, selected, deleted };

// Owns what travelling keeps: wall, album, mail, the journey and the known players. Tells the screens of each change.
class TravelDataManager : public ManagerOf<TravelDataManager> {
    std::vector<std::string> keys;
    const std::string& Key(const char* key) { return keys.emplace_back(key); }

public:
    // Each is deleted with the player's data, since Key has noted it.
    Saved<struct HomeInfoData> HomeInfoData{Key(Common::HomeInfoSaveDataPath)};
    Saved<TravelCache> TravelCacheData{Key(Common::TravelCacheSaveDataPath)};
    Saved<Photos> AllPhotoSaveData{Key(Common::AllPhotoSaveDataPath)}, AllMailSaveData{Key(Common::AllMailSaveDataPath)},
        AllTravelSaveData{Key(Common::AllTravelSaveDataPath)};
    Saved<OrderedMap<std::string, RoleData>> AllRoleSaveData{Key(Common::AllRoleSaveDataPath)};          // by uid
    Saved<OrderedMap<std::string, UserInfo>> AllUserInfoSaveData{Key(Common::AllUserInfoSaveDataPath)};  // by role id
    Saved<OrderedMap<std::string, int>> ItineraryPair{Key(Common::ItinerarySaveDataPath)};               // 0: has ended; 1: is settled
    Saved<struct ExtractPool> ExtractPool{Key(Common::ExtractPoolSaveDataPath)};
    Saved<OrderedMap<std::string, int>> OwedPhotoPair{Key(Common::OwedPhotoSaveDataPath)};  // by address: how often it is still asked for

    void Init() override { SkinChanged(); }
    void OnUpdate() override;  // the journey's countdown
    static void DeleteSaves();

    // ---- the house ----
    bool SkinChanged();  // takes over what the detective wears now; whether that is news
    HouseData CurHouseData();
    DisplayData CurDisplayData() { return {CurHouseData(), HomeInfoData->roleData}; }
    Wall CurrentHomePhoto();
    std::optional<int> FrameOf(const std::string& hash);
    bool ChangePhotoWall(int slot, const Photo& photo);  // hangs it, moves it there, or takes it down when it hangs there

    // ---- the album ----
    bool InPhotos(const std::string& hash) { return AllPhotoSaveData->contains(hash); }
    void DelePhoto(int index, const Photo& photo);
    void PhotoOpenSelect(bool on);
    bool PhotoSelecting() const { return selectPhotoCache.has_value(); }
    int PhotoDeleSecCount() const { return selectPhotoCache ? static_cast<int>(selectPhotoCache->size()) : 0; }
    void PhotoDeleSelect(const std::string& hash);           // or no longer
    void PhotoDeleSelect(const std::vector<Photo>& photos);  // all, and the next time none
    void PhotoCacheDele();
    PhotoState GetPhotoState(const std::string& hash);

    // ---- mail ----
    void PhotoToMail(const Photo& photo);
    void MailToPhoto(const Photo& photo, int index);
    void MailToPhotoAll(const std::vector<Photo>& photos);
    void CheckMailRedMark();
    bool PhotoWaits();

    // ---- the journey ----
    TimeSpan TimeLeft();  // of the one under way
    void AddTravelListener(const std::string& hash, Action<std::string> timeLeft);
    void RemoveTravelListener(const std::string& hash) { TravelListenerPair.erase(hash); }
    void CurrentTravelEnd(Photo photo = nullptr);
    void ItineraryOver(const std::string& hash);
    void ExitTravel(bool init);  // init: while starting up, when nothing is shown

    // ---- the team ----
    bool BelongMe();  // the player leads it
    bool InTeam(const std::string& uid);
    bool InfoReady() const { return infoReady; }  // registered, and the house is published
    void SetInfoReady(bool ready);
    void ClearOnlineData();

    // ---- known players ----
    static RoleData GetErrorRoleData(const std::string& uid) { return {uid, uid}; }
    const RoleData* FindRoleData(const std::string& uid);
    RoleData GetRoleData(const std::string& uid);  // a placeholder for a stranger
    void AddRoleData(const std::string& uid, const RoleData& role, bool refresh);
    void RefreshRoleDatas(const OrderedMap<std::string, RoleData>& roles);
    const UserInfo* GetUserInfo(const std::string& roleId) { return AllUserInfoSaveData->Get(roleId); }
    std::string NameOf(const std::string& roleId);  // empty for a stranger
    void AddUserInfo(const std::string& roleId, const UserInfo& user);
    void GetUserInfoByRoleID(const std::string& roleId, Action<UserInfo> found, bool force, Action<> nobodyHasIt = {});
    void UpdateUserInviteByUID(const std::string& uid, bool accepts);
    void UpdateUserInviteByRoleID(const RoleData& role, bool accepts);
    std::string myName;  // as friends read it

private:
    void TakeDown(const std::set<std::string>& photos);
    void Receive(const std::vector<Photo>& mails, std::optional<int> cell);
    void Meet(const PhotoData& photo);

    bool infoReady = false;
    OrderedMap<std::string, Action<std::string>> TravelListenerPair;
    std::optional<std::set<std::string>> selectPhotoCache;
    bool allSelect = false;
};

inline TravelDataManager& Data() { return TravelDataManager::I(); }
inline const TravelCache& Cache() { return *Data().TravelCacheData; }
inline TravelCache& ChangeCache() { return Data().TravelCacheData.Change(); }
inline const HomeInfoData& Home() { return *Data().HomeInfoData; }
inline HomeInfoData& ChangeHome() { return Data().HomeInfoData.Change(); }
inline const RoleData& Me() { return Home().roleData; }

std::vector<Photo> FirstOf(const Photos& photos, size_t most);

}  // namespace travel
