#include "platform/language/SystemLanguageExtend.h"

#include <algorithm>
#include <stdexcept>

static constexpr SystemLanguageExtend LANGUAGES[] = {
    {0, "Afrikaans", "Afrikaans", "af"},
    {1, "Arabic", "العربية", "ar"},
    {2, "Basque", "euskara", "eu"},
    {3, "Belarusian", "беларуская мова", "be"},
    {4, "Bulgarian", "български език", "bg"},
    {5, "Catalan", "català, valencià", "ca"},
    {6, "Chinese", "汉语", ""},
    {7, "Czech", "čeština", "cs"},
    {8, "Danish", "Danish", "da"},
    {9, "Dutch", "Nederlands, Vlaams", "nl"},
    {10, "English", "English", "en"},
    {11, "Estonian", "esti keel", "et"},
    {12, "Faroese", "føroyskt", "fo"},
    {13, "Finnish", "suomi", "fi"},
    {14, "French", "français", "fr"},
    {15, "German", "Deutsch", "de"},
    {16, "Greek", "ελληνικά", "el"},
    {17, "Hebrew", "עברית", "he"},
    {18, "Hungarian", "magyar", "hu"},
    {19, "Icelandic", "Íslenska", "is"},
    {20, "Indonesian", "Bahasa Indonesia", "id"},
    {21, "Italian", "Italiano", "it"},
    {22, "Japanese", "日本語", "ja"},
    {23, "Korean", "한국어", "ko"},
    {24, "Latvian", "latviešu valoda", "lv"},
    {25, "Lithuanian", "lietuvių kalba", "lt"},
    {26, "Norwegian", "Norsk", "no"},
    {27, "Polish", "język polski", "pl"},
    {28, "Portuguese", "Português", "pt"},
    {29, "Romanian", "Română", "ro"},
    {30, "Russian", "русский", "ru"},
    {31, "SerboCroatian", "српски језик", "sr"},
    {32, "Slovak", "Slovenčina", "sk"},
    {33, "Slovenian", "Slovenski jezik", "sl"},
    {34, "Spanish", "Español", "es"},
    {35, "Swedish", "Svenska", "sv"},
    {36, "Thai", "ไทย", "th"},
    {37, "Turkish", "Türkçe", "tr"},
    {38, "Ukrainian", "Українська", "uk"},
    {39, "Vietnamese", "Tiếng Việt", "vi"},
    {40, "ChineseSimplified", "简体中文", "zh-Hans"},
    {41, "ChineseTraditional", "繁體中文", "zh-Hant"},
    {SystemLanguageExtend::UNKNOWN, "Unknown", "Unknown", ""},
    {SystemLanguageExtend::ExtHindi, "Hindi", "हिन्दी", "hi"},
    {SystemLanguageExtend::ExtMalay, "Malay", "Melayu Malaysia", "ms"},
};

const SystemLanguageExtend& SystemLanguageExtend::English = LANGUAGES[10];
const SystemLanguageExtend& SystemLanguageExtend::Arabic = LANGUAGES[1];
const SystemLanguageExtend& SystemLanguageExtend::Thai = LANGUAGES[36];
const SystemLanguageExtend& SystemLanguageExtend::Unknown = LANGUAGES[UNKNOWN];

std::span<const SystemLanguageExtend> SystemLanguageExtend::All() { return LANGUAGES; }

const SystemLanguageExtend& SystemLanguageExtend::Of(int flag) {
    auto found = std::find_if(std::begin(LANGUAGES), std::end(LANGUAGES), [=](auto& language) { return language.Flag == flag; });
    return found == std::end(LANGUAGES) ? Unknown : *found;
}

const SystemLanguageExtend& SystemLanguageExtend::CreateFrom(std::string_view name, bool throwErrorName) {
    auto found = std::find_if(std::begin(LANGUAGES), std::end(LANGUAGES), [=](auto& language) { return language.Name == name; });
    if (found != std::end(LANGUAGES)) return *found;
    if (throwErrorName) throw std::invalid_argument("Unknown language: " + std::string(name));
    return Unknown;
}
