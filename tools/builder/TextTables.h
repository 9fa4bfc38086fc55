#pragma once
#include <map>
#include <string>
#include <vector>

#include "builder/files/Files.h"

namespace builder {

// The texts of one language as designers write them: a key, a tab and the text in each row.
struct TextTable {
    struct Row {
        std::string key, text;
        int line;
    };
    std::string file;
    std::vector<Row> rows;
    std::map<std::string, size_t, std::less<>> places;

    TextTable() = default;
    explicit TextTable(const Path& path);

    const std::string* Find(std::string_view key) const;
};

// A folder of such tables, one a language. English is complete and stands in wherever another language lacks a text.
class TextFolder {
public:
    explicit TextFolder(const Path& folder);

    // The language table that the game reads, with all keys of the English one; adds up what was missing.
    std::string Table(const std::string& language, int& missing) const;

    // The keys and texts of one language table.
    static std::string Pack(const std::vector<TextTable::Row>& rows);

    // Several tables in one file, under the names of their languages.
    static std::string Bundle(const std::vector<std::pair<std::string, std::string>>& files);

    std::map<std::string, TextTable> languages;
};

}  // namespace builder
