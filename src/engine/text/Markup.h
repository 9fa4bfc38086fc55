#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

// How a stretch of a text differs from the text as a whole.
struct TextStyle {
    bool bold = false, italic = false;
    float size = 0;  // 0: the text's own
    std::optional<Color> color;
    int picture = -1;  // an inline picture by its number
};

// What a reader sees of a text: letters in UTF-16, and from where on which style holds.
struct StyledText {
    static constexpr char16_t PICTURE = 0xFFFC;  // stands for an inline picture

    struct Stretch {
        size_t from;
        TextStyle style;
    };
    std::u16string letters;
    std::vector<Stretch> stretches{{0, {}}};
};

// Reads <b>, <i>, <size=40>, <color=#RRGGBB> and <sprite=0>. A tag that is none of these, names a picture that isn't
// there, or closes what isn't open, stands as it is written; one that is never closed holds to the end.
StyledText ReadMarkup(std::string_view text, size_t pictures);
// The same without tags, for what players type.
StyledText ReadPlain(std::string_view text);

std::string ToUtf8(std::u16string_view letters);
