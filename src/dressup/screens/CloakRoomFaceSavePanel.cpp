/*
 * Shows the outfit it is given with the price of a new face, and on saveBtn takes the diamonds and
 * tells the dressing room, which does the saving.
 */
#include "dressup/screens/CloakRoomFaceSavePanel.h"

#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/UICommon.h"
#include "dressup/screens/Reports.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"

namespace dressup {

COMPONENT(CloakRoomFaceSavePanel)

void CloakRoomFaceSavePanel::OnStart() {
    saveBtn->onClick.Add({this, &CloakRoomFaceSavePanel::Pay});
    cancelBtn->onClick.Add({this, &CloakRoomFaceSavePanel::Close});
}

void CloakRoomFaceSavePanel::Show(const Args& args) {
    auto [outfit] = CLOAK_ROOM_FACE_SAVE_PANEL.Read(args);
    // The outfit serves the preview only; what gets saved are the wardrobe's try-ons at the time
    // of the message.
    previewItem->Create(outfit, SkinStoreManager::I().Record().gender);
    faceCostText->SetText(std::to_string(FACE_COST_DIAMONDS));
    DialogPanel::Show(args);
}

void CloakRoomFaceSavePanel::Pay() {
    // If the payment is refused, the dialog stays open and no message is sent, so nothing is
    // saved.
    if (!PropertyManager::PayDiamonds(FACE_COST_DIAMONDS, "skin_face"))
        return UIPanelManager::I().ShowTips(I18n::GetText("Shop_text_noDiamond"));
    UIPanelManager::I().Notification(Cloak_Room_Face_Save);
    Close();
}

}  // namespace dressup
