#include "builder/ContentBuilder.h"

#include <algorithm>
#include <cstring>
#include <functional>
#include <nlohmann/json.hpp>
#include <optional>
#include <regex>
#include <sstream>

#include "builder/Atlas.h"
#include "builder/ContactSheet.h"
#include "builder/Palettes.h"
#include "builder/Parallel.h"
#include "builder/Problem.h"
#include "builder/TextTables.h"
#include "builder/Xml.h"
#include "sound/RenderScore.h"
#include "sound/SoundFile.h"

namespace builder {

namespace fs = std::filesystem;

// Its name up to the first dot, with the folders.
static std::string AddressOf(const std::string& file) { return file.substr(0, file.find('.', file.rfind('/') + 1)); }

static std::string FolderOf(const std::string& name) { return Path(name).parent_path().generic_string(); }

ContentBuilder::ContentBuilder(const Places& places) : places(places), icons(places.icons), output(places.output) {
    if (Path list = places.content / "packs.xml"; fs::exists(list)) packs = Packs(list);
}

std::vector<std::string> ContentBuilder::Build() {
    std::vector<std::string> remarks;
    std::vector<std::function<std::vector<Asset>()>> parts = {
        [&] { return BuildPictures(); },
        [&] { return BuildTexts(remarks); },
        [&] { return BuildSounds(); },
        [&] { return CopyFiles(); },
    };
    std::vector<std::vector<Asset>> made(parts.size());
    InParallel(parts.size(), [&](size_t i) { made[i] = parts[i](); });

    Catalogue catalogue;
    for (auto& assets : made)
        for (auto& asset : assets) catalogue.Add(std::move(asset));
    for (auto& pack : packs.Names()) catalogue.Add({"pack", pack, "packs/" + pack, std::to_string(output.SizeOf("packs/" + pack))});
    for (auto& file : ReadFiles(places.content, {".txt"})) {
        if (file.path.filename() != "labels.txt") continue;
        std::string folder = file.name.substr(0, file.name.size() - strlen("labels.txt"));
        for (std::string_view top : {"art/", "texts/"})
            if (folder.starts_with(top)) folder.erase(0, top.size());
        catalogue.ReadLabels(file.path, folder);
    }
    output.Write("catalogue.tsv", catalogue.Text());
    output.RemoveOthers();
    return remarks;
}

std::vector<ContentBuilder::SourceFile> ContentBuilder::ReadFiles(const Path& folder, const std::vector<std::string>& endings) {
    std::vector<SourceFile> files;
    if (!fs::exists(folder)) return files;
    for (auto& entry : fs::recursive_directory_iterator(folder))
        if (std::find(endings.begin(), endings.end(), entry.path().extension()) != endings.end())
            files.push_back({entry.path(), entry.path().lexically_relative(folder).generic_string()});
    std::sort(files.begin(), files.end(), [](auto& a, auto& b) { return a.name < b.name; });
    InParallel(files.size(), [&](size_t i) { files[i].text = ReadFile(files[i].path); }, 32);
    return files;
}

std::vector<Picture> ContentBuilder::ReadArt(const std::string& beginning) const {
    Path art = places.content / "art";
    Palettes palettes;
    if (fs::exists(art / "palettes.xml")) palettes = Palettes(art / "palettes.xml");
    auto files = ReadFiles(art, {".svg"});
    std::erase_if(files, [&](auto& file) {
        std::string name = AddressOf(file.name);
        return !name.starts_with(beginning) && !beginning.starts_with(name);
    });
    std::vector<std::vector<Picture>> read(files.size());
    InParallel(files.size(), [&](size_t i) {
        read[i] = ReadPictures(files[i].path.string(), files[i].text, AddressOf(files[i].name), palettes, icons);
    }, 8);
    std::vector<Picture> pictures;
    for (auto& some : read) std::move(some.begin(), some.end(), std::back_inserter(pictures));
    return pictures;
}

// Templates, tables, texts and code name icon pictures as "icon:bed" or "icon:bed@400". Each lies in the atlas of the
// folder that holds all its uses.
void ContentBuilder::AddIcons(Sheets& sheets) const {
    static const std::regex reference(R"(\bicon:([a-z0-9-]+)(?:@([0-9]+))?)");
    std::map<std::string, std::string> folders;
    auto find = [&](const SourceFile& file, std::string_view remark) {
        for (size_t at = 0; (at = file.text.find("icon:", at)) != file.text.npos; ++at) {
            std::smatch found;
            auto flags = std::regex_constants::match_continuous | (at > 0 ? std::regex_constants::match_prev_avail : std::regex_constants::match_default);
            if (!std::regex_search(file.text.begin() + long(at), file.text.end(), found, reference, flags)) continue;
            std::string_view before = std::string_view(file.text).substr(0, at);
            if (before.substr(before.rfind('\n') + 1).find(remark) != before.npos) continue;
            auto fail = [&](const std::string& what) { throw Problem(file.path.string(), LineAt(file.text, at), what); };
            if (!icons.Has(found.str(1))) fail("there is no icon \"" + found.str(1) + "\"");
            if (found[2].matched && (found.length(2) > 4 || std::stoi(found.str(2)) < 8 || std::stoi(found.str(2)) > LARGEST_PAGE))
                fail("an icon can be 8 to " + std::to_string(LARGEST_PAGE) + " wide");
            auto [use, isNew] = folders.emplace(found.str(), FolderOf(file.name));
            while (!(FolderOf(file.name) + "/").starts_with(use->second.empty() ? "" : use->second + "/")) use->second = FolderOf(use->second);
        }
    };
    for (auto& file : ReadFiles(places.content, {".xml", ".json", ".tsv"}))
        if (!file.name.starts_with("art/")) find(file, "<!--");
    for (auto& file : ReadFiles(places.sources, {".h", ".cpp"})) find(file, "//");
    for (auto& [icon, folder] : folders) sheets[folder.empty() ? "icons" : folder].push_back(IconPicture(icon, icons));
}

Path ContentBuilder::Draw(const Picture& picture) {
    return output.Made(Hash(PICTURE_EDITION, picture.DrawingKey()), [&] { return DrawPicture(picture).Pack(); });
}

// Pictures of one folder share an atlas. Where they don't fit on one page, each palette gets an atlas of its own: a scene
// shows few palettes, and only their pages take memory. Half of what is drawn counts as transparent rim.
ContentBuilder::Sheets ContentBuilder::SheetsOf(std::vector<Picture> pictures) {
    std::map<std::string, double> pages;
    for (auto& picture : pictures) pages[FolderOf(picture.name)] += double(picture.width) * picture.height / LARGEST_PAGE / LARGEST_PAGE;
    Sheets sheets;
    for (auto& picture : pictures) {
        std::string sheet = picture.HasOwnPage() ? picture.name : FolderOf(picture.name);
        if (!picture.HasOwnPage() && !picture.palette.empty() && pages[sheet] > 2) sheet += "_" + picture.palette;
        sheets[sheet].push_back(std::move(picture));
    }
    return sheets;
}

std::vector<Asset> ContentBuilder::BuildPictures() {
    Sheets sheets = SheetsOf(ReadArt(""));
    AddIcons(sheets);

    std::vector<const Picture*> pictures;
    for (auto& [name, sheet] : sheets)
        for (auto& picture : sheet) pictures.push_back(&picture);
    InParallel(pictures.size(), [&](size_t i) { Draw(*pictures[i]); });

    std::vector<std::vector<Asset>> made(sheets.size());
    InParallel(sheets.size(), [&](size_t i) {
        auto& [name, sheet] = *std::next(sheets.begin(), long(i));
        made[i] = BuildSheet(name, sheet);
    });
    std::vector<Asset> assets;
    for (auto& some : made) std::move(some.begin(), some.end(), std::back_inserter(assets));
    return assets;
}

std::vector<Asset> ContentBuilder::BuildSheet(const std::string& name, const std::vector<Picture>& pictures) {
    uint64_t key = Hash(PICTURE_EDITION);
    for (auto& picture : pictures) key = Hash(Hex(picture.Key()), key);

    std::optional<Atlas> laidOut;
    auto atlas = [&]() -> Atlas& {
        if (!laidOut) {
            std::vector<Bitmap> drawings;
            for (auto& picture : pictures) drawings.push_back(Bitmap::Unpack(ReadFile(Draw(picture))));
            laidOut = LayOut(pictures, drawings);
        }
        return *laidOut;
    };
    // One line a picture: its name, a tab, its page, a tab, its numbers.
    std::istringstream lines(ReadFile(output.Made(key, [&] { return atlas().Describe(); })));
    std::vector<Asset> assets;
    std::string place = packs.Place(name) + "atlas/" + name + "-";
    int pages = 0;
    for (std::string picture, page, numbers; std::getline(lines, picture, '\t');) {
        std::getline(lines, page, '\t');
        std::getline(lines, numbers);
        pages = std::max(pages, std::stoi(page) + 1);
        assets.push_back({"picture", picture, place + page + ".page", numbers});
    }
    for (int page = 0; page < pages; ++page)
        output.Place(place + std::to_string(page) + ".page",
                     output.Made(Hash("page", key + uint64_t(page)), [&] { return atlas().pages.at(size_t(page)).Pack(); }));
    return assets;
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
    std::vector<TextTable::Row> names;
    std::map<std::string, int> missing;
    for (auto& [language, table] : main.languages) {
        auto name = table.Find("language");
        if (!name) throw Problem(table.file, 0, "needs the key \"language\" with the language's own name");
        names.push_back({language, *name, 0});
        add("CorvaneI18n/" + language, main.Table(language, missing[language]));
    }
    add("CorvaneI18n/i18n", TextFolder::Pack(names));

    for (auto& entry : fs::recursive_directory_iterator(texts)) {
        if (!entry.is_directory()) continue;
        TextFolder folder(entry.path());
        if (folder.languages.empty()) continue;
        std::vector<std::pair<std::string, std::string>> files{{"i18n", TextFolder::Pack(names)}};
        for (auto& name : names) files.emplace_back(name.key, folder.Table(name.key, missing[name.key]));
        add(entry.path().lexically_relative(texts).generic_string(), TextFolder::Bundle(files));
    }
    for (auto& [language, count] : missing)
        if (count > 0) remarks.push_back(language + " lacks " + std::to_string(count) + " texts; the English ones stand in");
    return assets;
}

// A sound's address is its name alone, whichever folder it lies in.
std::vector<Asset> ContentBuilder::BuildSounds() {
    auto scores = ReadFiles(places.content, {".score"});
    std::vector<Asset> assets(scores.size());
    InParallel(scores.size(), [&](size_t i) {
        auto& [path, name, text] = scores[i];
        Path played = output.Made(Hash(text, Hash(SOUND_EDITION)), [&] {
            Path file = places.output / ".made" / (path.stem().string() + ".ogg");
            fs::create_directories(file.parent_path());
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

static void CheckJson(const std::string& text, const std::string& file) {
    try {
        (void)nlohmann::json::parse(text);
    } catch (const nlohmann::json::parse_error& error) {
        std::string what = error.what();
        throw Problem(file, LineAt(text, error.byte), what.substr(what.find(": ") + 2));
    }
}

// Files that the game reads as they are.
std::vector<Asset> ContentBuilder::CopyFiles() {
    static const std::pair<std::string, std::string> kinds[] = {
        {"/fonts.xml", "font"}, {".xml", "template"}, {".skeleton.json", "skeleton"}, {".json", "table"}, {".ttf", "font"}, {".otf", "font"}};
    auto files = ReadFiles(places.content, {".xml", ".json", ".ttf", ".otf"});
    std::erase_if(files, [](auto& file) { return file.name.starts_with("art/") || file.name == "packs.xml"; });
    std::vector<Asset> assets(files.size());
    InParallel(files.size(), [&](size_t i) {
        auto& [path, name, text] = files[i];
        if (name.ends_with(".xml")) XmlFile(path.string(), text);
        if (name.ends_with(".json")) CheckJson(text, path.string());
        auto& [ending, kind] = *std::find_if(std::begin(kinds), std::end(kinds), [&](auto& entry) { return ("/" + name).ends_with(entry.first); });
        assets[i] = {name == "fonts.xml" ? "font" : kind, AddressOf(name), packs.Place(name) + name, ""};
        output.Write(assets[i].file, text);
    }, 32);
    return assets;
}

void ContentBuilder::ShowPictures(const std::string& beginning, const Path& png) {
    std::vector<Picture> pictures;
    if (beginning.starts_with("icon:")) {
        for (auto& name : icons.Find(beginning.substr(strlen("icon:")))) pictures.push_back(IconPicture("icon:" + name, icons));
    } else {
        pictures = ReadArt(beginning);
        std::erase_if(pictures, [&](auto& picture) { return !picture.name.starts_with(beginning); });
    }
    if (pictures.empty()) throw std::runtime_error("no picture has a name that begins with \"" + beginning + "\"");
    std::vector<Bitmap> drawings(pictures.size());
    InParallel(pictures.size(), [&](size_t i) { drawings[i] = Bitmap::Unpack(ReadFile(Draw(pictures[i]))); });
    WriteContactSheet(pictures, drawings, png);
}

}  // namespace builder
