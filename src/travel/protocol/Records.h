#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "doors/Skin.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "travel/protocol/Common.h"

// What is saved, sent to the backend and published for other players.

namespace travel {

// A player's detective, as others see it.
struct RoleData {
    std::string uid;     // with the backend
    std::string roleId;  // the short number that friends type
    int gender = 0;
    Outfit skinInfo;
    FIELDS(RoleData, uid, roleId, gender, skinInfo)
};

// A detective in a pose. Those that look the same have the same hash.
struct RoleStatue {
    std::optional<std::string> hash;
    int gender = 0;
    Outfit skinInfo;
    int poseID = 0;

    static RoleStatue Of(const RoleData& role, int pose);
    std::string Hash() const { return hash.value_or(""); }
    FIELDS(RoleStatue, hash, gender, skinInfo, poseID)
};

// Where it stands in a photo.
struct RoleStatueAdjust {
    bool flip = false;
    Vec2 posOff;
    float rotate = 0, scale = 1;
    FIELDS(RoleStatueAdjust, flip, posOff, rotate, scale)
};

// A group photo, and the journey that brings it home. Once it is composed, only its start may still move.
struct PhotoData {
    std::optional<std::string> hash, captain;
    OrderedMap<std::string, RoleStatue> roles;  // by role id, as the next
    OrderedMap<std::string, RoleStatueAdjust> roleAdjust;
    std::string baseTex;   // the place: its picture, and the key of its name
    std::string timeMark;  // the start, in UTC
    int timeCold = Common::TRAVEL_TOTAL_TIME;

    std::string Hash() const { return hash.value_or(""); }
    bool IsValid() const { return !Hash().empty(); }
    DateTime GetTimeMark() const;
    void SetTimeMark(DateTime start);
    FIELDS(PhotoData, hash, captain, roles, roleAdjust, baseTex, timeMark, timeCold)
};
using Photo = std::shared_ptr<PhotoData>;
using Photos = OrderedMap<std::string, Photo>;  // by hash
using Wall = OrderedMap<int, Photo>;            // by frame
inline bool IsValid(const Photo& photo) { return photo && photo->IsValid(); }

struct HouseData {
    std::string ownerUid, ownerRoleId;
    int mode = 0;
    Wall PhotoWall;
    FIELDS(HouseData, ownerUid, ownerRoleId, mode, PhotoWall)
};

// What a player publishes for visitors.
struct DisplayData {
    std::optional<HouseData> houseData;
    std::optional<RoleData> roleData;
    FIELDS(DisplayData, houseData, roleData)
};

struct HomeInfoData {
    std::string RoomID;
    RoleData roleData{.roleId = Common::ROLE_ID_DEFAULT};
    bool Invite = true;                      // takes invitations
    bool Open = true;                        // others may join by the room's number
    OrderedMap<int, std::string> photoWall;  // the hash of the photo in each frame
    FIELDS(HomeInfoData, RoomID, roleData, Invite, Open, photoWall)
};

struct UserInfo {
    std::string uid, name;
    int state = 0;  // 0: takes invitations
    std::string extId;
    FIELDS(UserInfo, uid, name, state, extId)
};

struct Passenger {
    std::string uid, extId, name;
    FIELDS(Passenger, uid, extId, name)
};

// A room as the backend has it.
struct TeamInfo {
    std::string uid, tid, extId;  // the captain, the room's number, the captain's role id
    int state = 0;                // 1: on a journey
    int mode = 0;                 // 0: open
    std::vector<Passenger> passengers;
    std::string configures;  // the address of the journey's photo
    int64_t updatedAt = 0;

    bool Carries(const std::string& passenger) const;
    bool IsTravelling() const { return state == 1; }
    FIELDS(TeamInfo, uid, tid, extId, state, mode, passengers, configures, updatedAt)
};

// How often each place and each pose has been drawn.
struct ExtractPool {
    std::vector<int> photoBase, poseID_Single, poseID_Double, poseID_Three;
    FIELDS(ExtractPool, photoBase, poseID_Single, poseID_Double, poseID_Three)
};

enum class EPlayerState { Offline, Captain, Guest, Travel };
ENUM_NAMES(EPlayerState, Offline, Captain, Guest, Travel)

// The team that the player is part of, and its journey.
struct TravelCache {
    std::optional<HouseData> houseData;
    std::string roomID, captainUid, captainExtId;
    EPlayerState state = EPlayerState::Offline;
    bool onlineFlag = false;
    bool outFlag = false;               // a guest who is no longer part of the team, and hasn't gone home yet
    bool leftBehind = false;            // then: the captain travels without them, the trip isn't over
    std::vector<std::string> roleList;  // the members' uids
    Photo curTravel;

    void Clear() { *this = {}; }
    void AddRoles(const std::string& uid);
    void MoveInto(const TeamInfo& team);
    FIELDS(TravelCache, houseData, roomID, captainUid, captainExtId, state, onlineFlag, outFlag, leftBehind, roleList, curTravel)
};

// What every answer of the backend comes in.
struct ServiceResult {
    RawJson result;
    int code = 0;
    std::string message;

    template <class T>
    T Value() const {
        return JsonUtils::ToObjectEx<T>(result);
    }
    FIELDS(ServiceResult, result, code, message)
};

}  // namespace travel
