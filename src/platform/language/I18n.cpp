#include "platform/language/I18n.h"

#include "engine/assets/AssetKind.h"
#include "engine/scene/Scene.h"
#include "engine/text/Fonts.h"
#include "platform/language/Localization.h"

I18n::I18n() : hasTexts_(TextHolder::HasMain()), _holder(TextHolder::Main()), _currentLanguage(SystemLanguageExtend::English) {
    SetLocaleHolder(RequestSystemLanguage(), false);
}

void I18n::SetLocaleHolder(const SystemLanguageExtend& language, bool refresh) {
    if (language == _currentLanguage || !_holder.DisplayLanguages.contains(language)) return;
    _currentLanguage = language;
    Session::Get<Fonts>().SetLanguage(std::string(language.Code));
    if (refresh) Refresh();
}

void I18n::Refresh() {
    IConfigures changed{.LanguageChange = true};
    for (auto* text : Session::Get<Scene>().Root().AllInTree<Localization>()) text->OnConfiguresChange(changed);
    Instance().OnLanguageChanged(changed);
}

const std::optional<std::string_view>* I18n::Find(std::string_view stringId, std::string_view extName) {
    if (extName.empty()) return _holder.FindText(stringId, _currentLanguage);
    auto ext = _extends.find(extName);
    if (ext == _extends.end()) throw ResourcesNotFoundException("not found ext: " + std::string(extName));
    return ext->second.FindText(stringId, _currentLanguage);
}

std::string I18n::GetText(std::string_view stringId, std::string_view extName) {
    I18n& self = Instance();
    if (auto* text = self.Find(stringId, extName)) return std::string(text->value_or(""));
    if (!extName.empty()) return "";
    if (!self.hasTexts_) return std::string(stringId);
    throw ResourcesNotFoundException(std::string(stringId) + "not found.");
}

std::optional<std::string> I18n::GetTextOrNull(std::string_view stringId, std::string_view extName) {
    if (!extName.empty() && !Instance().HasExt(extName)) return {};
    auto* text = Instance().Find(stringId, extName);
    if (!text || !*text) return {};
    return std::string(**text);
}

std::string I18n::GetFormattedText(std::string_view stringId, std::initializer_list<TextArgument> args) {
    return CorvaneSDKTextUtils::Format(GetText(stringId), args);
}

std::string I18n::GetFormattedTextFromExt(std::string_view extName, std::string_view stringId, std::initializer_list<TextArgument> args) {
    auto* text = Instance().Find(stringId, extName);
    if (!text || !*text) throw ResourcesNotFoundException(std::string(stringId) + " not found in " + std::string(extName));
    return CorvaneSDKTextUtils::Format(**text, args);
}

void I18n::AddExt(const std::string& name, std::shared_ptr<const TextPackage> asset) {
    _extends.insert_or_assign(name, TextHolder(std::move(asset)));
}
