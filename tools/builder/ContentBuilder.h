#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "builder/Files.h"
#include "builder/IconSet.h"
#include "builder/Picture.h"
#include "builder/PictureCache.h"

namespace builder {

// Turns the folder that designers edit into the folder that the game reads.
class ContentBuilder {
public:
    struct Places {
        Path content = "content";
        Path output = "build/content";
        Path sources = "src";
        Path icons = "node_modules/@iconify-json/fluent-emoji/icons.json";
    };
    explicit ContentBuilder(const Places& places);

    // Shows the pictures whose names begin with `sheet`.
    void ShowSheet(const std::string& sheet, const Path& png);

private:
    std::vector<Picture> ReadArt(const std::string& beginning) const;

    Places places;
    IconSet icons;
    PictureCache drawings;
};

}  // namespace builder
