#pragma once
#include <string>
#include <vector>

#include "cases/engine/records/DecodeCommon.h"
#include "engine/assets/AssetKind.h"
#include "platform/language/I18n.h"

// Makes these the English texts of the running case.
inline void UseCaseTexts(const std::vector<std::pair<std::string, std::string>>& texts) {
    auto number = [](size_t value, int size) {
        std::string bytes;
        for (int i = 0; i < size; ++i) bytes += static_cast<char>(value >> 8 * i);
        return bytes;
    };
    auto table = [&](const std::vector<std::pair<std::string, std::string>>& rows) {
        std::string bytes("QLTA\1\0\0\0", 8);
        for (auto& [key, text] : rows) bytes += number(0, 1) + number(key.size(), 1) + number(text.size() + 1, 2) + key + text;
        return bytes;
    };
    std::string index, data;
    for (auto& [name, bytes] : {std::pair("i18n", table({{"English", "English"}})), std::pair("English", table(texts))})
        index += number(bytes.size(), 4) + number(std::string(name).size(), 1) + name, data += bytes;
    std::string package = std::string("CSFP\1\0\0\0", 8) + number(index.size(), 4) + index + data;
    I18n::Instance().AddExt(cases::DecodeCommon::LANGUAGE_DECODE, std::make_shared<TextPackage>(TextPackage{"case", package}));
}
