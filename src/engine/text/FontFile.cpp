/*
 * Reads one face of a font file for two libraries: HarfBuzz knows its letters and measures,
 * FreeType draws its glyphs. Both work on the same mapped bytes, so bytes_ has to outlive font_
 * and drawing_. The constructor compares the tables with their sums before HarfBuzz sees the face
 * and throws when they differ; FreeType is started by the first Draw.
 */
#include "engine/text/FontFile.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <hb.h>

#include <algorithm>
#include <span>
#include <stdexcept>

namespace {

using Bytes = std::span<const uint8_t>;

uint32_t Number(Bytes bytes, size_t at) {
    if (at + 4 > bytes.size()) throw std::runtime_error("it ends in the middle");
    return uint32_t(bytes[at]) << 24 | bytes[at + 1] << 16 | bytes[at + 2] << 8 | bytes[at + 3];
}

uint32_t SumOf(Bytes table) {
    uint32_t sum = 0;
    for (size_t i = 0; i + 4 <= table.size(); i += 4) sum += Number(table, i);
    // Bytes left over count as if zeros followed: of 6 bytes, the fifth is shifted by 24 and the
    // sixth by 16.
    for (size_t i = table.size() & ~size_t(3); i < table.size(); ++i) sum += uint32_t(table[i]) << (24 - 8 * (i & 3));
    return sum;
}

// Compares the file's parts with the sums that it notes of them. The largest parts, the shapes of all Chinese
// characters, stay unread on the disk.
void CheckSums(Bytes file, unsigned face) {
    constexpr uint32_t COLLECTION = 0x74746366, HEAD = 0x68656164;
    constexpr size_t LARGEST = 1 << 20;
    size_t start = 0;
    if (Number(file, 0) == COLLECTION) {
        if (face >= Number(file, 8)) throw std::runtime_error("it has no face " + std::to_string(face));
        start = Number(file, 12 + 4 * size_t(face));
    }
    // The number of tables has two bytes, the upper half of the four read here. Entries of 16
    // bytes follow a header of 12, so the third begins at start + 44.
    size_t tables = Number(file, start + 4) >> 16;
    for (size_t i = 0; i < tables; ++i) {
        size_t entry = start + 12 + 16 * i;
        uint32_t tag = Number(file, entry), noted = Number(file, entry + 4);
        size_t offset = Number(file, entry + 8), length = Number(file, entry + 12);
        if (offset + length > file.size()) throw std::runtime_error("it ends in the middle");
        if (length > LARGEST) continue;
        uint32_t sum = SumOf(file.subspan(offset, length));
        // It was filled in after this table's own sum was made, with zero in its place, so it is
        // taken out again.
        if (tag == HEAD && length >= 12) sum -= Number(file, offset + 8);  // the sum of the whole file
        if (sum != noted) throw std::runtime_error("its contents are damaged");
    }
}

}  // namespace

FontFile::FontFile(const std::string& path, unsigned face, float bolder) : index_(face), bolder_(bolder) {
    bytes_ = hb_blob_create_from_file_or_fail(path.c_str());
    if (!bytes_) throw std::runtime_error("there is no such file");
    try {
        unsigned length = 0;
        const char* data = hb_blob_get_data(bytes_, &length);
        CheckSums({reinterpret_cast<const uint8_t*>(data), length}, face);
    } catch (...) {
        // The destructor doesn't run for an object whose constructor throws.
        hb_blob_destroy(bytes_);
        throw;
    }
    hb_face_t* whole = hb_face_create(bytes_, face);
    font_ = hb_font_create(whole);
    unitsPerEm_ = static_cast<float>(hb_face_get_upem(whole));
    hb_face_destroy(whole);
}

FontFile::~FontFile() {
    FT_Done_FreeType(drawing_);  // and its face
    hb_font_destroy(font_);
    hb_blob_destroy(bytes_);
}

bool FontFile::Has(char32_t letter) const {
    hb_codepoint_t glyph;
    return hb_font_get_nominal_glyph(font_, letter, &glyph);
}

GlyphPixels FontFile::Draw(uint32_t glyph, float size, bool slanted) const {
    // Changes members although the method is const, so two threads must not draw from one FontFile
    // at once. If the face can't be opened, shapes_ stays null and it isn't tried again.
    if (!drawing_ && !FT_Init_FreeType(&drawing_)) {
        unsigned length = 0;
        auto* data = reinterpret_cast<const FT_Byte*>(hb_blob_get_data(bytes_, &length));
        FT_New_Memory_Face(drawing_, data, length, index_, &shapes_);
    }
    // FreeType counts in 64ths, and at 72 dots per inch a point is a pixel: size 20 gives 1280.
    if (!shapes_ || FT_Set_Char_Size(shapes_, 0, FT_F26Dot6(size * 64), 72, 72)) return {};
    if (FT_Load_Glyph(shapes_, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
    FT_GlyphSlot slot = shapes_->glyph;
    bool outline = slot->format == FT_GLYPH_FORMAT_OUTLINE;
    if (outline && bolder_ > 0) {
        auto strength = static_cast<FT_Pos>(bolder_ * size * 64);
        FT_Outline_Embolden(&slot->outline, strength);
        // Emboldening grows the outline to the right and up, so half of it is taken back to keep
        // the glyph centred. With bolder_ 0.02 and size 50, strength is 64, one pixel.
        FT_Outline_Translate(&slot->outline, -strength / 2, -strength / 2);
    }
    if (outline && slanted) {
        // 0x3800 / 0x10000 is 0.21875: a point 32 pixels above the baseline moves 7 to the right.
        FT_Matrix lean{0x10000, 0x3800, 0, 0x10000};  // about 12 degrees
        FT_Outline_Transform(&slot->outline, &lean);
    }
    if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) || slot->bitmap.pixel_mode != FT_PIXEL_MODE_GRAY) return {};

    const FT_Bitmap& bitmap = slot->bitmap;
    GlyphPixels pixels{int(bitmap.width), int(bitmap.rows), slot->bitmap_left, slot->bitmap_top, {}};
    pixels.alpha.resize(size_t(bitmap.width) * bitmap.rows);
    // Row by row, because pitch, the step between FreeType's rows, can differ from the width,
    // while alpha has no gaps.
    for (unsigned y = 0; y < bitmap.rows; ++y)
        std::copy_n(bitmap.buffer + ptrdiff_t(y) * bitmap.pitch, bitmap.width, pixels.alpha.data() + size_t(y) * bitmap.width);
    return pixels;
}
