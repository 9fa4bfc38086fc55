/*
 * Fills one language row and answers a tap by passing its own language to ClickCall, which the
 * owner has to set.
 */
#include "hub/dialogs/LanOption.h"

namespace hub {

COMPONENT(LanOption)

void LanOption::Woken() {
    thisBtn->onClick.Add({this, [this] { ClickCall(language); }});
}

void LanOption::Init(const SystemLanguageExtend& offered, const std::string& name) {
    language = offered;
    node->SetName(std::string(language.Name));
    // Exactly one of the two flags is on: Arabic is forced, the others ignore it.
    nameText->RTL_Force = language == SystemLanguageExtend::Arabic;
    nameText->RTL_Ignore = !nameText->RTL_Force;
    nameText->SetText(name);
}

void LanOption::Focus(bool current) {
    for (auto& logo : logos) logo->SetActive(current);
}

}  // namespace hub
