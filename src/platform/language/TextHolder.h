#pragma once
#include <functional>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "platform/language/LanguageTextAsset.h"
#include "platform/language/SystemLanguageExtend.h"

struct TextPackage;

// Texts that belong together, in several languages. Only the one that was last asked for is in memory.
class TextHolder {
public:
    // The game's own texts. Where there are none it offers English, without a text.
    static TextHolder Main();
    static bool HasMain();
    // Those of a feature. Raises when the package is damaged or names an unknown language.
    explicit TextHolder(std::shared_ptr<const TextPackage> asset);

    const std::optional<std::string_view>* FindText(std::string_view stringId, const SystemLanguageExtend& language);

    // What it offers, with the languages' own names, in the order of its index.
    OrderedMap<SystemLanguageExtend, std::string> DisplayLanguages;

private:
    using Load = std::function<TextBytes(std::string_view name)>;
    explicit TextHolder(Load load);

    Load load_;  // a table by its name
    SystemLanguageExtend loaded_ = SystemLanguageExtend::Unknown;
    LanguageTextAsset texts_;
};
