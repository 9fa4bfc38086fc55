/*
 * Fills in the derived parts of the saved records: a statue's hash, a photo's start and the team
 * that the cache follows.
 */
#include "travel/protocol/Records.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/FileUtils.h"
#include "framework/base/Utils.h"

namespace travel {

RoleStatue RoleStatue::Of(const RoleData& role, int pose) {
    RoleStatue statue{{}, role.gender, role.skinInfo, pose};
    // The hash is still empty here, so it covers gender, outfit and pose only. The uid stays out,
    // or equal looks would differ.
    statue.hash = FileUtils::GetHashFromData_SHA256(JsonUtils::ToJson(statue));
    return statue;
}

// Without a start the journey counts as beginning at this very moment.
DateTime PhotoData::GetTimeMark() const { return timeMark.empty() ? Session::Get<Clock>().UtcNow() : Utils::StringToDateTime(timeMark); }

void PhotoData::SetTimeMark(DateTime start) {
    timeMark = Utils::GetDateTimeStr(start);
    timeCold = Common::TRAVEL_TOTAL_TIME;
}

bool TeamInfo::Carries(const std::string& passenger) const { return std::ranges::count(passengers, passenger, &Passenger::uid) > 0; }

void TravelCache::AddRoles(const std::string& uid) {
    if (std::ranges::count(roleList, uid) == 0) roleList.push_back(uid);
}

// The state, roleList and curTravel stay as they were.
void TravelCache::MoveInto(const TeamInfo& team) {
    onlineFlag = true;
    roomID = team.tid;
    captainUid = team.uid;
    captainExtId = team.extId;
}

}  // namespace travel
