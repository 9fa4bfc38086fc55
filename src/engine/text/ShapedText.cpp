/*
 * Turns styled text into glyphs and clusters, the smallest pieces that a line can be made of, with
 * widths in sizes of the text. The direction of each letter is found first, since runs are cut
 * where it changes. Each stretch of one style is then cut into runs and shaped by HarfBuzz, and at
 * last ICU's line breaks are marked on the finished clusters. Clusters stand in reading order,
 * while the glyphs of a run stand from left to right.
 */
#include "engine/text/ShapedText.h"

#include <hb.h>
#include <unicode/ubidi.h>
#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/utf16.h>

#include "engine/base/Session.h"
#include "engine/text/FontFile.h"
#include "engine/text/Fonts.h"
#include "engine/text/Text.h"

namespace {

// What shaping needs again and again.
struct Workshop {
    hb_buffer_t* buffer = hb_buffer_create();
    UBiDi* directions = ubidi_open();
    UBreakIterator* breaks = nullptr;
    std::string breaksLanguage;

    Workshop() {
        // A sign belongs to its number: "+50" isn't "50+" on an Arabic screen.
        auto direction = [](const void*, UChar32 letter) {
            return letter == '+' || letter == '-' ? U_EUROPEAN_NUMBER : U_BIDI_CLASS_DEFAULT;
        };
        UErrorCode error = U_ZERO_ERROR;
        ubidi_setClassCallback(directions, direction, nullptr, nullptr, nullptr, &error);
    }
    ~Workshop() {
        hb_buffer_destroy(buffer);
        ubidi_close(directions);
        ubrk_close(breaks);
    }
    // The iterator is kept until the language changes. When it can't be opened there is none,
    // FindBreaks leaves the clusters as they are, and the next text tries again.
    UBreakIterator* Breaks(const std::string& language) {
        if (breaks && breaksLanguage == language) return breaks;
        ubrk_close(breaks);
        UErrorCode error = U_ZERO_ERROR;
        breaks = ubrk_open(UBRK_LINE, language.c_str(), nullptr, 0, &error);
        breaksLanguage = language;
        return breaks;
    }
};

// Does all its work in the constructor; Result then moves the outcome out and can be asked once.
// It refers to the text and the pictures without copying them, so both must outlive it.
class Shaper {
public:
    Shaper(const StyledText& text, const std::string& font, TextDirection direction, const std::vector<float>& pictures)
        : text_(text.letters), length_(static_cast<int32_t>(text.letters.size())), pictures_(pictures) {
        shaped_.font = &fonts_.Find(font);
        shaped_.letters = text_.size();
        if (direction == TextDirection::automatic) shaped_.rightToLeft = ubidi_getBaseDirection(text_.data(), length_) == UBIDI_RTL;
        else shaped_.rightToLeft = direction == TextDirection::rightToLeft;
        // An empty text still has its font and direction, but no runs and no clusters.
        if (!length_) return;

        FindLevels();
        for (size_t i = 0; i < text.stretches.size(); ++i) {
            auto& [from, style] = text.stretches[i];
            size_t to = i + 1 < text.stretches.size() ? text.stretches[i + 1].from : text_.size();
            ShapeStretch(static_cast<int32_t>(from), static_cast<int32_t>(to), style);
        }
        FindBreaks();
    }

    ShapedText Result() { return std::move(shaped_); }

private:
    // Of the letters that stand on no file of their own choice: spaces, marks and signs go with their neighbours.
    static bool Follows(UChar32 letter) { return U_GET_GC_MASK(letter) & (U_GC_M_MASK | U_GC_P_MASK | U_GC_Z_MASK | U_GC_CF_MASK); }

    // Gives each letter its level: even runs from left to right, odd from right to left.
    void FindLevels() {
        // Stays in force if ICU fails, so that there is a level for each letter in any case.
        levels_.assign(text_.size(), shaped_.rightToLeft);
        UErrorCode error = U_ZERO_ERROR;
        auto read = [&](UBiDiLevel base) { ubidi_setPara(workshop_.directions, text_.data(), length_, base, nullptr, &error); };
        read(0);
        // An English sentence on an Arabic screen keeps its own order, or its full stop would stand before it.
        bool isForeign =
            ubidi_getDirection(workshop_.directions) == UBIDI_LTR && ubidi_getBaseDirection(text_.data(), length_) == UBIDI_LTR;
        if (shaped_.rightToLeft && !isForeign) read(1);
        const UBiDiLevel* levels = ubidi_getLevels(workshop_.directions, &error);
        if (U_SUCCESS(error)) levels_.assign(levels, levels + length_);
    }

