#pragma once
#include <memory>
#include <vector>

#include "engine/text/Markup.h"

class Font;
class FontFile;
enum class TextDirection;

// A text as glyphs, measured in sizes of the text: the same for every size and width it is shown at.
struct ShapedText {
    struct Glyph {
        uint32_t id;
        Vec2 offset;  // from the pen
        float advance;
    };
    // What is written with one file in one style and direction.
    struct Run {
        const FontFile* file;  // nullptr: nothing to draw
        TextStyle style;
        uint8_t level;  // of nested directions; odd is right to left
    };
    // Letters that can't be taken apart: a base with its marks, a ligature.
    struct Cluster {
        enum class Then : uint8_t { Together, MayBreak, MustBreak };
        uint32_t letter;  // the first
        uint32_t letters;
        uint32_t glyph;  // the first, from left to right
        uint32_t glyphs;
        uint32_t run;
        float width;
        Then then;
        bool blank;
    };

    Font* font = nullptr;
    size_t letters = 0;
    bool rightToLeft = false;
    std::vector<Run> runs;
    std::vector<Cluster> clusters;  // in reading order
    std::vector<Glyph> glyphs;

    float SizeOf(const Cluster& cluster, float size) const {
        float own = runs[cluster.run].style.size;
        return own > 0 ? own : size;
    }
};

// An inline picture, in sizes of the text: how high it is, and how much room it keeps on both sides.
constexpr float INLINE_PICTURE_HEIGHT = 1.1f, INLINE_PICTURE_GAP = 0.06f;

// `pictures` are the widths of the inline pictures, in shares of their height.
ShapedText Shape(const StyledText& text, const std::string& font, TextDirection direction, const std::vector<float>& pictures);
