/*
 * Breaks shaped clusters into lines and gives each cluster its left edge. For each line Arranger
 * first finds where the width ends it, then may move its last word down, and at last places the
 * clusters in visual order and stacks the line under the one before. All of this happens in the
 * constructor, and Result() hands the layout over once. Lines must be added from top to bottom,
 * because each baseline is reckoned from the previous line.
 */
#include "engine/text/TextLayout.h"

#include <unicode/ubidi.h>

#include <numeric>

#include "engine/text/Fonts.h"

namespace {

using Then = ShapedText::Cluster::Then;

class Arranger {
public:
    Arranger(const ShapedText& text, float size, float width, float spacing)
        : text_(text), clusters_(text.clusters), size_(size), width_(width), spacing_(spacing) {
        layout_.lefts.resize(clusters_.size());
        uint32_t from = 0, count = static_cast<uint32_t>(clusters_.size());
        while (from < count) from = AddLine(from, LeaveCompany(from, EndOfLine(from)));
        // A text that ends with a forced break has an empty line after it, where a caret can
        // stand.
        if (count && clusters_.back().then == Then::MustBreak) AddLine(count, count);
        if (!layout_.lines.empty()) layout_.size.y = layout_.lines.back().bottom;
    }

    TextLayout Result() { return std::move(layout_); }

private:
    float WidthOf(const ShapedText::Cluster& cluster) const { return cluster.width * text_.SizeOf(cluster, size_); }

    float WidthOf(uint32_t from, uint32_t to) const {
        return std::accumulate(clusters_.begin() + from, clusters_.begin() + to, 0.f,
                               [this](float sum, auto& one) { return sum + WidthOf(one); });
    }

    // Answers the cluster after the line's last one, which always lies behind `from`, so the
    // constructor's loop moves on.
    uint32_t EndOfLine(uint32_t from) {
        constexpr float ROUNDING = 0.01f;  // a text fits into the width that it has asked for
        uint32_t breakable = from, count = static_cast<uint32_t>(clusters_.size());
        float x = 0;
        for (uint32_t i = from; i < count; ++i) {
            x += WidthOf(clusters_[i]);
            // Blanks may pass the edge, and the first cluster stays however wide it is. With a
            // width of 10 and clusters of 4, 4 and 4 that may break after the second, the third
            // reaches 12 and the line ends before it.
            if (width_ > 0 && x > width_ + ROUNDING && !clusters_[i].blank && i > from) {
                if (breakable > from) return breakable;
                layout_.cutsWords = true;
                return i;
            }
            if (clusters_[i].then == Then::MustBreak) return i + 1;
            if (clusters_[i].then == Then::MayBreak) breakable = i + 1;
        }
        return count;
    }

    // A word that would stand alone on the last line takes the one before it along, unless that line became the longer one.
    uint32_t LeaveCompany(uint32_t from, uint32_t to) {
        uint32_t count = static_cast<uint32_t>(clusters_.size());
        // Only a wrapped line can give up a word, not one ended by a forced break, a cut word or
        // the end of the text.
        if (to == count || clusters_[to - 1].then != Then::MayBreak) return to;
        uint32_t last = to;
        while (last + 1 < count && clusters_[last].then == Then::Together) ++last;
        // Another break within the paragraph means that the next word has company.
        if (last + 1 < count && clusters_[last].then == Then::MayBreak) return to;
        uint32_t earlier = to - 1;
        while (earlier > from && clusters_[earlier - 1].then != Then::MayBreak) --earlier;
        // With words of 5, 3 and 2 and a lone 2 after them, 8 stay and 4 go down. With 3 and 3
        // before a lone 2, 3 against 5 leaves all as it was. If the line is a single word, nothing
        // would stay, so `to` is kept.
        return WidthOf(from, earlier) > WidthOf(earlier, last + 1) ? earlier : to;
    }

    uint32_t AddLine(uint32_t from, uint32_t to) {
        // Where there is an edge, blanks at the end of a line hang over it.
        uint32_t end = to;
        while (width_ > 0 && end > from && clusters_[end - 1].blank) --end;

        float width = Place(from, end);
        float hanging = text_.rightToLeft ? 0 : width;
        // Hanging blanks share one place at the line's reading end and add nothing to its width.
        for (uint32_t i = end; i < to; ++i) layout_.lefts[i] = hanging;

        float above = 0, below = 0;
        auto reach = [&](float size) {
            above = std::max(above, text_.font->Above() * size);
            below = std::max(below, text_.font->Below() * size);
        };
        // A look at the first cluster of each run is enough, as size belongs to the run.
        for (uint32_t i = from; i < to; ++i)
            if (i == from || clusters_[i].run != clusters_[i - 1].run) reach(text_.SizeOf(clusters_[i], size_));
        if (from == to) reach(size_);

        float baseline = above;
        if (!layout_.lines.empty()) {
            const TextLayout::Line& last = layout_.lines.back();
            // Spacing stretches the previous depth and this height together: 10 and 30 at 1.5 put
            // the baseline 60 lower.
            baseline = last.baseline + (last.bottom - last.baseline + above) * spacing_;
        }
        layout_.lines.push_back({from, to, width, baseline - above, baseline, baseline + below});
        layout_.size.x = std::max(layout_.size.x, width);
        return to;
    }

    // From left to right, whatever the reading order; answers the width of all.
    float Place(uint32_t from, uint32_t to) {
        levels_.clear();
        starts_.clear();
        for (uint32_t i = from; i < to; ++i) {
            uint8_t level = text_.runs[clusters_[i].run].level;
            if (i > from && level == levels_.back()) continue;
            levels_.push_back(level);
            starts_.push_back(i);
        }
        // Closes the last part, so that `starts_[part + 1]` exists for each one.
        starts_.push_back(to);
        order_.resize(levels_.size());
        // ICU answers which part stands at each place from left to right. It orders whole parts
        // only; the clusters inside are turned round below.
        ubidi_reorderVisual(levels_.data(), static_cast<int32_t>(levels_.size()), order_.data());

        float x = 0;
        for (int32_t part : order_) {
            uint32_t begin = starts_[part], end = starts_[part + 1];
            for (uint32_t i = begin; i < end; ++i) {
                // In an odd part of clusters 3 to 5, the first one placed is 5.
                uint32_t cluster = levels_[part] & 1 ? end - 1 - (i - begin) : i;
                layout_.lefts[cluster] = x;
                x += WidthOf(clusters_[cluster]);
            }
        }
        return x;
    }

    const ShapedText& text_;
    const std::vector<ShapedText::Cluster>& clusters_;
    float size_, width_, spacing_;
    std::vector<UBiDiLevel> levels_;
    std::vector<uint32_t> starts_;
    std::vector<int32_t> order_;
    TextLayout layout_;
};

}  // namespace

TextLayout ArrangeLines(const ShapedText& text, float size, float width, float spacing) {
    return Arranger(text, size, width, spacing).Result();
}
