/*
 * Words a question by the reason it was opened and answers by notification, so the screen that
 * asked does the work itself. Both buttons close the pop-up before they notify.
 */
#include "dressup/screens/CloakSavePanel.h"

#include "dressup/outfit/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"

namespace dressup {

COMPONENT(CloakSavePanel)

void CloakSavePanel::OnStart() {
    okBtn->onClick.Add({this, &CloakSavePanel::Leave});
    cancelBtn->onClick.Add({this, &CloakSavePanel::Cancel});
}

void CloakSavePanel::Show(const Args& args) {
    std::tie(isExit, isBuy, isModeSwitch) = CLOAK_SAVE_PANEL.Read(args);
    DialogPanel::Show(args);
}

void CloakSavePanel::UpdateText() {
    titleText->SetText(I18n::GetText(isBuy ? "Dress_title_notbuy" : "Dress_tltle_notsave"));
    detailText->SetText(I18n::GetText(isBuy ? "Dress_text_buy" : "Dress_text_save"));
    cancelText->SetText(I18n::GetText(isBuy ? "Dress_button_buy" : "Daduzed_button_think"));
}

void CloakSavePanel::Leave() {
    Close();
    // Exit wins over a mode switch when both flags are set; with neither, the notice is for an
    // option switch.
    UIPanelManager::I().Notification(isExit ? Cloak_Room_Exit : isModeSwitch ? Cloak_Room_Mode_Switch : Cloak_Room_Option_Switch);
}

void CloakSavePanel::Cancel() {
    Close();
    // Only the unpaid case has a follow-up; when the question was about saving, cancelling just
    // closes.
    if (isBuy) UIPanelManager::I().Notification(Cloak_Room_Show_Buy);
}

}  // namespace dressup
