#include "builder/ContentBuilder.h"

#include <algorithm>
#include <cstring>
#include <functional>
#include <nlohmann/json.hpp>
#include <optional>
#include <sstream>

#include "builder/Atlas.h"
#include "builder/ContactSheet.h"
#include "builder/Palettes.h"
#include "builder/Parallel.h"
#include "builder/Problem.h"
#include "builder/TextTables.h"
#include "builder/Xml.h"

namespace builder {

namespace fs = std::filesystem;

static std::string WithoutEnding(const std::string& name) { return Path(name).replace_extension().generic_string(); }

static std::string FolderOf(const std::string& name) { return Path(name).parent_path().generic_string(); }

ContentBuilder::ContentBuilder(const Places& places) : places(places), icons(places.icons), output(places.output) {
    if (Path list = places.content / "packs.xml"; fs::exists(list)) packs = Packs(list);
}

std::vector<std::string> ContentBuilder::Build() {
    std::vector<std::string> remarks;
    std::vector<std::function<std::vector<Asset>()>> parts = {
        [&] { return BuildPictures(); },
        [&] { return BuildTexts(remarks); },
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
        std::string name = WithoutEnding(file.name);
        return !name.starts_with(beginning) && !beginning.starts_with(name);
    });
    std::vector<std::vector<Picture>> read(files.size());
    InParallel(files.size(), [&](size_t i) {
        read[i] = ReadPictures(files[i].path.string(), files[i].text, WithoutEnding(files[i].name), palettes, icons);
    }, 8);
    std::vector<Picture> pictures;
    for (auto& some : read) std::move(some.begin(), some.end(), std::back_inserter(pictures));
    return pictures;
}

// Templates, tables, texts and code name icon pictures as "icon:bed" or "icon:bed@400". Each lies in the atlas of the
// folder that holds all its uses.
void ContentBuilder::AddIcons(Sheets& sheets) const {
    std::map<std::string, std::string> folders;
    auto find = [&](const std::vector<SourceFile>& files) {
        for (auto& file : files) {
            for (size_t at = 0; (at = file.text.find("icon:", at)) != file.text.npos;) {
                size_t start = at;
                at += 5;
                while (at < file.text.size() && (islower((unsigned char)file.text[at]) || isdigit((unsigned char)file.text[at]) || file.text[at] == '-')) ++at;
                std::string icon = file.text.substr(start + 5, at - start - 5);
                if (icon.empty() || (start > 0 && isalnum((unsigned char)file.text[start - 1]))) continue;
                if (!icons.Has(icon)) throw Problem(file.path.string(), LineAt(file.text, start), "there is no icon \"" + icon + "\"");
                if (at < file.text.size() && file.text[at] == '@')
                    for (++at; at < file.text.size() && isdigit((unsigned char)file.text[at]);) ++at;
                auto [use, isNew] = folders.emplace(file.text.substr(start, at - start), FolderOf(file.name));
                while (!isNew && !(FolderOf(file.name) + "/").starts_with(use->second + "/") && !use->second.empty()) use->second = FolderOf(use->second);
            }
        }
    };
    auto files = ReadFiles(places.content, {".xml", ".json", ".tsv", ".txt"});
    std::erase_if(files, [](auto& file) { return file.name.starts_with("art/"); });
    find(files);
    find(ReadFiles(places.sources, {".h", ".cpp"}));
    for (auto& [icon, folder] : folders) sheets[folder.empty() ? "icons" : folder].push_back(IconPicture(icon, icons));
}

Path ContentBuilder::Draw(const Picture& picture) {
    return output.Made(picture.DrawingKey(), [&] { return DrawPicture(picture).Pack(); });
}

std::vector<Asset> ContentBuilder::BuildPictures() {
    Sheets sheets;
    for (auto& picture : ReadArt("")) sheets[picture.HasOwnPage() ? picture.name : FolderOf(picture.name)].push_back(picture);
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
    uint64_t key = 0;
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

std::vector<Asset> ContentBuilder::CopyFiles() {
    static const std::map<std::string, std::string> kinds = {
        {".xml", "template"}, {".json", "table"}, {".ttf", "font"}, {".otf", "font"}, {".ogg", "sound"}};
    std::vector<std::string> endings;
    for (auto& [ending, kind] : kinds) endings.push_back(ending);
    auto files = ReadFiles(places.content, endings);
    std::erase_if(files, [](auto& file) { return file.name.starts_with("art/") || file.name.starts_with("texts/") || file.name == "packs.xml"; });
    std::vector<Asset> assets(files.size());
    InParallel(files.size(), [&](size_t i) {
        auto& [path, name, text] = files[i];
        if (path.extension() == ".xml") XmlFile(path.string(), text);
        if (path.extension() == ".json") {
            try {
                (void)nlohmann::json::parse(text);
            } catch (const nlohmann::json::parse_error& error) {
                std::string what = error.what();
                throw Problem(path.string(), LineAt(text, error.byte), what.substr(what.find(": ") + 2));
            }
        }
        assets[i] = {kinds.at(path.extension()), WithoutEnding(name), packs.Place(name) + name, ""};
        output.Write(assets[i].file, text);
    }, 32);
    return assets;
}

void ContentBuilder::ShowPictures(const std::string& beginning, const Path& png) {
    auto pictures = ReadArt(beginning);
    std::erase_if(pictures, [&](auto& picture) { return !picture.name.starts_with(beginning); });
    if (pictures.empty()) throw Problem((places.content / "art").string(), 0, "no picture has a name that begins with \"" + beginning + "\"");
    std::vector<Bitmap> drawings(pictures.size());
    InParallel(pictures.size(), [&](size_t i) { drawings[i] = Bitmap::Unpack(ReadFile(Draw(pictures[i]))); });
    WriteContactSheet(pictures, drawings, png);
}

}  // namespace builder
