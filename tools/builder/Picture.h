#pragma once
#include <array>
#include <map>
#include <string>
#include <vector>

#include "builder/Files.h"

namespace builder {

class IconSet;

// One picture to draw: a whole SVG text, icons and colours in place, and what the game must know of it.
struct Picture {
    std::string name;
    std::string svg;
    std::string file;
    int width = 0, height = 0;
    std::array<float, 4> border{};         // left, bottom, right, top
    std::array<float, 2> pivot{0.5f, 0.5f};
    bool ownPage = false;

    uint64_t DrawingKey() const;
    uint64_t Key() const;
};

// The colour words and the filters of content/art/palettes.xml.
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

// What an SVG file under content/art/ describes: one picture, or one for each palette of its family.
std::vector<Picture> ReadPictures(const Path& file, const std::string& name, const Palettes& palettes, const IconSet& icons);

// "icon:bed" or "icon:bed@400".
Picture IconPicture(const std::string& name, const IconSet& icons);

}  // namespace builder
