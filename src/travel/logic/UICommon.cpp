/*
 * Small helpers for the travel screens: they point the tutorial at a hub button, move it on, show
 * translated tips and report clicks. The button itself is fetched through a module message.
 */
#include "travel/logic/UICommon.h"

#include "doors/Main.h"
#include "engine/scene/Node.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/services/SDKManager.h"

namespace travel {

void PointAt(TutMode step, HubButton button) {
    UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, {step, ModuleManager::I().Invoke(MSG_Main_Travel_Get_Btn, static_cast<int>(button))});
}

void EndGuideStep(TutMode step) { UIPanelManager::I().Notification(Tutorial_nextStep, {step}); }

// The saved value picks the button: 1 points at the room info, 2 at the friends, and with other
// values nothing is shown.
void PointAtRoomOrFriends() {
    int seen = TutorialManager::Data().travel_roomInfoOrFriend;
    if (seen == 1 || seen == 2) PointAt(TutMode::travel_roomInfoOrFriend, seen == 1 ? HubButton::roomInfo : HubButton::friends);
}

void ShowTip(const char* key, std::initializer_list<TextArgument> args) { UIPanelManager::I().ShowTips(I18n::GetFormattedText(key, args)); }

void ReportClick(const char* button) { SDKManager::OnEventQv_Array({{"event_name", "button_click"}, {"button_id", button}}); }

}  // namespace travel