    // Breaks and clusters both rise through the text, so one walk over the two is enough. In "to
    // be" a break is allowed at 3, where the cluster of the space ends. A break that falls inside
    // a cluster is passed over, since its glyphs can't be parted.
    void FindBreaks() {
        UBreakIterator* breaks = workshop_.Breaks(fonts_.Language());
        UErrorCode error = U_ZERO_ERROR;
        if (breaks) ubrk_setText(breaks, text_.data(), length_, &error);
        if (!breaks || U_FAILURE(error)) return;
        auto cluster = shaped_.clusters.begin(), end = shaped_.clusters.end();
        for (int32_t at; (at = ubrk_next(breaks)) != UBRK_DONE;) {
            while (cluster != end && cluster->letter + cluster->letters < static_cast<uint32_t>(at)) ++cluster;
            if (cluster == end) break;
            // Clusters that must break keep that; only those still together are changed.
            if (cluster->letter + cluster->letters == static_cast<uint32_t>(at) && cluster->then == Then::Together && !InsideKoreanWord(at))
                cluster->then = Then::MayBreak;
        }
    }

    // Rules allow a break between any two syllables; readers expect it at spaces.
    bool InsideKoreanWord(int32_t at) const {
        auto isSyllable = [](char16_t letter) { return letter >= 0xAC00 && letter <= 0xD7A3; };
        return at < length_ && isSyllable(text_[at - 1]) && isSyllable(text_[at]);
    }

    // A stretch of one style falls into runs of one direction, file and script.
    void ShapeStretch(int32_t from, int32_t to, const TextStyle& style) {
        Font& font = style.bold ? shaped_.font->Bold() : *shaped_.font;
        const FontFile* file = nullptr;
        hb_script_t script = HB_SCRIPT_COMMON;
        int32_t begin = from;
        // Shapes the letters from begin up to here with the file and script gathered so far, then
        // starts the next run. With no letters in between it adds no run.
        auto finish = [&](int32_t end) {
            if (end > begin) ShapeRun(begin, end, style, file, script);
            begin = end;
            script = HB_SCRIPT_COMMON;
        };
        for (int32_t i = from; i < to;) {
            int32_t at = i;
            UChar32 letter;
            U16_NEXT(text_.data(), i, to, letter);
            if (letter == '\n' || letter == StyledText::PICTURE) {
                finish(at);
                if (letter == '\n') AddBreak(at, style);
                else AddPicture(at, style);
                begin = i;
                // Otherwise a space behind a line break or picture would follow the file used
                // before it.
                file = nullptr;
                continue;
            }
            bool follows = Follows(letter);
            // A space between letters from a file further back stays in that file if it has one,
            // so the run isn't cut around each space.
            const FontFile* wanted = follows && file && file->Has(letter) ? file : font.FileFor(letter);
            hb_script_t own = hb_unicode_script(hb_unicode_funcs_get_default(), letter);
            // Digits, spaces and most signs belong to no script of their own. They don't cut a
            // run, and one that begins with them takes the script of the first real letter.
            bool neutral = own == HB_SCRIPT_COMMON || own == HB_SCRIPT_INHERITED || own == HB_SCRIPT_UNKNOWN;
            if (at > begin &&
                (wanted != file || levels_[at] != levels_[begin] || (!neutral && script != HB_SCRIPT_COMMON && own != script)))
                finish(at);
            // Set only after finish, which needs the file and script of the letters before this
            // one.
            file = wanted;
            if (!neutral) script = own;
        }
        finish(to);
    }

    uint32_t AddRun(const FontFile* file, const TextStyle& style, uint8_t level) {
        shaped_.runs.push_back({file, style, level});
        return static_cast<uint32_t>(shaped_.runs.size() - 1);
    }

    void AddBreak(int32_t at, const TextStyle& style) {
        // A line break has neither file nor glyphs, but gets a run so that its cluster has a style
        // and the text's own direction.
        uint32_t run = AddRun(nullptr, style, shaped_.rightToLeft);
        shaped_.clusters.push_back({uint32_t(at), 1, 0, 0, run, 0, Then::MustBreak, true});
    }

