#include "platform/language/LanguageTextAsset.h"

#include <cstdint>
#include <cstring>

namespace {

// Takes one thing after the other off the front. What goes beyond the end makes the whole file a bad one.
struct Reader {
    std::string_view rest;

    std::string_view Text(size_t length) {
        if (length > rest.size()) throw BadLanguageTextAsset();
        std::string_view text = rest.substr(0, length);
        rest.remove_prefix(length);
        return text;
    }
    template <class T>
    T Number() {
        T number;
        std::memcpy(&number, Text(sizeof number).data(), sizeof number);
        return number;
    }
    // In groups of seven bits, the lowest first.
    size_t Length() {
        size_t length = 0;
        for (int shift = 0; shift < 35; shift += 7) {
            auto part = Number<uint8_t>();
            length |= size_t(part & 0x7F) << shift;
            if (part < 0x80) return length;
        }
        throw BadLanguageTextAsset();
    }
    // Whether this is a file of that kind, of a version that can be read.
    bool Header(std::string_view kind) {
        if (Text(4) != kind) throw BadLanguageTextAsset();
        return Number<uint32_t>() < 2;
    }
};

}  // namespace

LanguageTextAsset::LanguageTextAsset(TextBytes bytes) : owner_(std::move(bytes.owner)) {
    Reader reader{bytes.bytes};
    if (!reader.Header("QLTA")) return;
    while (!reader.rest.empty()) {
        auto isSkipped = reader.Number<uint8_t>();
        auto keyLength = reader.Number<uint8_t>();
        auto textLength = reader.Number<uint16_t>();  // and one; 0 for a key without a text
        if (isSkipped) continue;
        std::string_view key = reader.Text(keyLength);
        std::optional<std::string_view> text;
        if (textLength) text = reader.Text(textLength - 1);
        if (texts_.insert_or_assign(key, text).second) keys_.push_back(key);
    }
}

FilePackageTextAsset::FilePackageTextAsset(TextBytes bytes) : owner_(std::move(bytes.owner)) {
    Reader reader{bytes.bytes};
    if (!reader.Header("CSFP")) return;
    Reader index{reader.Text(reader.Number<uint32_t>())};
    while (!index.rest.empty()) {
        auto length = index.Number<int32_t>();
        if (length < 0) throw BadLanguageTextAsset();
        std::string_view name = index.Text(index.Length());
        files_.insert_or_assign(name, reader.Text(size_t(length)));
    }
}

TextBytes FilePackageTextAsset::GetFile(std::string_view name) const {
    auto found = files_.find(name);
    if (found == files_.end()) throw std::out_of_range("No texts in " + std::string(name));
    return {owner_, found->second};
}
