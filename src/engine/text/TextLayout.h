#pragma once
#include <vector>

#include "engine/text/ShapedText.h"

// A shaped text in lines.
struct TextLayout {
    struct Line {
        uint32_t from, to;  // clusters
        float width;
        float top;  // from the text's upper edge
        float baseline;
        float bottom;
    };
    std::vector<Line> lines;
    std::vector<float> lefts;  // of each cluster, from the line's left end
    Vec2 size;
    bool cutsWords = false;  // a word was longer than a line
};

// A `width` of 0 leaves the lines as long as they are. `spacing` stretches the way from one line to the next.
TextLayout ArrangeLines(const ShapedText& text, float size, float width, float spacing);
