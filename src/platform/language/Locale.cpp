#include "platform/language/Locale.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>

#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"

namespace {

// "de_DE.UTF-8:en", as the environment has it.
std::vector<Locale> Read(std::string_view text) {
    std::vector<Locale> locales;
    while (!text.empty()) {
        size_t end = std::min(text.find(':'), text.size());
        std::string_view one = text.substr(0, end);
        text.remove_prefix(std::min(end + 1, text.size()));
        one = one.substr(0, one.find_first_of(".@"));
        size_t line = std::min(one.find_first_of("_-"), one.size());
        if (line == 0 || one == "C" || one == "POSIX") continue;  // none
        Locale locale{std::string(one.substr(std::min(line + 1, one.size()))), std::string(one.substr(0, line))};
        for (char& letter : locale.Region) letter = char(std::toupper(static_cast<unsigned char>(letter)));
        for (char& letter : locale.Language) letter = char(std::tolower(static_cast<unsigned char>(letter)));
        locales.push_back(std::move(locale));
    }
    return locales;
}

// Played by a test, every device is an American one, unless the test says otherwise.
struct Device {
    std::vector<Locale> locales = Read(Session::Current().Options().testClock ? "en_US" : FromEnvironment());

    static std::string FromEnvironment() {
        for (auto name : {"LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"})
            if (const char* value = std::getenv(name); value && *value) return value;
        return "";
    }
};

}  // namespace

std::vector<Locale> Locale::SystemLocales() { return Session::Get<Device>().locales; }

const SystemLanguageExtend& RequestSystemLanguage::CurrentSystemLanguage() {
    for (const Locale& locale : Locale::SystemLocales()) {
        if (locale.Language == "zh")
            return SystemLanguageExtend::CreateFrom(locale.Region == "CN" ? "ChineseSimplified" : "ChineseTraditional");
        for (const SystemLanguageExtend& language : SystemLanguageExtend::All())
            if (language.Code == locale.Language) return language;
    }
    return SystemLanguageExtend::English;
}

PLAY_COMMAND("locale", "de_DE[:en_GB...]", [](const PlayWords& words) { Session::Get<Device>().locales = Read(words.at(0)); }, true)
