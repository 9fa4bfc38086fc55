/*
 * Writes pixels to a PNG file. Colours multiplied by their opacity are divided by it again on a
 * copy, since PNG stores them unmultiplied.
 */
#include "engine/draw/Png.h"

#include <png.h>

#include <stdexcept>

void SavePng(const Pixels& pixels, const std::string& file) {
    Pixels straight = pixels;
    // A channel of 64 at opacity 128 becomes (64 * 255 + 64) / 128 = 128. Opacity 0 can't divide
    // and 255 changes nothing.
    if (pixels.channels == 4)
        for (size_t i = 0; i < straight.bytes.size(); i += 4)
            if (int opacity = straight.bytes[i + 3]; opacity > 0 && opacity < 255)
                for (size_t channel = i; channel < i + 3; ++channel)
                    straight.bytes[channel] = uint8_t(std::min((straight.bytes[channel] * 255 + opacity / 2) / opacity, 255));
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(pixels.width);
    image.height = png_uint_32(pixels.height);
    image.format = pixels.channels == 4 ? PNG_FORMAT_BGRA : PNG_FORMAT_GRAY;
    image.flags = PNG_IMAGE_FLAG_FAST;
    if (!png_image_write_to_file(&image, file.c_str(), 0, straight.bytes.data(), 0, nullptr))
        throw std::runtime_error(file + " can't be written: " + image.message);
}
