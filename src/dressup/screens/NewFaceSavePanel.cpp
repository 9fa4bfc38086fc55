/*
 * Previews the outfit it is given and asks for a confirmation, which it only announces: storing
 * the face and closing are left to the set-up panel that listens.
 */
#include "dressup/screens/NewFaceSavePanel.h"

#include "dressup/outfit/UICommon.h"
#include "dressup/screens/Reports.h"
#include "framework/panels/UIPanelManager.h"

namespace dressup {

COMPONENT(NewFaceSavePanel)

void NewFaceSavePanel::OnStart() {
    okBtn->onClick.Add({this, [] {
        ReportClick("first_char_set");
        UIPanelManager::I().Notification(New_Face_Create_Finish);  // which ends this pop-up as well
    }});
}

void NewFaceSavePanel::Show(const Args& args) {
    SkinDic outfit;
    std::tie(gender, outfit) = NEW_FACE_SAVE_PANEL.Read(args);
    previewItem->Create(outfit, gender);
    DialogPanel::Show(args);
}

// Reports the gender whenever the pop-up hides, whether or not the player confirmed. Anything but
// man is reported as girl.
void NewFaceSavePanel::OnHide() {
    SDKManager::OnEventQv_Array_Property({{"property_name", "user_set"}, {"player_gender", gender == Gender::man ? "boy" : "girl"}});
}

}  // namespace dressup
