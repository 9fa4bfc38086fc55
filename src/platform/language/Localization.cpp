#include "platform/language/Localization.h"

#include "engine/text/Text.h"
#include "platform/language/I18n.h"

COMPONENT(Localization)

void Localization::SetKey(std::string value) {
    key = std::move(value);
    RefreshText();
}

void Localization::SetExtName(std::string value) {
    if (extName == value) return;
    extName = std::move(value);
    RefreshText();
}

void Localization::Woken() {
    if (I18n::GetTextOrNull(key, extName)) RefreshText();
}

void Localization::OnConfiguresChange(const IConfigures& configures) {
    if (configures.LanguageChange) RefreshText();
}

void Localization::RefreshText() {
    if (!IsEnabled()) return;
    std::string text;
    if (!key.empty()) text = immuneError ? I18n::GetTextOrNull(key, extName).value_or("") : I18n::GetText(key, extName);
    if (!transformText.IsEmpty()) transformText(*this, text);
    else if (Text* display = node->GetInTree<Text>()) display->SetText(std::move(text));
}
