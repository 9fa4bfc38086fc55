/*
 * Turns UTF-8 into clean UTF-16 letters and a list of the places where the style changes.
 * ReadMarkup cuts the text at each "<": what lies between goes through the same cleaning as plain
 * text, and what may be a tag either changes the styles that are open or is written out. The style
 * at any place is computed anew from the tags still open there. Stretches begin at rising
 * positions, the first at 0, and shaping relies on that.
 */
#include "engine/text/Markup.h"

#include <unicode/utf16.h>
#include <unicode/utf8.h>

#include "engine/base/Words.h"
#include "engine/scene/FieldText.h"

namespace {

class Reader {
public:
    StyledText result;

    // Appends text with every kind of line end turned into "\n" and tabs into spaces; broken UTF-8
    // becomes U+FFFD.
    void Letters(std::string_view text) {
        const char* bytes = text.data();
        for (int32_t i = 0, length = static_cast<int32_t>(text.size()); i < length;) {
            UChar32 letter;
            U8_NEXT_OR_FFFD(bytes, i, length, letter);
            if (letter == '\r') {
                // The "\n" that follows makes the line break, so "\r\n" gives one and not two.
                if (i < length && bytes[i] == '\n') continue;
                letter = '\n';
            }
            if (letter == 0x2028 || letter == 0x2029 || letter == 0x85 || letter == '\v' || letter == '\f') letter = '\n';
            if (letter == '\t') letter = ' ';
            // A written U+FFFC would pass for an inline picture with the number -1, and shaping
            // looks up its width by that number.
            if (letter == StyledText::PICTURE) letter = 0xFFFD;
            if ((letter < ' ' && letter != '\n') || letter == 0x7F) continue;
            char16_t units[2];
            int32_t count = 0;
            U16_APPEND_UNSAFE(units, count, letter);
            result.letters.append(units, count);
        }
    }

    // Whether the words between < and > are a tag that makes sense here.
    bool Tag(std::string_view tag, size_t pictures) {
        constexpr size_t DEEPEST = 16;
        size_t equals = tag.find('=');
        std::string_view name = tag.substr(0, equals), value = equals == tag.npos ? "" : tag.substr(equals + 1);
        if (name.starts_with('/')) {
            // The latest tag of that name is closed, even when others were opened after it:
            // "<b><i></b>" leaves italic on.
            for (size_t i = open_.size(); i-- > 0;) {
                if (open_[i].name != name.substr(1)) continue;
                open_.erase(open_.begin() + i);
                Restyle();
                return true;
            }
            return false;
        }
        TextStyle change;
        if (name == "b" && equals == tag.npos) change.bold = true;
        else if (name == "i" && equals == tag.npos) change.italic = true;
        else if (name == "size" && ReadNumber(value, change.size) && change.size >= 1 && change.size <= 1000) {
        } else if (Color color; name == "color" && ReadColor(value, color)) change.color = color;
        else if (unsigned number; name == "sprite" && ReadNumber(value, number) && number < pictures) {
            // A picture is one letter in a stretch of its own. It isn't kept among the open tags,
            // so it needs no closing, and the letters behind it get the former style back.
            TextStyle style = Style();
            style.picture = static_cast<int>(number);
            Begin(style);
            result.letters += StyledText::PICTURE;
            Restyle();
            return true;
        } else return false;
        if (open_.size() == DEEPEST) return false;
        open_.push_back({std::string(name), change});
        Restyle();
        return true;
    }

private:
    struct Open {
        std::string name;
        TextStyle change;
    };

    // Bold and italic add up, while the innermost size and colour win: inside "<size=40><size=20>"
    // it is 20, and 40 again after one "</size>".
    TextStyle Style() const {
        TextStyle style;
        for (const Open& open : open_) {
            style.bold |= open.change.bold;
            style.italic |= open.change.italic;
            if (open.change.size > 0) style.size = open.change.size;
            if (open.change.color) style.color = open.change.color;
        }
        return style;
    }
    void Restyle() { Begin(Style()); }
    void Begin(const TextStyle& style) {
        auto& stretches = result.stretches;
        // Several tags in a row change one stretch instead of leaving empty ones. A text that
        // begins with "<b>" changes the stretch at 0 that is there from the start.
        if (stretches.back().from == result.letters.size()) stretches.back().style = style;
        else stretches.push_back({result.letters.size(), style});
    }

    std::vector<Open> open_;
};

}  // namespace

StyledText ReadMarkup(std::string_view text, size_t pictures) {
    constexpr size_t LONGEST_TAG = 20;
    Reader reader;
    while (!text.empty()) {
        size_t begin = text.find('<');
        reader.Letters(text.substr(0, begin));
        if (begin == text.npos) break;
        text.remove_prefix(begin);
        // Looking no further than this keeps a text full of "<" from being searched to its end for
        // each of them.
        size_t end = text.substr(0, LONGEST_TAG).find('>');
        if (end != text.npos && reader.Tag(text.substr(1, end - 1), pictures)) {
            text.remove_prefix(end + 1);
        } else {
            // Only the "<" is taken as a letter and reading goes on right behind it, so in "<3
            // <b>" the "<b>" still counts as a tag.
            reader.Letters("<");
            text.remove_prefix(1);
        }
    }
    return std::move(reader.result);
}

StyledText ReadPlain(std::string_view text) {
    Reader reader;
    reader.Letters(text);
    return std::move(reader.result);
}

std::string ToUtf8(std::u16string_view letters) {
    std::string text;
    for (size_t i = 0; i < letters.size();) {
        UChar32 letter;
        // Half of a surrogate pair becomes U+FFFD, so the result is valid UTF-8.
        U16_NEXT_OR_FFFD(letters.data(), i, letters.size(), letter);
        char bytes[U8_MAX_LENGTH];
        size_t count = 0;
        U8_APPEND_UNSAFE(bytes, count, letter);
        text.append(bytes, count);
    }
    return text;
}
