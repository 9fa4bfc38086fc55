#include "builder/ContentBuilder.h"

#include <algorithm>

#include "builder/ContactSheet.h"
#include "builder/Parallel.h"
#include "builder/Problem.h"

namespace builder {

namespace fs = std::filesystem;

ContentBuilder::ContentBuilder(const Places& places)
    : places(places), icons(places.icons), drawings(places.output / ".drawings") {}

std::vector<Picture> ContentBuilder::ReadArt(const std::string& beginning) const {
    Path art = places.content / "art";
    Palettes palettes;
    if (fs::exists(art / "palettes.xml")) palettes = Palettes(art / "palettes.xml");
    std::vector<std::pair<Path, std::string>> files;
    for (auto& entry : fs::recursive_directory_iterator(art)) {
        std::string name = Path(entry.path()).replace_extension().lexically_relative(art).generic_string();
        if (entry.path().extension() == ".svg" && (name.starts_with(beginning) || beginning.starts_with(name)))
            files.emplace_back(entry.path(), name);
    }
    std::sort(files.begin(), files.end());
    std::vector<std::vector<Picture>> read(files.size());
    InParallel(files.size(), [&](size_t i) { read[i] = ReadPictures(files[i].first, files[i].second, palettes, icons); });
    std::vector<Picture> pictures;
    for (auto& some : read) std::move(some.begin(), some.end(), std::back_inserter(pictures));
    return pictures;
}

void ContentBuilder::ShowSheet(const std::string& sheet, const Path& png) {
    auto pictures = ReadArt(sheet);
    std::vector<const Picture*> shown;
    for (auto& picture : pictures)
        if (picture.name.starts_with(sheet)) shown.push_back(&picture);
    if (shown.empty()) throw Problem((places.content / "art").string(), 0, "has no picture whose name begins with \"" + sheet + "\"");
    drawings.Draw(shown);
    WriteContactSheet(shown, drawings, png);
}

}  // namespace builder
