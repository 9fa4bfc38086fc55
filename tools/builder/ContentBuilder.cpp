/*
 * Builds pictures, texts, sounds and copied files side by side, then lists them in one catalogue.
 * Each part writes its own files through the output and hands back the assets that describe them.
 * The parts must all be done before the catalogue is put together, because pack sizes are taken
 * from what they wrote. The folder's labels are read into the catalogue last, just before it is
 * written.
 */
#include "builder/ContentBuilder.h"

#include <algorithm>
#include <cstring>
#include <functional>
#include <nlohmann/json.hpp>

#include "builder/TextTables.h"
#include "builder/files/Parallel.h"
#include "builder/files/Problem.h"
#include "builder/files/Xml.h"
#include "builder/pictures/PictureBuilder.h"
#include "sound/RenderScore.h"
#include "sound/SoundFile.h"

namespace builder {

namespace fs = std::filesystem;

ContentBuilder::ContentBuilder(const Places& places) : places(places), output(places.output, places.shared) {
    if (!fs::is_directory(places.content)) throw Problem(places.content.string(), 0, "isn't a folder");
    // packs.xml may be absent; packs then stays as its default constructor left it.
    if (Path list = places.content / "packs.xml"; fs::exists(list)) packs = Packs(list);
}

std::vector<std::string> ContentBuilder::Build() {
    std::vector<std::string> remarks;
    // Only BuildTexts touches the remarks, so they need no lock although the parts run at the same
    // time.
    std::vector<std::function<std::vector<Asset>()>> parts = {
        [&] { return PictureBuilder(places, packs, output).Build(); },
        [&] { return BuildTexts(remarks); },
        [&] { return BuildSounds(); },
        [&] { return CopyFiles(); },
    };
    // One slot for each part, so no two threads write to the same vector, and the catalogue gets
    // its assets in the same order whichever part ends first.
    std::vector<std::vector<Asset>> made(parts.size());
    InParallel(parts.size(), [&](size_t i) { made[i] = parts[i](); });

    Catalogue catalogue;
    for (auto& assets : made)
        for (auto& asset : assets) catalogue.Add(std::move(asset));
    // The size is summed from the files in the output, so this can't move above InParallel.
    for (auto& pack : packs.Names()) catalogue.Add({"pack", pack, "packs/" + pack, std::to_string(output.SizeOf("packs/" + pack + "/"))});
    for (auto& file : ReadFiles(places.content, {".txt"})) {
        if (file.path.filename() != "labels.txt") continue;
        // Labels are told by folder without the top one, as text addresses are:
        // "texts/quests/labels.txt" gives "quests/". A folder under neither art/ nor texts/ keeps
        // its whole name.
        std::string folder = file.name.substr(0, file.name.size() - strlen("labels.txt"));
        for (std::string_view top : {"art/", "texts/"})
            if (folder.starts_with(top)) folder.erase(0, top.size());
        catalogue.ReadLabels(file.path, folder);
    }
    output.Write("catalogue.tsv", catalogue.Text());
    output.Finish();
    return remarks;
}

std::vector<Asset> ContentBuilder::BuildTexts(std::vector<std::string>& remarks) {
    Path texts = places.content / "texts";
    std::vector<Asset> assets;
    if (!fs::exists(texts)) return assets;
    auto add = [&](const std::string& address, const std::string& bytes) {
        assets.push_back({"text", address, packs.Place(address) + "texts/" + address + ".bytes", ""});
        output.Write(assets.back().file, bytes);
    };

    // The main texts are loose tables; the tables of a folder below them become one package.
    TextFolder main(texts);
    if (main.languages.empty()) throw Problem((texts / "English.tsv").string(), 0, "is missing");
    // Each main language with its own name for itself. The line is 0 because these rows come from
    // no table; they are packed like any other under the name "i18n".
    std::vector<TextTable::Row> names;
    std::map<std::string, std::string> missing;  // by language, where and how many
    auto tableOf = [&](const TextFolder& folder, const std::string& language, const std::string& where) {
        int count = 0;
        std::string table = folder.Table(language, count);
        // Every entry starts with ", ", so they can be strung together; the remark cuts the first
        // two characters off. Two entries end up as "3 of the main ones, 2 of quests".
        if (count > 0) missing[language] += ", " + std::to_string(count) + " of " + where;
        return table;
    };
    for (auto& [language, table] : main.languages) {
        // Find looks in this table alone, so English doesn't stand in here: a language without the
        // key stops the build.
        auto name = table.Find("language");
        if (!name) throw Problem(table.file, 0, "needs the key \"language\" with the language's own name");
        names.push_back({language, *name, 0});
        add("CorvaneI18n/" + language, tableOf(main, language, "the main ones"));
    }
    add("CorvaneI18n/i18n", TextFolder::Pack(names));

    auto addPackages = [&](const Path& top) {
        // The iterator goes through what is below top, not top itself, so the main tables aren't
        // packed a second time. A folder without tables is skipped, but its subfolders are still
        // visited.
        for (auto& entry : fs::recursive_directory_iterator(top)) {
            if (!entry.is_directory()) continue;
            TextFolder folder(entry.path());
            if (folder.languages.empty()) continue;
            std::vector<std::pair<std::string, std::string>> files{{"i18n", TextFolder::Pack(names)}};
            std::string address = entry.path().lexically_relative(top).generic_string();
            // Goes by the main languages, not by the tables in the folder: a language that has no
            // table here gets one filled with English texts, and each of them counts as missing.
            for (auto& name : names) files.emplace_back(name.key, tableOf(folder, name.key, address));
            add(address, TextFolder::Bundle(files));
        }
    };
    addPackages(texts);
    // Stands before the packages of the tests are added, so what those lack gives no remark.
    for (auto& [language, places] : missing) remarks.push_back(language + " lacks texts, so English ones stand in: " + places.substr(2));
    if (!places.tests.empty()) addPackages(places.tests / "texts");
    return assets;
}

// A sound's address is its name alone, whichever folder it lies in.
std::vector<Asset> ContentBuilder::BuildSounds() {
    auto scores = ReadFiles(places.content, {".score"});
    std::vector<Asset> assets(scores.size());
    InParallel(scores.size(), [&](size_t i) {
        auto& [path, name, text] = scores[i];
        // The key covers the score's text and SOUND_EDITION, so a new edition makes every sound
        // again even if no score changed.
        Path played = output.Made(Hash(text, Hash(SOUND_EDITION)), [&] {
            // RenderScore writes to a file, but Made wants bytes, so the sound takes a detour. The
            // index in the name keeps threads from writing over each other's file.
            Path file = places.output / ".made" / (std::to_string(i) + ".ogg");
            sound::RenderScore(path, file);
            std::string bytes = ReadFile(file);
            fs::remove(file);
            return bytes;
        });
        std::string file = packs.Place(name) + AddressOf(name) + ".ogg";
        output.Place(file, played);
        assets[i] = {"sound", path.stem().string(), file, std::to_string(sound::LengthOfOgg(played)), sound::ScoreLabels(path)};
    });
    return assets;
}

// JSON has no remarks, so the game isn't given the one that says who wrote the file. Its line stays: mistakes are told by line.
static void DropHeading(std::string& json) {
    if (json.starts_with("//")) json.erase(0, json.find('\n'));
}

static void CheckJson(const std::string& text, const std::string& file) {
    try {
        (void)nlohmann::json::parse(text);
    } catch (const nlohmann::json::parse_error& error) {
        // The library's message starts with its own code and position, up to the first ": ". Only
        // the reason after it is kept, since LineAt works out the line from the byte.
        std::string what = error.what();
        throw Problem(file, LineAt(text, error.byte), what.substr(what.find(": ") + 2));
    }
}

// Files that the game reads as they are.
std::vector<Asset> ContentBuilder::CopyFiles() {
    // The first ending that fits wins, so ".skeleton.json" must stand before ".json". Each ending
    // asked of ReadContent below needs an entry here, because the search result is used without a
    // check for "not found".
    static const std::pair<std::string, std::string> kinds[] = {
        {".xml", "template"}, {".skeleton.json", "skeleton"}, {".json", "table"}, {".ttf", "font"}, {".otf", "font"}};
    auto files = places.ReadContent({".xml", ".json", ".ttf", ".otf"});
    std::erase_if(files, [](auto& file) { return file.name.starts_with("art/") || file.name == "packs.xml"; });
    std::vector<Asset> assets(files.size());
    InParallel(files.size(), [&](size_t i) {
        auto& [path, name, text] = files[i];
        if (name.ends_with(".xml")) XmlFile(path.string(), text);
        if (name.ends_with(".json")) {
            // Must come before the check, as the parser takes no remarks by default. It changes
            // the text itself, so the file written below lacks the heading too.
            DropHeading(text);
            CheckJson(text, path.string());
        }
        auto& [ending, kind] = *std::find_if(std::begin(kinds), std::end(kinds), [&](auto& entry) { return name.ends_with(entry.first); });
        assets[i] = {name == "fonts.xml" ? "font" : kind, AddressOf(name), packs.Place(name) + name, ""};
        output.Write(assets[i].file, text);
    }, 32);
    return assets;
}

}  // namespace builder
