/*
 * Offers the ways on from an interrupted case and flips two settings. The switches change the user
 * data and then redraw from it, so the pictures follow the stored values. Restarting only opens
 * the question panel, while leaving notifies the case before the exit.
 */
#include "cases/screens/ending/DecodePausePanel.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeModule.h"
#include "cases/engine/records/UICommon.h"
#include "doors/Decode.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/UserManager.h"

namespace cases {

void DecodePausePanel::OnStart() {
    exitBtn->onClick.Add({this, &DecodePausePanel::ExitBtnClick});
    restartBtn->onClick.Add({this, &DecodePausePanel::RestartBtnClick});
    continueBtn->onClick.Add({this, &DecodePausePanel::Close});
    vibrateBtn->onClick.Add({this, &DecodePausePanel::VibrateBtnClick});
    soundBtn->onClick.Add({this, &DecodePausePanel::SoundBtnClick});
}

void DecodePausePanel::Show(const Args& args) {
    auto [animated] = UICommon::DECODE_PAUSE_PANEL.Read(args);
    // A caller that says nothing about the animation gets it.
    animation = animated.value_or(true);
    DialogPanel::Show(args);
}

void DecodePausePanel::UpdatePanel() {
    DialogPanel::UpdatePanel();
    RefreshImg();
}

void DecodePausePanel::EnterAnimation() {
    if (animation) return DialogPanel::EnterAnimation();
    // Skips the dialog's own entry, so the scale is set to its full size by hand.
    TweenTarget->SetScale(1);
    UIPanelBase::EnterAnimation();
}

// Needs four pictures in sprites: the first two for vibration, the last two for sound.
void DecodePausePanel::RefreshImg() {
    const UserData& settings = UserManager::UserData();
    vibrateBtn->node->Get<Image>()->SetPicture(sprites[settings.vibrate ? 0 : 1]);
    soundBtn->node->Get<Image>()->SetPicture(sprites[settings.music ? 2 : 3]);
}

void DecodePausePanel::VibrateBtnClick() {
    UserManager::Change().vibrate ^= true;
    RefreshImg();
}

void DecodePausePanel::SoundBtnClick() {
    UserManager::Change().music ^= true;
    // Mute takes the opposite of the setting just flipped: music off gives Mute(true).
    AudioManager::Mute(!UserManager::UserData().music);
    RefreshImg();
}

void DecodePausePanel::RestartBtnClick() {
    Close();
    UIPanelManager::I().ShowPanel(UICommon::DECODE_RESTART_PANEL, {});
}

void DecodePausePanel::ExitBtnClick() {
    // Both notifications go out before the panel closes and the case is left.
    ModuleManager::I().Notification(MSG_DecodePanel_exit);
    ModuleManager::I().Notification(MSG_DecodePanel_saveProcess);
    Close();
    UIPanelManager::I().DecodeExit(true);
}

COMPONENT(DecodePausePanel)

}  // namespace cases
