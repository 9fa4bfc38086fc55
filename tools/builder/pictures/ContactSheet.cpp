/*
 * Draws pictures in a grid with name and size below each, and saves it as a PNG. Each picture is
 * moved to its cell, shrunk if needed and centred, then captioned. `pictures` and `drawings` must
 * have the same order, as one index serves both.
 */
#include "builder/pictures/ContactSheet.h"

#include <cairo.h>

#include <algorithm>
#include <memory>

#include "builder/files/Problem.h"

namespace builder {

constexpr int CELL = 240, CAPTION = 44, COLUMNS = 8;

void WriteContactSheet(const std::vector<Picture>& pictures, const std::vector<Bitmap>& drawings, const Path& png) {
    // At least one column, or no pictures would mean a division by zero. Ten pictures give 8
    // columns and (10 + 7) / 8 = 2 rows.
    int columns = std::clamp(int(pictures.size()), 1, COLUMNS);
    int rows = (int(pictures.size()) + columns - 1) / columns;
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface(
        cairo_image_surface_create(CAIRO_FORMAT_RGB24, columns * CELL, std::max(rows, 1) * (CELL + CAPTION)), cairo_surface_destroy);
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> owner(cairo_create(surface.get()), cairo_destroy);
    cairo_t* cairo = owner.get();
    cairo_set_source_rgb(cairo, 0.30, 0.27, 0.42);
    cairo_paint(cairo);
    cairo_select_font_face(cairo, "sans-serif", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);

    for (int i = 0; i < int(pictures.size()); ++i) {
        const Picture& picture = pictures[size_t(i)];
        // A copy, since its colours are swapped in place and the cairo surface below uses its
        // memory.
        Bitmap bitmap = drawings[size_t(i)];
        // The same swap as in DrawSvg; done twice it undoes itself, which gives cairo its own
        // order back.
        for (uint32_t& pixel : bitmap.pixels) pixel = (pixel & 0xFF00FF00) | (pixel >> 16 & 0xFF) | (pixel & 0xFF) << 16;
        std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> image(
            cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(bitmap.pixels.data()), CAIRO_FORMAT_ARGB32, bitmap.width,
                                                bitmap.height, bitmap.width * 4),
            cairo_surface_destroy);
        // Small pictures aren't enlarged. One 448 wide has 224 to fit in and is drawn at 0.5.
        double room = CELL - 16, scale = std::min({1.0, room / bitmap.width, room / bitmap.height});
        cairo_save(cairo);
        // Picture 10 in 8 columns goes to x = 2 * 240 = 480 and y = 1 * 284.
        cairo_translate(cairo, i % columns * CELL, i / columns * (CELL + CAPTION));
        cairo_set_source_rgb(cairo, 0.36, 0.33, 0.50);
        cairo_rectangle(cairo, 4, 4, CELL - 8, CELL - 8);
        cairo_fill(cairo);
        // A second level, so that the scaling ends before the captions are written.
        cairo_save(cairo);
        // At 0.5, a picture of 448 by 224 covers 224 by 112 and starts at 8, 64.
        cairo_translate(cairo, (CELL - bitmap.width * scale) / 2, (CELL - bitmap.height * scale) / 2);
        cairo_scale(cairo, scale, scale);
        cairo_set_source_surface(cairo, image.get(), 0, 0);
        cairo_pattern_set_filter(cairo_get_source(cairo), CAIRO_FILTER_GOOD);
        // Paints through the whole surface, but outside the image its source is transparent and
        // changes nothing.
        cairo_paint(cairo);
        cairo_restore(cairo);

        auto write = [&](const std::string& text, double y, double size, double light) {
            cairo_text_extents_t extents;
            cairo_set_font_size(cairo, size);
            cairo_text_extents(cairo, text.c_str(), &extents);
            // A text's width grows about evenly with its size, so one that is twice too wide gets
            // half the size.
            if (extents.width > room) cairo_set_font_size(cairo, size * room / extents.width);
            cairo_set_source_rgb(cairo, light, light, light);
            cairo_move_to(cairo, 8, y);
            cairo_show_text(cairo, text.c_str());
        };
        write(picture.name, CELL + 14, 16, 1);
        write(std::to_string(picture.width) + " x " + std::to_string(picture.height), CELL + 32, 13, 0.75);
        cairo_restore(cairo);
    }
    if (cairo_surface_write_to_png(surface.get(), png.c_str()) != CAIRO_STATUS_SUCCESS) throw Problem(png.string(), 0, "can't be written");
}

}  // namespace builder
