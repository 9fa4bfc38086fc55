/*
 * Shows the price of a closer look and runs the caller's action once it is paid. With enough
 * energy the button takes the cost, hides the panel and calls the action; otherwise it opens the
 * store with a tip.
 */
#include "cases/screens/views/ApGuideCtrl.h"

#include "cases/engine/panel/CasePanels.h"
#include "framework/base/Common.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"

namespace cases {

void ApGuideCtrl::Init(Action<> paid) {
    btnCall = std::move(paid);
    okBtn->onClick.AddOnce({this, &ApGuideCtrl::OkBtnClick});
    node->SetActive(true);
    // Negated to read as a loss: a cost of 5 shows as "-5".
    apText->SetText(std::to_string(-Common::AP_ACTION_COST));
    guideText->SetText(I18n::GetText("Case_text_energyCU"));
    btnText->SetText(I18n::GetText("Case_button_check"));
    if (!TutorialManager::Data().decodeLevel_apGuide) ShowCaseTutorial(TutMode::decode_apGuide, {okBtn->node});
}

void ApGuideCtrl::OkBtnClick() {
    if (PropertyManager::UserGetAP() >= Common::AP_ACTION_COST) {
        PropertyManager::UserReduceAP(Common::AP_ACTION_COST);
        Hide();
        btnCall();
    } else {
        ShowCaseStore(StoreType::Ap);
        ShowCaseTip("Case_text_energylack");
    }
    // Reached on both branches, so the tutorial step also ends when the energy was lacking.
    CaseTutorialDone(TutMode::decode_apGuide);
}

COMPONENT(ApGuideCtrl)

}  // namespace cases
