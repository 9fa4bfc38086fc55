#pragma once
#include <cstdint>
#include <string>
#include <vector>

struct hb_blob_t;
struct hb_font_t;
struct FT_FaceRec_;
struct FT_LibraryRec_;

// A glyph's picture: how dark each pixel is, the top row first.
struct GlyphPixels {
    int width = 0, height = 0;
    int left = 0, top = 0;  // from the pen to the picture's upper left corner, y up
    std::vector<uint8_t> alpha;
};

// One face of a font file. The file is mapped into memory: only what is used of it is read from the disk.
class FontFile {
public:
    // Strokes become `bolder` thicker, in sizes of the text. Raises std::runtime_error that says what is wrong with the
    // file.
    FontFile(const std::string& path, unsigned face, float bolder);
    ~FontFile();
    FontFile(const FontFile&) = delete;
    FontFile& operator=(const FontFile&) = delete;

    bool Has(char32_t letter) const;
    // Measures in units of the font; there are `UnitsPerEm` of them in the size of a text.
    hb_font_t* Measures() const { return font_; }
    float UnitsPerEm() const { return unitsPerEm_; }

    // `size` is that of the text in pixels. Nothing for a glyph without a shape.
    GlyphPixels Draw(uint32_t glyph, float size, bool slanted) const;

private:
    hb_blob_t* bytes_;
    hb_font_t* font_;
    float unitsPerEm_;
    unsigned index_;
    float bolder_;
    // Opened when the first glyph is drawn.
    mutable FT_LibraryRec_* drawing_ = nullptr;
    mutable FT_FaceRec_* shapes_ = nullptr;
};
