#pragma once
#include "engine/base/Action.h"
#include "engine/net/Http.h"
#include "framework/base/Manager.h"
#include "travel/protocol/Records.h"

namespace travel {

// Every call to the backend and its file store. An answer that didn't come, or can't be read, is nothing, or false.
class ServiceManager : public ManagerOf<ServiceManager> {
public:
    template <class T>
    using Answered = Action<const std::optional<T>&>;

    void Init() override {}
    // A change of the team is on its way: what the player asks for meanwhile would be sent twice, or cross it.
    bool IsChangingTeam() const { return !teamChange_.expired(); }

    // ---- accounts ----
    void GetUserInfo(Answered<UserInfo> answered);
    void GetUserInfoByRoleId(const std::string& roleId, Answered<UserInfo> answered, Action<> nobodyHasIt = {});
    void GetUserInfosByRoleId(const std::vector<std::string>& roleIds, Answered<OrderedMap<std::string, UserInfo>> answered);
    void ChangeUserInvite(bool accepts, Action<bool> answered);
    void DeleteUser(Action<bool> deleted);

    // ---- rooms; a number is 1, or the reason why not ----
    void Register(Answered<std::vector<TeamInfo>> answered);  // the first is the player's own
    void ChangeRoomOpen(bool open, Answered<int> answered);
    void GetTeamInfo(const std::string& room, Answered<TeamInfo> answered);
    void Invite(const std::string& uid, Answered<int> answered);
    void Evict(const std::string& uid, Answered<int> answered);
    void TeamJoin(const std::string& uid, const std::string& room, Answered<int> answered);
    void TeamLeave(const std::string& uid, const std::string& room, Action<bool> answered);
    void RefreshTeamInfo();  // has the other members told

    // ---- journeys ----
    void GoTravel(const PhotoData& photo, Answered<int> answered);
    void FinishTravel(const PhotoData& photo, Action<bool> answered);
    void ResetTravelState();

    // ---- what is published ----
    void PushHouseData(const DisplayData& display, Action<bool> answered);
    void GetDisplayDataWithUid(const std::string& uid, Answered<DisplayData> answered);
    void GetPhotoData(const std::string& address, Action<Photo> answered);

private:
    template <class T, class Body>
    void ChangeTeam(const std::string& path, const Body& body, Action<T> answered);

    std::weak_ptr<bool> teamChange_;  // lives as long as its request
};

inline ServiceManager& Service() { return ServiceManager::I(); }

}  // namespace travel
