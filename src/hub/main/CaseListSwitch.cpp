/*
 * Remembers which list is open and slides in the button that leads to the other one. Refresh
 * starts from the marks the murder module gives, and nothing slides while these cases aren't
 * available. A tap on the murder button switches if the pack is ready and otherwise begins the
 * download, whose two callbacks write the percentage and set the ready state. The switch itself is
 * a Level_ChangeType notification, so the lists change with whoever listens to it.
 */
#include "hub/main/CaseListSwitch.h"

#include "doors/Decode.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"

namespace hub {

COMPONENT(CaseListSwitch)

void CaseListSwitch::Woken() {
    listBtn_murder->onClick.Add({this, &CaseListSwitch::ListBtnMurderClick});
    listBtn_normal->onClick.Add({this, [this] { SwitchTo(CaseListType::normal); }});
}

void CaseListSwitch::Show(bool show) {
    normalGroup->Slide(show && curListType == CaseListType::murder);
    if (show && curListType == CaseListType::normal) ShowMurderBtn();
    else murderGroup->Slide(false);
}

void CaseListSwitch::Refresh() {
    // Asked anew on each refresh, because availability and the red mark are kept by the murder
    // module and not here.
    MurderMarks marks = ModuleManager::I().Invoke(MSG_MurderRedMark);
    listBtn_murder->node->SetActive(marks.available);
    if (!marks.available) return;
    murderRedMark->SetActive(marks.redMark);
    Show(true);
}

void CaseListSwitch::ListBtnMurderClick() {
    if (murderReady) return SwitchTo(CaseListType::murder);
    FetchPack();
    UIPanelManager::I().ShowTips(I18n::GetText("Pack_loading"));
}

void CaseListSwitch::SwitchTo(CaseListType type) {
    // exchange stores the new type and returns the old one, so asking for the list that is already
    // open ends here and sends no second notification.
    if (std::exchange(curListType, type) == type) return;
    Show(true);
    UIPanelManager::I().Notification(Level_ChangeType, type);
}

void CaseListSwitch::ShowMurderBtn() {
    MurderMarks marks = ModuleManager::I().Invoke(MSG_MurderRedMark);
    // A button that is already in view is left alone, so repeated refreshes neither reset its
    // caption nor ask for the pack again.
    if (murderGroup->IsShown() || !marks.available) return;
    SetMurderReady(marks.packReady);
    if (!murderReady) FetchPack();
    murderGroup->Slide(true);
}

// Or again, when that has failed. One that is on its way isn't begun anew.
void CaseListSwitch::FetchPack() {
    AddressablesUtils::DownloadAssetPack("murder", {this, &CaseListSwitch::MurderDownloadProcess}, {this, &CaseListSwitch::SetMurderReady});
}

void CaseListSwitch::MurderDownloadProcess(float fraction) {
    // The cast cuts off decimals: 0.426 gives "42%", and 100% appears at a full 1.
    murderDownProcess->SetText(std::to_string(static_cast<int>(fraction * 100)) + "%");
}

void CaseListSwitch::SetMurderReady(bool ready) {
    // Also the download's closing callback: with false the button stays grey and the next tap
    // calls FetchPack again.
    murderReady = ready;
    murderUIEffect->SetEnabled(!ready);
    murderDownProcess->node->SetActive(!ready);
    murderCaption->SetKey(ready ? "Case_text_murder" : "Pack_loading");
}

}  // namespace hub
