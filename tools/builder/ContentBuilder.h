#pragma once
#include <map>
#include <string>
#include <vector>

#include "builder/Catalogue.h"
#include "builder/IconSet.h"
#include "builder/Output.h"
#include "builder/Packs.h"
#include "builder/Picture.h"

namespace builder {

// Turns the folder that designers edit into the folder that the game reads. What didn't change isn't made again.
class ContentBuilder {
public:
    struct Places {
        Path content = "content";
        Path output = "build/content";
        Path sources = "src";  // searched for the icons that code names
        Path icons = "node_modules/@iconify-json/fluent-emoji/icons.json";
    };
    explicit ContentBuilder(const Places& places);

    // Raises with one line for each mistake found, its file and line first. Gives remarks that are worth reading.
    std::vector<std::string> Build();

    // Shows the pictures whose names begin with `beginning`; for "icon:key", the icons that have "key" in their names.
    void ShowPictures(const std::string& beginning, const Path& png);

private:
    struct SourceFile {
        Path path;
        std::string name;  // below its folder
        std::string text;
    };
    using Sheets = std::map<std::string, std::vector<Picture>>;

    static std::vector<SourceFile> ReadFiles(const Path& folder, const std::vector<std::string>& endings);
    std::vector<Picture> ReadArt(const std::string& beginning) const;
    static Sheets SheetsOf(std::vector<Picture> pictures);
    void AddIcons(Sheets& sheets) const;
    Path Draw(const Picture& picture);

    std::vector<Asset> BuildPictures();
    std::vector<Asset> BuildSheet(const std::string& name, const std::vector<Picture>& pictures);
    std::vector<Asset> BuildTexts(std::vector<std::string>& remarks);
    std::vector<Asset> BuildSounds();
    std::vector<Asset> CopyFiles();

    Places places;
    IconSet icons;
    Packs packs;
    Output output;
};

}  // namespace builder