    void AddPicture(int32_t at, const TextStyle& style) {
        uint32_t run = AddRun(nullptr, style, levels_[at]);
        // The list holds widths for a height of 1: a picture with 1.5 is one and a half picture
        // heights wide, plus a gap on either side. The number has to be within the list, so
        // ReadMarkup must have been given a count no larger than its size.
        float width = pictures_[style.picture] * INLINE_PICTURE_HEIGHT + 2 * INLINE_PICTURE_GAP;
        shaped_.clusters.push_back({uint32_t(at), 1, 0, 0, run, width, Then::Together, false});
    }

    void ShapeRun(int32_t from, int32_t to, const TextStyle& style, const FontFile* file, hb_script_t script) {
        uint8_t level = levels_[from];
        uint32_t run = AddRun(file, style, level);
        if (!file) {
            // Without any working file each UTF-16 unit still takes half a size of room, so lines
            // can be broken and places found.
            for (int32_t i = from; i < to; ++i) shaped_.clusters.push_back({uint32_t(i), 1, 0, 0, run, 0.5f, Then::Together, false});
            return;
        }
        hb_buffer_t* buffer = workshop_.buffer;
        hb_buffer_clear_contents(buffer);
        // HarfBuzz gets the whole text and the part to shape. It sees the neighbours, so Arabic
        // letters can join across the edge of a run, and its cluster numbers are positions in the
        // whole text.
        hb_buffer_add_utf16(buffer, reinterpret_cast<const uint16_t*>(text_.data()), length_, from, to - from);
        hb_buffer_set_direction(buffer, level & 1 ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
        hb_buffer_set_script(buffer, script);
        hb_buffer_set_language(buffer, hb_language_from_string(fonts_.Language().c_str(), -1));
        hb_shape(file->Measures(), buffer, nullptr, 0);

        unsigned count = 0;
        const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
        const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
        uint32_t firstGlyph = static_cast<uint32_t>(shaped_.glyphs.size());
        // From units of the font to sizes of the text: at 1000 units per em an advance of 600
        // becomes 0.6. The same shapes therefore serve at every size.
        float unit = 1 / file->UnitsPerEm();
        for (unsigned i = 0; i < count; ++i)
            shaped_.glyphs.push_back(
                {infos[i].codepoint, {places[i].x_offset * unit, places[i].y_offset * unit}, places[i].x_advance * unit});

        // The glyphs come from left to right, the clusters are wanted in reading order.
        size_t firstCluster = shaped_.clusters.size();
        for (unsigned i = 0; i < count;) {
            unsigned begin = i;
            float width = 0;
            // Glyphs of one cluster, such as a letter and its accent, stand side by side and share
            // its width.
            for (; i < count && infos[i].cluster == infos[begin].cluster; ++i) width += shaped_.glyphs[firstGlyph + i].advance;
            shaped_.clusters.push_back({infos[begin].cluster, 0, firstGlyph + begin, i - begin, run, width, Then::Together, false});
        }
        // Taken only now, since adding clusters may move the whole list.
        auto clusters = shaped_.clusters.begin() + static_cast<ptrdiff_t>(firstCluster);
        // Only the clusters are turned round; each still points to its glyphs in their order from
        // left to right.
        if (level & 1) std::reverse(clusters, shaped_.clusters.end());
        uint32_t end = static_cast<uint32_t>(to);
        // A cluster reaches up to where the next begins, so the lengths are found from the end. If
        // "fi" at 4 became one glyph and the next cluster starts at 6, it has 6 - 4 = 2 letters.
        for (auto cluster = shaped_.clusters.end(); cluster != clusters;) {
            --cluster;
            cluster->letters = end - cluster->letter;
            cluster->blank = u_isUWhiteSpace(text_[cluster->letter]);
            end = cluster->letter;
        }
    }

    using Then = ShapedText::Cluster::Then;

    const std::u16string& text_;
    int32_t length_;
    const std::vector<float>& pictures_;
    Fonts& fonts_ = Session::Get<Fonts>();
    Workshop& workshop_ = Session::Get<Workshop>();
    std::vector<UBiDiLevel> levels_;
    ShapedText shaped_;
};

}  // namespace

// The list of pictures gives the width of each for a height of 1, in the order of their numbers in
// the markup.
ShapedText Shape(const StyledText& text, const std::string& font, TextDirection direction, const std::vector<float>& pictures) {
    return Shaper(text, font, direction, pictures).Result();
}
