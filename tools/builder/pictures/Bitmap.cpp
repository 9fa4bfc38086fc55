/*
 * Finds the visible part of a bitmap, converts it to and from compressed page files, and draws SVG
 * through librsvg and cairo. DrawSvg renders onto a larger bitmap, then copies the middle out
 * while changing the order of the colours. Failures in packing, unpacking and drawing are thrown
 * as std::runtime_error.
 */
#include "builder/pictures/Bitmap.h"

#include <librsvg/rsvg.h>
#include <zstd.h>

#include <algorithm>
#include <cstring>
#include <memory>
#include <stdexcept>

namespace builder {

constexpr size_t HEADER = 12;
constexpr int LARGEST = 8192;

Rect Bitmap::Visible() const {
    // Start values beyond the opposite edges, so the first visible pixel replaces them; `right`
    // stays -1 when there is none.
    int left = width, right = -1, top = height, bottom = -1;
    for (int y = 0; y < height; ++y) {
        const uint32_t* row = &pixels[size_t(y) * size_t(width)];
        int first = 0, last = width - 1;
        while (first < width && row[first] == 0) ++first;
        // Past this check the row has a visible pixel, so the search from the right needs no
        // bound.
        if (first == width) continue;
        while (row[last] == 0) --last;
        left = std::min(left, first);
        right = std::max(right, last);
        top = std::min(top, y);
        bottom = y;
    }
    // A fully transparent bitmap still gives one pixel, so that no page or part is empty.
    if (right < 0) return {0, 0, 1, 1};
    left = std::max(left - 1, 0);
    top = std::max(top - 1, 0);
    // `right` is the last visible column, so + 2 is one for the exclusive end and one for the
    // margin. With width 10 and columns 3 to 6 visible, left is 2 and the width min(8, 10) - 2 =
    // 6.
    return {left, top, std::min(right + 2, width) - left, std::min(bottom + 2, height) - top};
}

std::string Bitmap::Pack() const {
    size_t size = pixels.size() * sizeof(uint32_t);
    // The bound is zstd's worst case, so there is room for any result; the unused end is cut off
    // below.
    std::string page(HEADER + ZSTD_compressBound(size), '\0');
    std::memcpy(page.data(), "PAGE", 4);
    std::memcpy(page.data() + 4, &width, 4);
    std::memcpy(page.data() + 8, &height, 4);
    std::unique_ptr<ZSTD_CCtx, decltype(&ZSTD_freeCCtx)> packing(ZSTD_createCCtx(), &ZSTD_freeCCtx);
    ZSTD_CCtx_setParameter(packing.get(), ZSTD_c_compressionLevel, 6);
    // The checksum lets Unpack notice changed bytes that would still decompress.
    ZSTD_CCtx_setParameter(packing.get(), ZSTD_c_checksumFlag, 1);
    size_t packed = ZSTD_compress2(packing.get(), page.data() + HEADER, page.size() - HEADER, pixels.data(), size);
    if (ZSTD_isError(packed)) throw std::runtime_error(ZSTD_getErrorName(packed));
    page.resize(HEADER + packed);
    return page;
}

Bitmap Bitmap::Unpack(std::string_view page) {
    int width = 0, height = 0;
    if (page.size() > HEADER && page.starts_with("PAGE")) {
        std::memcpy(&width, page.data() + 4, 4);
        std::memcpy(&height, page.data() + 8, 4);
    }
    // Also catches a short or foreign file, whose sizes stayed 0. The limits are checked before
    // the pixels are allocated.
    if (width < 1 || height < 1 || width > LARGEST || height > LARGEST) throw std::runtime_error("not a page file");
    Bitmap bitmap(width, height);
    size_t size = bitmap.pixels.size() * sizeof(uint32_t);
    // An error code differs from `size` just as a short result does, so one comparison covers
    // both.
    if (ZSTD_decompress(bitmap.pixels.data(), size, page.data() + HEADER, page.size() - HEADER) != size)
        throw std::runtime_error("damaged page file");
    return bitmap;
}

// Filters see only what lies on the drawing, and would light a shape that goes on beyond a picture's edge as if it ended
// there. So the picture is drawn with room around it.
constexpr int ROOM = 24;

static std::string WithRoom(std::string_view svg, int width, int height) {
    size_t start = std::min(svg.find("<svg"), svg.size()), inside = std::min(start + strlen("<svg"), svg.size());
    std::string room = std::to_string(ROOM);
    // The drawing's own "<svg" is replaced by an outer element and an inner one that takes over
    // its remaining attributes. No newline is added, so the lines in error messages still match.
    return std::string(svg.substr(0, start)) + "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + std::to_string(width + 2 * ROOM) +
           "\" height=\"" + std::to_string(height + 2 * ROOM) + "\"><svg overflow=\"visible\" x=\"" + room + "\" y=\"" + room + "\"" +
           std::string(svg.substr(inside)) + "</svg>";
}

Bitmap DrawSvg(std::string_view svg, int width, int height) {
    std::string text = WithRoom(svg, width, height);
    GError* error = nullptr;
    auto check = [&](bool well) {
        if (well) return;
        // Copied first, because clearing the error frees its message.
        std::string reason = error ? error->message : "can't be drawn";
        g_clear_error(&error);
        throw std::runtime_error(reason);
    };
    std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error), g_object_unref);
    check(handle != nullptr);

    // The surface draws straight into `drawn`, which must therefore be declared before it and be
    // destroyed after it.
    Bitmap drawn(width + 2 * ROOM, height + 2 * ROOM), bitmap(width, height);
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface(
        cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(drawn.pixels.data()), CAIRO_FORMAT_ARGB32, drawn.width,
                                            drawn.height, drawn.width * 4),
        cairo_surface_destroy);
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> cairo(cairo_create(surface.get()), cairo_destroy);
    RsvgRectangle viewport{0, 0, double(drawn.width), double(drawn.height)};
    check(rsvg_handle_render_document(handle.get(), cairo.get(), &viewport, &error));
    // Cairo may hold back drawing; the pixels can be read only after this.
    cairo_surface_flush(surface.get());

    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            uint32_t pixel = drawn.At(x + ROOM, y + ROOM);
            // Cairo keeps blue in the lowest byte, a Bitmap red, so the two change places:
            // 0xFF112233 becomes 0xFF332211.
            bitmap.At(x, y) = (pixel & 0xFF00FF00) | (pixel >> 16 & 0xFF) | (pixel & 0xFF) << 16;
        }
    return bitmap;
}

}  // namespace builder
