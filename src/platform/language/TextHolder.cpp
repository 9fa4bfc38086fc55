#include "platform/language/TextHolder.h"

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"

TextHolder::TextHolder(Load load) : load_(std::move(load)) {
    LanguageTextAsset index(load_("i18n"));
    for (std::string_view name : index.Keys())
        DisplayLanguages[SystemLanguageExtend::CreateFrom(name, true)] = index.Find(name)->value_or("");
}

bool TextHolder::HasMain() { return Session::Get<Assets>().Has<TextPackage>("CorvaneI18n/i18n"); }

// nullptr, and a line in the log, when it is missing or damaged.
static std::shared_ptr<const TextPackage> ReadMain(std::string_view table) {
    auto file = Session::Get<Assets>().Get<TextPackage>("CorvaneI18n/" + std::string(table));
    bool isWhole = file && Guarded("text " + file->address, [&] { LanguageTextAsset texts({file, file->bytes}); });
    return isWhole ? file : nullptr;
}

TextHolder TextHolder::Main() {
    if (!HasMain()) {
        TextHolder none([](std::string_view) { return TextBytes{nullptr, {"QLTA\1\0\0\0", 8}}; });
        none.DisplayLanguages[SystemLanguageExtend::English] = SystemLanguageExtend::English.LocalName;
        return none;
    }
    return TextHolder([](std::string_view name) -> TextBytes {
        auto file = ReadMain(name);
        if (!file && name != "i18n") file = ReadMain(SystemLanguageExtend::English.Name);  // better than no game
        if (!file) throw std::out_of_range("No texts in " + std::string(name));
        return {file, file->bytes};
    });
}

TextHolder::TextHolder(std::shared_ptr<const TextPackage> asset)
    : TextHolder([package = FilePackageTextAsset({asset, asset->bytes})](std::string_view name) {
          return package.GetFile(name == "i18n" || package.Has(name) ? name : SystemLanguageExtend::English.Name);
      }) {}

const std::optional<std::string_view>* TextHolder::FindText(std::string_view stringId, const SystemLanguageExtend& language) {
    if (loaded_ != language) {
        texts_ = LanguageTextAsset(load_(language.Name));
        loaded_ = language;
    }
    return texts_.Find(stringId);
}
