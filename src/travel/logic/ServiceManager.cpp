/*
 * Builds the request paths, sends them, and turns the reply's envelope into the type that the
 * caller waits for. Joining, leaving, inviting, evicting, setting off and finishing go through
 * ChangeTeam, which marks a change as under way for as long as its callback exists. Display data
 * and photos come as plain records without an envelope, and are checked before they are handed on.
 */
#include "travel/logic/ServiceManager.h"

#include "platform/services/NetworkManager.h"
#include "platform/services/Settings.h"
#include "travel/logic/TravelDataManager.h"

namespace travel {

using namespace Common;

namespace {

constexpr auto TRAVEL = ModuleType::Travel;
using Envelope = std::optional<ServiceResult>;

NetworkManager& Network() { return NetworkManager::I(); }

// T is often a const reference to an optional, so it is decayed to get a value that can be built
// and trimmed here.
template <class T>
void Hand(const Envelope& envelope, const Action<T>& answered) {
    using Value = std::decay_t<T>;
    Value value = envelope ? envelope->Value<Value>() : Value();
    // The captain takes a seat but isn't among the passengers. With a maximum of 3, a list of 3 or
    // more is cut to 2, and a list of 2 stays as it is.
    if constexpr (std::is_same_v<Value, std::optional<TeamInfo>>)
        if (value && value->passengers.size() >= TEAM_MAX_COUNT) value->passengers.resize(TEAM_MAX_COUNT - 1);
    // An envelope without a number becomes 0, which callers can tell from no answer at all: Tell
    // shows tip5 for the 0, whereas an empty verdict ends their callback early.
    if constexpr (std::is_same_v<Value, std::optional<int>>)
        if (envelope) value = value.value_or(0);
    answered(value);
}

// The request is bound to this manager. Whether the caller still hears the answer is up to the
// target inside `answered`, such as a node's Visit().
template <class T>
NetworkManager::Answered<ServiceResult> Opened(Action<T> answered) {
    return {&ServiceManager::I(), [answered](NetworkManager::Result, const Envelope& envelope) { Hand(envelope, answered); }};
}

// Speaks for the captain and room that the cache holds at this moment, so the cache must not be
// changed before the path is built.
std::string TeamPath(const char* pattern) { return Path(pattern, Cache().captainUid, Cache().roomID); }
std::string TeamEdit(const char* name, const std::string& value) {
    return NetUtils::AddParam(TeamPath(API_METHOD_TravelEditor), name, value, true);
}

}  // namespace

template <class T, class Body>
void ServiceManager::ChangeTeam(const std::string& path, const Body& body, Action<T> answered) {
    // Only the callback keeps this pointer alive after the function returns. The mark thus expires
    // by itself when the request is over, and no path has to reset it.
    auto running = std::make_shared<bool>();
    teamChange_ = running;
    Network().Post<ServiceResult>(
        TRAVEL, path, body, {this, [running, answered](NetworkManager::Result, const Envelope& envelope) { Hand(envelope, answered); }});
}

void ServiceManager::GetUserInfo(Answered<UserInfo> answered) { Network().Get(TRAVEL, API_METHOD_UserInfo, Opened(answered)); }

void ServiceManager::GetUserInfoByRoleId(const std::string& roleId, Answered<UserInfo> answered, Action<> nobodyHasIt) {
    auto hand = [=](NetworkManager::Result, const Envelope& envelope) {
        // Having no envelope is a failure, not proof that nobody has this id, so `nobodyHasIt`
        // runs only on an answer without a user. `answered` is called in either case.
        if (envelope && !envelope->Value<std::optional<UserInfo>>()) nobodyHasIt();
        Hand(envelope, answered);
    };
    Network().Get<ServiceResult>(TRAVEL, Path(API_METHOD_UserInfoByRoleId, roleId), {this, hand});
}

void ServiceManager::GetUserInfosByRoleId(const std::vector<std::string>& roleIds, Answered<OrderedMap<std::string, UserInfo>> answered) {
    // Without ids nothing is sent and `answered` is never called, so a caller must not count on
    // it.
    if (roleIds.empty()) return;
    std::string path = API_METHOD_UserInfosByRoleIds;
    // Compares addresses, not values, so that an id which occurs twice isn't taken for the first
    // parameter again.
    for (const std::string& id : roleIds) path = NetUtils::AddParam(path, "ids", id, &id == &roleIds.front());
    Network().Get(TRAVEL, path, Opened(answered));
}

void ServiceManager::ChangeUserInvite(bool accepts, Action<bool> answered) {
    // The form turns the bool round: 0 accepts and 1 refuses, the way `state` of UserInfo is read
    // elsewhere. The mode of a room does the same, with 0 for open.
    Network().PostForm(TRAVEL, Path(API_METHOD_UserInfo, Me().uid), {{FORM_state, accepts ? "0" : "1"}}, Opened(answered));
}

void ServiceManager::DeleteUser(Action<bool> deleted) {
    Network().Delete(TRAVEL, API_METHOD_DeleteUser,
                     {this, [deleted](NetworkManager::Result result) { deleted(result == NetworkManager::Result::success); }});
}

void ServiceManager::Register(Answered<std::vector<TeamInfo>> answered) {
    Network().Get(TRAVEL, API_METHOD_GetMyHouseStatus, Opened(answered));
}

void ServiceManager::ChangeRoomOpen(bool open, Answered<int> answered) {
    Network().PostForm(TRAVEL, Path(API_METHOD_TravelEditor, Me().uid, Home().RoomID), {{FORM_mode, open ? "0" : "1"}}, Opened(answered));
}

void ServiceManager::GetTeamInfo(const std::string& room, Answered<TeamInfo> answered) {
    Network().Get(TRAVEL, Path(API_METHOD_GetTeamInfo, room), Opened(answered));
}

void ServiceManager::Invite(const std::string& uid, Answered<int> answered) { ChangeTeam(TeamEdit("add", uid), nullptr, answered); }
void ServiceManager::Evict(const std::string& uid, Answered<int> answered) { ChangeTeam(TeamEdit("delete", uid), nullptr, answered); }

void ServiceManager::TeamJoin(const std::string& uid, const std::string& room, Answered<int> answered) {
    ChangeTeam(Path(API_METHOD_TeamJoin, uid, room), nullptr, answered);
}

void ServiceManager::TeamLeave(const std::string& uid, const std::string& room, Action<bool> answered) {
    ChangeTeam(Path(API_METHOD_TeamLeave, uid, room), nullptr, answered);
}

void ServiceManager::RefreshTeamInfo() {
    Network().Post<ServiceResult>(TRAVEL, Path(API_METHOD_Team_Update, Me().uid, Cache().roomID), nullptr, {});
}

void ServiceManager::GoTravel(const PhotoData& photo, Answered<int> answered) { ChangeTeam(TeamEdit("state", "1"), photo, answered); }
void ServiceManager::FinishTravel(const PhotoData& photo, Action<bool> answered) {
    ChangeTeam(TeamPath(API_METHOD_TravelFinish), photo, answered);
}
// Takes back the state 1 that GoTravel sends. It doesn't go through ChangeTeam, so taps aren't
// held back meanwhile, and nobody waits for the answer.
void ServiceManager::ResetTravelState() { Network().Post<ServiceResult>(TRAVEL, TeamEdit("state", "0"), nullptr, {}); }

void ServiceManager::PushHouseData(const DisplayData& display, Action<bool> answered) {
    Network().Post(TRAVEL, API_METHOD_PushDisplayData, display, Opened(answered));
}

void ServiceManager::GetDisplayDataWithUid(const std::string& uid, Answered<DisplayData> answered) {
    std::string store = Settings::Get("fileStore");
    // The setting may come with or without the slash that the path needs.
    if (!store.ends_with('/')) store += '/';
    Network().Get<DisplayData>(TRAVEL, store + Path(API_GET_DisplayData, uid),
                               {this, [uid, answered](NetworkManager::Result, std::optional<DisplayData> display) {
        // A record without role data is dropped as a whole, so callers may use roleData without a
        // check once they have a display.
        if (display && display->roleData) display->roleData->uid = uid;  // whoever it claims to be
        else display.reset();
        answered(display);
    }});
}

void ServiceManager::GetPhotoData(const std::string& address, Action<Photo> answered) {
    // Any other address is answered with nullptr before this function returns. Counted callers can
    // bear that, as their count was raised when the callback was made.
    if (!address.starts_with("https://") && !NetUtils::IsInFileStore(address)) return answered(nullptr);
    Network().Get<PhotoData>(TRAVEL, address, {this, [answered](NetworkManager::Result, const std::optional<PhotoData>& photo) {
        answered(photo && photo->IsValid() ? std::make_shared<PhotoData>(*photo) : nullptr);
    }});
}

}  // namespace travel
