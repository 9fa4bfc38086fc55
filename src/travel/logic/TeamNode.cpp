#include "travel/logic/TeamNode.h"

#include "travel/logic/ServiceManager.h"
#include "travel/logic/TravelDataManager.h"

namespace travel {

void TeamNode::OnEnter() {
    visit_ = std::make_unique<Object>();
    saveFlag = false;
    taskCount = 0;
    Begin();
}

void TeamNode::OnExit() {
    visit_.reset();
    SaveIfChanged();
}

void TeamNode::SaveIfChanged() {
    if (std::exchange(saveFlag, false)) Data().TravelCacheData.Save();
}

void TeamNode::FetchMember(const std::string& uid, bool withHouse) {
    using Display = const std::optional<DisplayData>&;
    ServiceManager::I().GetDisplayDataWithUid(uid, Counted<Display>([=, this](Display display) {
        if (!display) return;
        saveFlag = true;
        Cache().AddRoles(uid);
        Data().AddRoleData(uid, *display->roleData, true, true);
        if (withHouse) Cache().houseData = display->houseData;
    }));
}

void TeamNode::FetchPassengers(const TeamInfo& team) {
    saveFlag |= std::erase_if(Cache().roleList, [&](const std::string& uid) { return uid != team.uid && !team.Carries(uid); }) > 0;
    for (const Passenger& passenger : team.passengers) {
        if (passenger.uid == Me().uid) Cache().AddRoles(passenger.uid);
        else FetchMember(passenger.uid);
    }
}

}  // namespace travel
