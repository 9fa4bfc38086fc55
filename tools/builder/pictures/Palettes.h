#pragma once
#include <map>
#include <string>

#include "builder/files/Files.h"

namespace builder {

// What the pictures share: the colour words and the filters of content/art/palettes.xml.
class Palettes {
public:
    using Colours = std::map<std::string, std::string, std::less<>>;

    Palettes() = default;
    explicit Palettes(const Path& file);

    // The colours that every picture can name, and the palettes of each family by name.
    Colours common;
    std::map<std::string, std::map<std::string, Colours>> families;

    // SVG filters by id; a picture that names one gets it.
    std::map<std::string, std::string> filters;
};

}  // namespace builder
