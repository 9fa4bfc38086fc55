/*
 * Leads the player through two steps: an invitation with the link, then thanks. The app's return
 * to the front is what moves it to the second step, and closing pays only from there.
 */
#include "store/rewards/QuestionnairePanel.h"

#include "doors/StorePanels.h"
#include "platform/services/SDKManager.h"
#include "store/rewards/QuestionnaireManager.h"

namespace store {

COMPONENT(QuestionnairePanel)

void QuestionnairePanel::OnStart() {
    okBtn->onClick.Add({this, [] { SDKManager::OpenLink(QuestionnaireManager::Link()); }});
    okBtn2->onClick.Add({this, &QuestionnairePanel::Close});
}

void QuestionnairePanel::Show(const Args& args) {
    std::tie(closeCall) = QUESTIONNAIRE_PANEL.Read(args);
    // Without a campaign the default gives a reward of 0.
    int reward = QuestionnaireManager::Config().value_or(QuestionnaireData()).reward;
    for (auto& text : {apNumText, apNumText2}) text->SetText("+" + std::to_string(reward));
    SetAnswered(false);
    SDKManager::AddAppResumeListener({this, &QuestionnairePanel::CameBack});
    DialogPanel::Show(args);
}

void QuestionnairePanel::SetAnswered(bool value) {
    isAnswered = value;
    step1Con->SetActive(!isAnswered);
    step2Con->SetActive(isAnswered);
}

void QuestionnairePanel::Close() {
    if (isAnswered) QuestionnaireManager::Reward();
    HideThis(true);
}

void QuestionnairePanel::OnHide() {
    // Must name the same object and method as Show did when it added the listener.
    SDKManager::RemoveAppResumeListener({this, &QuestionnairePanel::CameBack});
    // Emptied before it runs, so the callback is not kept for another hiding.
    std::exchange(closeCall, {})();
}

}  // namespace store
