/*
 * Sorts pictures into sheets, draws them, and turns each sheet into atlas pages and the assets
 * that point into them. Build reads the art, adds the enlarged copies and icons that the content
 * names, and only then draws and lays out in parallel. Drawings, descriptions and pages are each
 * asked of the output under a hash of what they depend on, so a change to what a step makes has to
 * show in its key. Show takes the same way of drawing but writes a contact sheet instead.
 */
#include "builder/pictures/PictureBuilder.h"

#include <algorithm>
#include <cstring>
#include <optional>
#include <sstream>

#include "builder/files/Output.h"
#include "builder/files/Packs.h"
#include "builder/files/Parallel.h"
#include "builder/files/Problem.h"
#include "builder/pictures/Atlas.h"
#include "builder/pictures/ContactSheet.h"
#include "builder/pictures/Palettes.h"

namespace builder {

PictureBuilder::PictureBuilder(const Places& places, const Packs& packs, Output& output)
    : places(places), packs(packs), output(output), icons(places.icons) {}

std::vector<Asset> PictureBuilder::Build() {
    std::vector<Picture> art = ReadArt("");
    // Takes a copy, because AddEnlarged still looks up the originals in `art`.
    Sheets sheets = SheetsOf(art);
    AddEnlarged(sheets, art);
    AddIcons(sheets);

    // These point into the sheets, so no sheet may gain or lose pictures from here on.
    std::vector<const Picture*> pictures;
    for (auto& [name, sheet] : sheets)
        for (auto& picture : sheet) pictures.push_back(&picture);
    // The paths are dropped here. BuildSheet asks for the same drawings again by the same keys.
    InParallel(pictures.size(), [&](size_t i) { Draw(*pictures[i]); });

    // Each task writes only its own slot, so no lock is needed and the assets come in the order of
    // the sheets, whichever task ends first.
    std::vector<std::vector<Asset>> made(sheets.size());
    InParallel(sheets.size(), [&](size_t i) {
        auto& [name, sheet] = *std::next(sheets.begin(), long(i));
        made[i] = BuildSheet(name, sheet);
    });
    std::vector<Asset> assets;
    for (auto& some : made) std::move(some.begin(), some.end(), std::back_inserter(assets));
    return assets;
}

std::vector<Picture> PictureBuilder::ReadArt(const std::string& beginning) const {
    Path art = places.content / "art";
    Palettes palettes;
    if (std::filesystem::exists(art / "palettes.xml")) palettes = Palettes(art / "palettes.xml");
    auto files = ReadFiles(art, {".svg"});
    // Keeps a file if either name begins with the other. For "furniture/desk_oak" the file
    // "furniture/desk" must stay, as its palette "oak" may make that picture. An empty beginning
    // keeps all files.
    std::erase_if(files, [&](auto& file) {
        std::string name = AddressOf(file.name);  // and, for some, the name of a palette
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

// The small pictures of one folder share an atlas.
PictureBuilder::Sheets PictureBuilder::SheetsOf(std::vector<Picture> pictures) {
    Sheets sheets;
    for (auto& picture : pictures) {
        // The full name as key gives a picture with its own page a sheet to itself.
        std::string sheet = picture.HasOwnPage() ? picture.name : FolderOf(picture.name);
        sheets[sheet].push_back(std::move(picture));
    }
    return sheets;
}

// Templates and tables name a picture that is seen from close by with its width: "furniture/desk_oak@900". It has a page of
// its own, which takes memory only where it is shown.
void PictureBuilder::AddEnlarged(Sheets& sheets, const std::vector<Picture>& art) const {
    for (auto& file : ReadFiles(places.content, {".xml", ".json"})) {
        const std::string& text = file.text;
        for (size_t at = 1; (at = text.find('@', at)) != text.npos; ++at) {
            // The name starts after the nearest quote, colon, semicolon or blank before the "@".
            // If there is none, npos + 1 wraps to 0, the start of the text.
            size_t start = text.find_last_of("\";: \n", at) + 1;
            auto picture = std::ranges::find(art, text.substr(start, at - start), &Picture::name);
            // An "@" that doesn't follow the name of a picture means something else and is passed
            // over.
            if (picture == art.end()) continue;
            try {
                Picture large = Enlarged(*picture, atoi(text.c_str() + at + 1));
                // Set and not appended, so a size that is named in several places is there once.
                sheets[large.name] = {large};
            } catch (const std::exception& error) {
                throw Problem(file.path.string(), LineAt(text, at), error.what());
            }
        }
    }
}

// In each row a sound, a colon and the icons that have it.
static std::map<std::string, std::string> IconSounds(const Path& file) {
    std::map<std::string, std::string> sounds;
    std::istringstream lines(std::filesystem::exists(file) ? ReadFile(file) : "");
    // The row "click: bed lamp" gives "icon:bed" and "icon:lamp" the sound "click". An icon in two
    // rows gets the later sound.
    for (std::string sound, names; std::getline(lines, sound, ':') && std::getline(lines, names);) {
        std::istringstream words(names);
        for (std::string icon; words >> icon;) sounds["icon:" + icon] = sound;
    }
    return sounds;
}

// Templates, tables, texts and code name icon pictures as "icon:bed" or "icon:bed@400". Each lies in the atlas of the
// folder that holds all its uses.
void PictureBuilder::AddIcons(Sheets& sheets) const {
    struct Use {
        Picture picture;
        std::string folder;
    };
    std::map<std::string, Use> uses;
    auto find = [&](const SourceFile& file, std::string_view remark) {
        const std::string& text = file.text;
        for (size_t at = 0; (at = text.find("icon:", at)) != text.npos; ++at) {
            size_t end = text.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789-@", at + strlen("icon:"));
            std::string name = text.substr(at, end - at), folder = FolderOf(file.name);
            // At the start of the text, at - 1 would wrap around, hence the test. On the first
            // line rfind finds nothing, and npos + 1 is 0.
            size_t lineStart = at == 0 ? 0 : text.rfind('\n', at - 1) + 1;
            bool isRemark = std::string_view(text).substr(lineStart, at - lineStart).find(remark) != text.npos;
            // Passes over a bare "icon:", one that follows a remark sign on its line, and one that
            // is the tail of a longer word.
            if (name == "icon:" || isRemark || (at > 0 && isalnum((unsigned char)text[at - 1]))) continue;

            auto use = uses.find(name);
            if (use == uses.end()) {
                try {
                    use = uses.emplace(name, Use{IconPicture(name, icons), folder}).first;
                } catch (const std::exception& error) {
                    throw Problem(file.path.string(), LineAt(text, at), error.what());
                }
            }
            // Climbs until the folder holds this use too: "rooms/hall" and "rooms/attic" meet in
            // "rooms". The added "/" keeps "rooms/hall2" from counting as inside "rooms/hall". An
            // empty folder stands for no common one, and such icons go to the sheet "icons".
            std::string& common = use->second.folder;
            while (!common.empty() && !(folder + "/").starts_with(common + "/")) common = FolderOf(common);
        }
    };
    for (auto& file : places.ReadContent({".xml", ".json", ".tsv"}))
        if (!file.name.starts_with("art/")) find(file, "<!--");
    for (auto& file : ReadFiles(places.sources, {".h", ".cpp"})) find(file, "//");
    auto sounds = IconSounds(places.content / "art/icon_sounds.txt");
    for (auto& [name, use] : uses) {
        // The size is cut off for the look-up, so "icon:bed@400" sounds like "icon:bed".
        use.picture.sound = sounds[name.substr(0, name.find('@'))];
        sheets[use.folder.empty() ? "icons" : use.folder].push_back(use.picture);
    }
}

Path PictureBuilder::Draw(const Picture& picture) {
    return output.Made(Hash(PICTURE_EDITION, picture.DrawingKey()), [&] { return DrawPicture(picture).Pack(); });
}

std::vector<Asset> PictureBuilder::BuildSheet(const std::string& name, const std::vector<Picture>& pictures) {
    // Chains the keys in order, so a picture that is changed, added, removed or moved gives the
    // sheet another key.
    uint64_t key = Hash(PICTURE_EDITION);
    for (auto& picture : pictures) key = Hash(Hex(picture.Key()), key);

    // Laid out at most once a call, and only if a function handed to output.Made runs. The
    // description and the pages then come from the same layout.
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
        // The find always meets its picture, because the names are part of the key under which the
        // description is kept.
        const std::string& sound = std::ranges::find(pictures, picture, &Picture::name)->sound;
        assets.push_back(
            {"picture", picture, place + page + ".page", numbers, sound.empty() ? std::vector<std::string>{} : std::vector{sound}});
    }
    // Adding the number of the page gives each page of the sheet its own key.
    for (int page = 0; page < pages; ++page)
        output.Place(place + std::to_string(page) + ".page",
                     output.Made(Hash("page", key + uint64_t(page)), [&] { return atlas().pages.at(size_t(page)).Pack(); }));
    return assets;
}

void PictureBuilder::Show(const std::string& beginning, const Path& png) {
    std::vector<Picture> pictures;
    if (beginning.starts_with("icon:")) {
        for (auto& name : icons.Find(beginning.substr(strlen("icon:")))) pictures.push_back(IconPicture("icon:" + name, icons));
    } else {
        pictures = ReadArt(beginning);
        // ReadArt also lets through files whose name is only the start of `beginning`, with all
        // their palettes; those that don't match go here.
        std::erase_if(pictures, [&](auto& picture) { return !picture.name.starts_with(beginning); });
    }
    if (pictures.empty()) throw std::runtime_error("no picture has a name that begins with \"" + beginning + "\"");
    std::vector<Bitmap> drawings(pictures.size());
    InParallel(pictures.size(), [&](size_t i) { drawings[i] = Bitmap::Unpack(ReadFile(Draw(pictures[i]))); });
    WriteContactSheet(pictures, drawings, png);
}

}  // namespace builder
