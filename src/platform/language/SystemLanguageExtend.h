#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

// A language that texts can be in. Two are the same when their flags are.
struct SystemLanguageExtend {
    int Flag = UNKNOWN;     // its number in the settings
    std::string_view Name;  // of its text tables
    std::string_view LocalName;
    std::string_view Code;  // of the device's locales

    static constexpr int UNKNOWN = 42;
    static constexpr int SysFlagSeparator = 0xF000000;  // further ones have higher flags
    static constexpr int ExtHindi = SysFlagSeparator + 1, ExtMalay = SysFlagSeparator + 2;

    static std::span<const SystemLanguageExtend> All();
    // Unknown for a number or name that no language has.
    static const SystemLanguageExtend& Of(int flag);
    static const SystemLanguageExtend& CreateFrom(std::string_view name, bool throwErrorName = false);

    bool operator==(const SystemLanguageExtend& other) const { return Flag == other.Flag; }

    static const SystemLanguageExtend &English, &Arabic, &Thai, &Unknown;
};

template <>
struct std::hash<SystemLanguageExtend> {
    size_t operator()(const SystemLanguageExtend& language) const { return size_t(language.Flag); }
};
