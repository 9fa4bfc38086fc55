#include "travel/screens/InvitePanel.h"

#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/UICommon.h"

namespace travel {

COMPONENT(InvitePanel)

void InvitePanel::Confirm(const std::string& roleId) {
    if (roleId.empty() || roleId == Me().roleId) return ShowTip("Travel_text_tip4");
    Close();
    Data().GetUserInfoByRoleID(roleId, {this, [](UserInfo user) { PlayerFsmImpl::I().Notification(MsgDefine::InviteRole, user.uid); }},
                               false);
    ReportClick("travel_invite_friends");
}

}  // namespace travel
