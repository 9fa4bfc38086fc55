#pragma once
#include <map>
#include <string>
#include <vector>

#include "builder/files/Catalogue.h"
#include "builder/files/Places.h"
#include "builder/pictures/IconSet.h"
#include "builder/pictures/Picture.h"

namespace builder {

class Output;
class Packs;

// Draws the pictures of content/art/ and the icons that are used, and gathers them in atlases.
class PictureBuilder {
public:
    PictureBuilder(const Places& places, const Packs& packs, Output& output);

    std::vector<Asset> Build();

    // Shows the pictures whose names begin with `beginning`; for "icon:key", the icons that have "key" in their names.
    void Show(const std::string& beginning, const Path& png);

private:
    using Sheets = std::map<std::string, std::vector<Picture>>;

    std::vector<Picture> ReadArt(const std::string& beginning) const;
    static Sheets SheetsOf(std::vector<Picture> pictures);
    void AddEnlarged(Sheets& sheets, const std::vector<Picture>& art) const;
    void AddIcons(Sheets& sheets) const;
    Path Draw(const Picture& picture);
    std::vector<Asset> BuildSheet(const std::string& name, const std::vector<Picture>& pictures);

    const Places& places;
    const Packs& packs;
    Output& output;
    IconSet icons;
};

}  // namespace builder
