#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

// A picture in memory. Rows from the top; a pixel is blue, green, red and opacity, a byte each, colours multiplied by
// opacity: the order in which screens want it. With one channel it is opacity alone, as glyphs need it.
struct Pixels {
    Pixels() = default;
    Pixels(int width, int height, int channels = 4);
    // The content of an atlas page file. Raises std::runtime_error when it is damaged.
    static Pixels FromPage(std::string_view file);

    uint8_t* At(int x, int y) { return &bytes[(size_t(y) * size_t(width) + size_t(x)) * size_t(channels)]; }
    const uint8_t* At(int x, int y) const { return const_cast<Pixels*>(this)->At(x, y); }
    int OpacityAt(int x, int y) const { return At(x, y)[channels - 1]; }

    // Copies a picture of as many channels to that place; what would lie outside is left out.
    void Put(const Pixels& part, int x, int y);
    void SwapRedAndBlue();
    // What would lie outside is transparent.
    Pixels Part(int x, int y, int width, int height) const;

    int width = 0, height = 0, channels = 4;
    std::vector<uint8_t> bytes;
};
