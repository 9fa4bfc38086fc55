#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace builder {

struct Rect {
    int x = 0, y = 0, width = 0, height = 0;
};

// Pixels as the game draws them: rows from the top, red, green, blue, opacity, colours multiplied by opacity.
struct Bitmap {
    Bitmap() = default;
    Bitmap(int width, int height) : width(width), height(height), pixels(size_t(width) * size_t(height)) {}

    uint32_t& At(int x, int y) { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
    uint32_t At(int x, int y) const { return pixels[size_t(y) * size_t(width) + size_t(x)]; }

    // The part that isn't fully transparent, and one transparent pixel around it where there is one: it keeps edges soft.
    Rect Visible() const;

    // The form of a page file: "PAGE", width and height as 32-bit numbers, then the pixels, packed by zstd.
    std::string Pack() const;
    static Bitmap Unpack(std::string_view page);

    int width = 0, height = 0;
    std::vector<uint32_t> pixels;
};

// Draws an SVG text at one pixel a unit. Raises std::runtime_error with the reason, and " line N" where it is known.
Bitmap DrawSvg(std::string_view svg, int width, int height);

}  // namespace builder
