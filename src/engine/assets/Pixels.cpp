/*
 * Unpacks compressed atlas pages into pictures and copies rectangles between pictures. Loading
 * checks the header and the size announced by the zstd frame before it allocates, then swaps the
 * stored red-first order for the blue-first one kept in memory. Cutting out a part is the same
 * clipped copy as pasting, with the offset negated.
 */
#include "engine/assets/Pixels.h"

#include <zstd.h>

#include <algorithm>
#include <cstring>
#include <stdexcept>

Pixels::Pixels(int width, int height, int channels)
    : width(width), height(height), channels(channels), bytes(size_t(width) * size_t(height) * size_t(channels)) {}

Pixels Pixels::FromPage(std::string_view file) {
    constexpr size_t HEADER = 12;
    constexpr int LARGEST = 16384;
    int width = 0, height = 0;
    if (file.size() > HEADER && file.starts_with("PAGE")) {
        std::memcpy(&width, file.data() + 4, 4);
        std::memcpy(&height, file.data() + 8, 4);
    }
    // A header that doesn't fit leaves both at 0, so this check rejects it too.
    if (width < 1 || height < 1 || width > LARGEST || height > LARGEST) throw std::runtime_error("not a page of pictures");
    size_t size = size_t(width) * size_t(height) * 4;
    if (ZSTD_getFrameContentSize(file.data() + HEADER, file.size() - HEADER) != size) throw std::runtime_error("damaged page of pictures");
    Pixels page(width, height);
    if (ZSTD_decompress(page.bytes.data(), size, file.data() + HEADER, file.size() - HEADER) != size)
        throw std::runtime_error("damaged page of pictures");
    page.SwapRedAndBlue();
    return page;
}

void Pixels::SwapRedAndBlue() {
    uint8_t* pixel = bytes.data();
    for (size_t left = bytes.size() / 4; left > 0; --left, pixel += 4) std::swap(pixel[0], pixel[2]);
}

void Pixels::Put(const Pixels& part, int x, int y) {
    int left = std::max(x, 0), right = std::min(x + part.width, width);
    if (left >= right || part.channels != channels) return;
    // With x = -3 the copy fills from column 0 and reads from column 3 of the part.
    for (int row = std::max(y, 0), end = std::min(y + part.height, height); row < end; ++row)
        std::memcpy(At(left, row), part.At(left - x, row - y), size_t(right - left) * size_t(channels));
}

Pixels Pixels::Part(int x, int y, int width, int height) const {
    Pixels part(width, height, channels);
    // Pixel (x, y) lands on (0, 0). The bytes start as zeros, so what Put leaves out stays
    // transparent.
    part.Put(*this, -x, -y);
    return part;
}
