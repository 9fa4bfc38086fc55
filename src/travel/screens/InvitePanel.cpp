#include "travel/screens/InvitePanel.h"

#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/TravelDataManager.h"

namespace travel {

COMPONENT(InvitePanel)

void InvitePanel::Confirm(const std::string& roleId) {
    if (roleId.empty() || roleId == Me().roleId) return ShowTip("Travel_text_tip4");
    Close();
    auto invite = [](UserInfo user) { PlayerFsmImpl::I().Notification(MsgDefine::InviteRole, user.uid); };
    Data().GetUserInfoByRoleID(roleId, {this, invite}, false, {this, [=, this] { AskAgain(INVITE_PANEL, roleId); }});
    ReportClick("travel_invite_friends");
}

}  // namespace travel
