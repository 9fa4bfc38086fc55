#pragma once
#include <string>
#include <vector>

#include "platform/language/SystemLanguageExtend.h"

// A language and region that the player has set on the device.
struct Locale {
    std::string Region;    // "DE"; may be empty
    std::string Language;  // "de"
    std::string Code() const { return Language + Region; }
    bool operator==(const Locale&) const = default;

    // What the player prefers comes first.
    static std::vector<Locale> SystemLocales();
};

namespace RequestSystemLanguage {
// The first language of the locales that the game knows; English when it knows none.
const SystemLanguageExtend& CurrentSystemLanguage();
}  // namespace RequestSystemLanguage
