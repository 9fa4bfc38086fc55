/*
 * Reads tables of keys and texts and packs them into the bytes that the game loads. TextTable
 * reads and checks one file; TextFolder reads all tables of a folder and holds them against the
 * English one. Table fills gaps and passes the rows to Pack, whose results Bundle can join into
 * one file.
 */
#include "builder/TextTables.h"

#include "builder/files/Problem.h"

namespace builder {

namespace fs = std::filesystem;

// Both follow from Pack: a key's length takes one byte, and a text's length plus one takes two, so
// 65534 is the most that fits.
constexpr size_t LONGEST_KEY = 255, LONGEST_TEXT = 65534;

// Lowest byte first: 258 in two bytes becomes 02 01.
static void Append(std::string& bytes, uint32_t number, int size) {
    for (int i = 0; i < size; ++i) bytes += char(number >> 8 * i);
}

TextTable::TextTable(const Path& path) : file(path.string()) {
    std::string all = ReadFile(path);
    int line = 0;
    // Skips a UTF-8 byte order mark, which would otherwise become part of the first key. The last
    // row needs no line break.
    for (size_t start = all.starts_with("\xEF\xBB\xBF") ? 3 : 0, end; start < all.size(); start = end + 1) {
        end = std::min(all.find('\n', start), all.size());
        std::string_view row(all.data() + start, end - start);
        // Counted before empty rows and remarks are skipped, so that mistakes name the line an
        // editor shows.
        ++line;
        if (row.ends_with('\r')) row.remove_suffix(1);
        if (row.empty() || row.starts_with('#')) continue;
        auto fail = [&](const std::string& what) { throw Problem(file, line, what); };

        size_t tab = row.find('\t');
        if (tab == row.npos) fail("a key, a tab and a text are needed");
        Row read{std::string(row.substr(0, tab)), "", line};
        for (size_t i = tab + 1; i < row.size(); ++i) {
            if (row[i] != '\\') {
                read.text += row[i];
                continue;
            }
            // A backslash at the very end of a row reads as if a space followed, and so fails
            // below.
            char next = ++i < row.size() ? row[i] : ' ';
            if (next == 'n') read.text += '\n';
            else if (next == 't') read.text += '\t';
            else if (next == '\\') read.text += '\\';
            else fail("a backslash stands before n (new line), t (tab) or another backslash");
        }
        if (read.key.size() > LONGEST_KEY) fail("the key is longer than 255 bytes");
        if (read.text.size() > LONGEST_TEXT) fail("the text is longer than 65534 bytes");
        // Holds indexes rather than pointers, because rows moves its elements as it grows.
        auto [place, isNew] = places.emplace(read.key, rows.size());
        if (!isNew) fail("\"" + read.key + "\" stands in line " + std::to_string(rows[place->second].line) + " already");
        rows.push_back(std::move(read));
    }
}

// The pointer holds only as long as rows isn't changed. A key with an empty text is found; null
// means that the key is absent.
const std::string* TextTable::Find(std::string_view key) const {
    auto place = places.find(key);
    return place == places.end() ? nullptr : &rows[place->second].text;
}

TextFolder::TextFolder(const Path& folder) {
    for (auto& entry : fs::directory_iterator(folder))
        if (entry.path().extension() == ".tsv") languages.emplace(entry.path().stem().string(), TextTable(entry.path()));
    // A folder without tables is no mistake, but callers must look at languages before they call
    // Table, which throws without English.
    if (languages.empty()) return;
    if (!languages.contains("English")) throw Problem(folder.string(), 0, "needs an English.tsv, which has every text");
    const TextTable& english = languages["English"];
    for (auto& [language, table] : languages)
        for (auto& row : table.rows)
            if (!english.Find(row.key)) throw Problem(table.file, row.line, "\"" + row.key + "\" isn't in " + english.file);
}

std::string TextFolder::Table(const std::string& language, int& missing) const {
    auto table = languages.find(language);
    // A copy, so the English texts can be overwritten. Keys and order stay English in every
    // language. If 7 of 10 keys are translated, missing grows by 3; for an unknown language, by
    // 10.
    auto rows = languages.at("English").rows;
    for (auto& row : rows) {
        auto text = table == languages.end() ? nullptr : table->second.Find(row.key);
        if (text) row.text = *text;
        else ++missing;
    }
    return Pack(rows);
}

// Each row is a zero byte, the key's length, the text's length plus one, the key and the text.
// "ok" with "Yes" gives 00 02 04 00, then "okYes".
std::string TextFolder::Pack(const std::vector<TextTable::Row>& rows) {
    std::string bytes = "QLTA";
    Append(bytes, 1, 4);
    for (auto& row : rows) {
        Append(bytes, 0, 1);
        Append(bytes, uint32_t(row.key.size()), 1);
        Append(bytes, uint32_t(row.text.size() + 1), 2);
        bytes += row.key + row.text;
    }
    return bytes;
}

// The index holds sizes but no offsets, so names and data must stay in the same order: after a
// first file of 10 bytes, the second starts at 10 in the data.
std::string TextFolder::Bundle(const std::vector<std::pair<std::string, std::string>>& files) {
    std::string index, data;
    for (auto& [name, bytes] : files) {
        Append(index, uint32_t(bytes.size()), 4);
        // Language names are shorter than 128 bytes, so their length takes one.
        Append(index, uint32_t(name.size()), 1);
        index += name;
        data += bytes;
    }
    std::string bundle = "CSFP";
    Append(bundle, 1, 4);
    Append(bundle, uint32_t(index.size()), 4);
    return bundle + index + data;
}

}  // namespace builder
