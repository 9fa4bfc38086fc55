#pragma once
#include <map>

#include "engine/base/Action.h"
#include "engine/base/Session.h"
#include "platform/language/CorvaneSDKTextUtils.h"
#include "platform/language/Locale.h"
#include "platform/language/TextHolder.h"

// What changed in the settings that texts depend on.
struct IConfigures {
    bool LanguageChange = false;
};

// A text was asked for that isn't there.
class ResourcesNotFoundException : public std::invalid_argument {
public:
    using std::invalid_argument::invalid_argument;
};

// Every text that the player sees, in their language.
//
//     I18n::GetText("Main_button_shop")
//     I18n::GetFormattedText("Daduzed_text_getdia", {60})
//
// Features bring packages of their own (AddExt) and name them with each text. Where there are no texts at all, as in most
// tests, each reads as its key.
class I18n : public Object {
public:
    I18n();
    static I18n& Instance() { return Session::Get<I18n>(); }
    // At the start, with the language that the player chose.
    static void Init(const SystemLanguageExtend& language) { Instance().SetLocaleHolder(language, false); }

    // A missing key of the main texts and an unknown package raise ResourcesNotFoundException; a missing key of a package
    // reads as an empty text.
    static std::string GetText(std::string_view stringId, std::string_view extName = {});
    static std::optional<std::string> GetTextOrNull(std::string_view stringId, std::string_view extName = {});
    // See CorvaneSDKTextUtils for what "{0}" can do.
    static std::string GetFormattedText(std::string_view stringId, std::initializer_list<TextArgument> args);
    static std::string GetFormattedTextFromExt(std::string_view extName, std::string_view stringId,
                                               std::initializer_list<TextArgument> args);

    static const SystemLanguageExtend& RequestSystemLanguage() { return RequestSystemLanguage::CurrentSystemLanguage(); }
    static std::vector<Locale> SystemLocales() { return Locale::SystemLocales(); }

    const SystemLanguageExtend& CurrentLanguageExtend() const { return _currentLanguage; }
    const TextHolder& CurrentHolder() const { return _holder; }
    // Nothing happens for a language without texts. With `refresh` every text on the screen follows at once.
    void SetLocaleHolder(const SystemLanguageExtend& language, bool refresh);
    // Tells every Localization of the scene, then OnLanguageChanged.
    static void Refresh();
    Action<const IConfigures&> OnLanguageChanged;

    void AddExt(const std::string& name, std::shared_ptr<const TextPackage> asset);
    void RemoveExt(const std::string& name) { _extends.erase(name); }
    bool HasExt(std::string_view name) const { return _extends.contains(name); }

private:
    const std::optional<std::string_view>* Find(std::string_view stringId, std::string_view extName);

    bool hasTexts_;
    std::map<std::string, TextHolder, std::less<>> _extends;
    TextHolder _holder;
    SystemLanguageExtend _currentLanguage;
};
