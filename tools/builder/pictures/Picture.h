#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "builder/files/Files.h"

namespace builder {

class IconSet;
class Palettes;
struct Bitmap;

// One picture to draw: a whole SVG text, icons and colours in place, and what the game must know of it.
struct Picture {
    std::string name;
    std::string svg;
    std::string file;
    std::string palette;
    int width = 0, height = 0;
    std::array<float, 4> border{};  // left, bottom, right, top
    std::array<float, 2> pivot{0.5f, 0.5f};
    bool ownPage = false;
    std::string sound;  // under a finger

    uint64_t DrawingKey() const;
    uint64_t Key() const;

    // Large pictures, and those whose texture repeats, share no page with others.
    // Memory goes by pages, so only small pictures share one: a scene then pays for little more than it shows.
    bool HasOwnPage() const { return ownPage || width * height > 128 * 128; }
};

// What an SVG file under content/art/ describes: one picture, or one for each palette of its family.
std::vector<Picture> ReadPictures(const std::string& file, const std::string& text, const std::string& name, const Palettes& palettes,
                                  const IconSet& icons);

// "icon:bed" or "icon:bed@400". Raises when there is no such icon.
Picture IconPicture(const std::string& name, const IconSet& icons);

// The same drawing at another width, named "room/door@600".
Picture Enlarged(const Picture& picture, int width);

// Raises Problem with the line of the picture's file that can't be drawn.
Bitmap DrawPicture(const Picture& picture);

}  // namespace builder
