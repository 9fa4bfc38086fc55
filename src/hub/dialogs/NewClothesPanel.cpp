#include "hub/dialogs/NewClothesPanel.h"

#include "doors/Main.h"
#include "doors/Skin.h"
#include "framework/modules/ModuleManager.h"

namespace hub {

COMPONENT(NewClothesPanel)

void NewClothesPanel::UpdatePanel() {
    constexpr int MAN = 0;
    clothesImg->SetPicture(ModuleManager::I().Invoke(MSG_Skin_Config).gender == MAN ? manClothesSp : womanClothesSp);
    clothesImg->SetNativeSize();
}

void NewClothesPanel::Close() {
    ModuleManager::I().Notification(MSG_Main_Skin_Enter_Store);
    HideThis(true);
}

}  // namespace hub
