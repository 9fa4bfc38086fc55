/*
 * Gives each stay in a state an object that its callbacks are bound to, and fills the role list
 * and the known players from counted requests, which may start further ones.
 */
#include "travel/logic/TeamNode.h"

#include "travel/logic/ServiceManager.h"
#include "travel/logic/TravelDataManager.h"

namespace travel {

void TeamNode::OnEnter() {
    ForgetRequests();
    Begin();
}

void TeamNode::ForgetRequests() {
    // Replacing the object ends the old visit. Callbacks bound to it won't count down any more, so
    // the count has to be reset with it.
    visit_ = std::make_unique<Object>();
    taskCount = 0;
}

void TeamNode::OnExit() { visit_.reset(); }

void TeamNode::FetchMember(const std::string& uid, bool withHouse) {
    using Display = const std::optional<DisplayData>&;
    ServiceManager::I().GetDisplayDataWithUid(uid, Counted<Display>([=, this](Display display) {
        if (!display) return;
        ChangeCache().AddRoles(uid);
        Data().AddRoleData(uid, *display->roleData, true);
        if (withHouse) ChangeCache().houseData = display->houseData;
        // Counted before this answer is counted off, so Completed waits for the account too.
        FetchAccount(display->roleData->roleId);
    }));
}

void TeamNode::FetchAccount(const std::string& roleId) {
    using User = const std::optional<UserInfo>&;
    if (!Data().GetUserInfo(roleId))
        ServiceManager::I().GetUserInfoByRoleId(roleId, Counted<User>([](User user) {
            if (user) Data().AddUserInfo(user->extId, *user);
        }));
}

void TeamNode::FetchPassengers(const TeamInfo& team) {
    // The captain isn't among the passengers and would be erased without the first test.
    std::erase_if(ChangeCache().roleList, [&](const std::string& uid) { return uid != team.uid && !team.Carries(uid); });
    for (const Passenger& passenger : team.passengers) {
        if (passenger.uid == Me().uid) ChangeCache().AddRoles(passenger.uid);
        else FetchMember(passenger.uid);
    }
}

}  // namespace travel
