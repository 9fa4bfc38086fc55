#pragma once
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// A table or package of texts that can't be read.
class BadLanguageTextAsset : public std::runtime_error {
public:
    BadLanguageTextAsset() : std::runtime_error("LanguageTextAsset not supported.") {}
};

// Bytes and whoever keeps them in memory.
struct TextBytes {
    std::shared_ptr<const void> owner;
    std::string_view bytes;
};

// The texts of one language by key, as the content builder wrote them. They stay where they were read.
class LanguageTextAsset {
public:
    LanguageTextAsset() = default;
    // Raises BadLanguageTextAsset. A table of a later version reads as empty.
    explicit LanguageTextAsset(TextBytes bytes);

    // In the order of the table.
    const std::vector<std::string_view>& Keys() const { return keys_; }
    // nullptr when there is no such key. A key may be there without a text.
    const std::optional<std::string_view>* Find(std::string_view key) const {
        auto found = texts_.find(key);
        return found == texts_.end() ? nullptr : &found->second;
    }

private:
    std::shared_ptr<const void> owner_;
    std::vector<std::string_view> keys_;
    std::unordered_map<std::string_view, std::optional<std::string_view>> texts_;
};

// Several tables in one file, by name.
class FilePackageTextAsset {
public:
    // Raises BadLanguageTextAsset. A package of a later version reads as empty.
    explicit FilePackageTextAsset(TextBytes bytes);

    // Raises std::out_of_range for an unknown name.
    TextBytes GetFile(std::string_view name) const;
    bool Has(std::string_view name) const { return files_.contains(name); }

private:
    std::shared_ptr<const void> owner_;
    std::unordered_map<std::string_view, std::string_view> files_;
};
