/*
 * Turns a confirmed number into an invitation. The input panel closes first; then the user lookup
 * either sends the invite to the uid it found or hands the number to NobodyHas, which tries it as
 * a cabin's number or opens the input again.
 */
#include "travel/screens/InvitePanel.h"

#include "framework/panels/UIPanelManager.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/TravelLogicManager.h"

namespace travel {

COMPONENT(InvitePanel)

void InvitePanel::Confirm(const std::string& roleId) {
    if (roleId.empty() || roleId == Me().roleId) return ShowTip("Travel_text_tip4");
    Close();
    auto invite = [](UserInfo user) { PlayerFsmImpl::I().Notification(MsgDefine::InviteRole, user.uid); };
    // The second lambda copies roleId, since the reference points at the panel's own text, which
    // may change before the answer comes.
    Data().GetUserInfoByRoleID(roleId, {this, invite}, false, {this, [=, this] { NobodyHas(roleId); }});
    ReportClick("travel_invite_friends");
}

// Friends may have told their other number.
void InvitePanel::NobodyHas(const std::string& number) {
    constexpr size_t CABIN_DIGITS = 6;
    // Judged by length alone: "123456" goes on to the room panel, "1234567" goes back to the
    // input.
    bool isCabins = number.size() == CABIN_DIGITS;
    ShowTip(isCabins ? "Travel_text_cabinsnumber" : "Travel_text_tip8");
    if (!isCabins) return AskAgain(INVITE_PANEL, number);
    if (!Logic().Running) return;
    UIPanelManager::I().ShowPanel(ROOM_INFO_PANEL);
    UIPanelManager::I().Notification(Room_AskWith, number);
}

}  // namespace travel
