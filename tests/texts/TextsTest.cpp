// The texts of content/texts, from the designers' tables through the builder to the game.

#include <gtest/gtest.h>

#include <filesystem>
#include <regex>
#include <set>

#include "builder/ContentBuilder.h"
#include "builder/TextTables.h"
#include "helpers/TestFolder.h"
#include "platform/language/I18n.h"

namespace fs = std::filesystem;

namespace {

// The folder is a member, so it exists, with its icons.json, before the constructor body starts to
// fill it.
struct Built {
    Built() {
        fs::create_directory(folder / "content");
        // The link's target has to be absolute: a relative one would be looked up from the link's
        // own folder, not from the working directory.
        fs::create_directory_symlink(fs::absolute("content/texts"), folder / "content/texts");
        builder::ContentBuilder({folder / "content", folder / "out", folder / "src", folder / "icons.json"}).Build();
    }
    TestFolder folder{{"icons.json", R"({"prefix":"x","icons":{}})"}};
};

// "{0}" and the like, each once.
std::set<std::string> Places(const std::string& text) {
    // A place runs from a brace with a digit to the next closing brace, format included, so "{0}"
    // and "{0:N2}" count as different.
    static const std::regex place(R"(\{\d[^}]*\})");
    return {std::sregex_token_iterator(text.begin(), text.end(), place), {}};
}

}  // namespace

TEST(Texts, EveryTextReachesTheGameInEveryLanguage) {
    Built built;
    // Reads the folder that was just built, so built is declared first and outlives the session.
    Session session({.contentFolder = built.folder / "out", .testClock = true});
    builder::TextFolder written("content/texts");
    const auto& english = written.languages.at("English");
    EXPECT_EQ(I18n::Instance().CurrentHolder().DisplayLanguages.size(), written.languages.size());
    for (auto& [name, table] : written.languages) {
        I18n::Instance().SetLocaleHolder(SystemLanguageExtend::CreateFrom(name, true), false);
        EXPECT_EQ(I18n::Instance().CurrentLanguageExtend().Name, name);
        for (auto& row : english.rows) {
            const std::string* own = table.Find(row.key);
            // Where a language lacks a key, the game is expected to show the English text.
            EXPECT_EQ(I18n::GetText(row.key), own ? *own : row.text);
            if (own) EXPECT_EQ(Places(*own), Places(row.text)) << name << ": " << row.key;
            // Four arguments, enough for the places {0} to {3}.
            EXPECT_NO_THROW(I18n::GetFormattedText(row.key, {1, 2, 3, 4})) << name << ": " << row.key;
        }
    }
}
