/*
 * Builds a row for each display language once, then only moves the mark between them. A tap runs
 * through LanBtnClick, which stores the choice with the user, switches the texts and refreshes the
 * marks.
 */
#include "hub/dialogs/LanguagePanel.h"

#include "framework/player/UserManager.h"
#include "platform/language/I18n.h"

namespace hub {

COMPONENT(LanguagePanel)

void LanguagePanel::Initialized() {
    for (auto& [language, name] : I18n::Instance().CurrentHolder().DisplayLanguages) {
        auto* option = lanOptionPrefab->Clone(scrollRect->content.Get())->Get<LanOption>();
        option->Init(language, name);
        option->ClickCall = {this, &LanguagePanel::LanBtnClick};
        option->node->SetActive(true);
        options.push_back(option);
    }
}

void LanguagePanel::UpdatePanel() {
    for (auto& option : options) option->Focus(option->language == I18n::Instance().CurrentLanguageExtend());
}

void LanguagePanel::LanBtnClick(const SystemLanguageExtend& language) {
    // Tapping the language already in use neither stores nor reloads anything.
    if (language == I18n::Instance().CurrentLanguageExtend()) return;
    UserManager::SetLanguage(language);
    I18n::Instance().SetLocaleHolder(language, true);
    UpdatePanel();
}

}  // namespace hub
