/*
 * Shows the clothes picture that fits the skin's gender, and turns closing into a short flight
 * that ends by telling the main module to enter the store.
 */
#include "hub/dialogs/NewClothesPanel.h"

#include "doors/Main.h"
#include "doors/MainPanel.h"
#include "doors/Skin.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"

namespace hub {

COMPONENT(NewClothesPanel)

void NewClothesPanel::UpdatePanel() {
    constexpr int MAN = 0;
    clothesImg->SetPicture(ModuleManager::I().Invoke(MSG_Skin_Config).gender == MAN ? manClothesSp : womanClothesSp);
    clothesImg->SetNativeSize();
}

// The clothes fly to the button that leads to them, where the guide's hand takes over.
void NewClothesPanel::Close() {
    constexpr float SECONDS = 0.5f;
    // Closing again during the flight is ignored, so the notification isn't sent twice by one
    // flight.
    if (flight.IsRunning()) return;
    for (Node* left : {holoRect.Get(), titleText.Get(), closeBtn->node}) left->SetActive(false);
    Node* dressingRoom = UIPanelManager::I().NotificationFunc(Main_getSkinStoreBtn);
    Tween::Scale(clothesImg->node, 0.15f, SECONDS);
    // Without a button to fly to, the target is the panel's own position, and the flight still
    // completes and hides it.
    flight = Tween::Move(clothesImg->node, (dressingRoom ? dressingRoom : node)->Position(), SECONDS).Ease(Ease::InOutSine);
    flight.OnComplete({this, [this] {
        ModuleManager::I().Notification(MSG_Main_Skin_Enter_Store);
        HideThis(true);
    }});
}

}  // namespace hub
