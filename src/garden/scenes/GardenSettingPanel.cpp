/*
 * Flips two settings in the user data and draws each button by its value; a third button asks
 * SDKManager for a rating.
 */
#include "garden/scenes/GardenSettingPanel.h"

#include "framework/player/AudioManager.h"
#include "platform/services/SDKManager.h"

namespace garden {

COMPONENT(GardenSettingPanel)

void GardenSettingPanel::OnStart() {
    GardenPanel::OnStart();
    vibrateBtn->onClick.Add({this, [this] { Toggle(&UserData::vibrate); }});
    soundBtn->onClick.Add({this, [this] {
        // The flip must come first, as Mute reads the new value: music just turned on gives
        // Mute(false).
        Toggle(&UserData::music);
        AudioManager::Mute(!UserManager::UserData().music);
    }});
    commentBtn->onClick.Add({this, [] { SDKManager::Rate(SDKManager::Rate_External); }});
}

void GardenSettingPanel::UpdatePanel() {
    vibrateBtn->node->Get<Image>()->SetPicture(UserManager::UserData().vibrate ? switchedOn : switchedOff);
    soundBtn->node->Get<Image>()->SetPicture(UserManager::UserData().music ? switchedOn : switchedOff);
}

void GardenSettingPanel::Toggle(bool UserData::* setting) {
    // Xor with true turns the flag over, whichever setting was passed.
    UserManager::Change().*setting ^= true;
    UpdatePanel();
}

}  // namespace garden
