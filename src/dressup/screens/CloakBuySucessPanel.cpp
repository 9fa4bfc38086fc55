/*
 * Keeps one set of items, widened from the paid ones by WithOwnedTryOns, for both the preview and
 * the wear button's message, so that what the player sees is what gets worn.
 */
#include "dressup/screens/CloakBuySucessPanel.h"

#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/UICommon.h"
#include "framework/panels/UIPanelManager.h"

namespace dressup {

COMPONENT(CloakBuySucessPanel)

void CloakBuySucessPanel::OnStart() {
    wearBtn->onClick.Add({this, [this] {
        UIPanelManager::I().Notification(Cloak_Room_Wear_Skin, skinDic);
        Close();
    }});
}

void CloakBuySucessPanel::Show(const Args& args) {
    auto [paid] = CLOAK_BUY_SUCCESS_PANEL.Read(args);
    SkinStoreManager& wardrobe = SkinStoreManager::I();
    skinDic = wardrobe.WithOwnedTryOns(paid);
    previewItem->Create(wardrobe.LookWearing(skinDic), wardrobe.Record().gender);
    DialogPanel::Show(args);
}

}  // namespace dressup
