/*
 * Packs pictures onto as few pages as it easily can and describes where each one went. LayOut cuts
 * off invisible margins, gives a page of its own to each picture that asks for one or is too
 * large, and hands the others, tallest first, to a Skyline. What a page cannot hold waits for the
 * next one. Describe then writes one line for each picture, with the numbers needed to put the cut
 * margins back.
 */
#include "builder/Atlas.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <sstream>

namespace builder {

constexpr int PADDING = 2;

namespace {

// Fills a page from the top, each rectangle as high up as it can lie.
class Skyline {
public:
    explicit Skyline(int width) : width(width), steps{{0, 0}} {}

    // False when it would end below the largest page.
    bool Place(int w, int h, int& x, int& y) {
        size_t best = steps.size();
        y = INT_MAX;
        // Tries each step as the left edge. The rectangle rests on the lowest row that is free
        // across its whole width, so the largest y below it counts. Of equal places the leftmost
        // wins.
        for (size_t i = 0; i < steps.size() && steps[i].x + w <= width; ++i) {
            int top = 0;
            for (size_t j = i; j < steps.size() && steps[j].x < steps[i].x + w; ++j) top = std::max(top, steps[j].y);
            if (top < y) y = top, best = i;
        }
        // best is tested first: when no step leaves enough width, y is still INT_MAX and adding h
        // would overflow.
        if (best == steps.size() || y + h > LARGEST_PAGE) return false;
        x = steps[best].x;
        size_t end = best;
        int covered = 0;
        while (end < steps.size() && steps[end].x < x + w) covered = steps[end++].y;
        // The last step touched may reach beyond the rectangle; what remains of it starts at x + w
        // and keeps its old y. In a width of 10, a 4 by 3 rectangle turns {0,0} into {0,3},{4,0}.
        // A 6 by 2 one then lies at 4,0 and leaves {0,3},{4,2}, with no remainder as it ends at
        // the edge.
        bool hasNext = x + w == width || (end < steps.size() && steps[end].x == x + w);
        steps.erase(steps.begin() + long(best), steps.begin() + long(end));
        if (!hasNext) steps.insert(steps.begin() + long(best), {x + w, covered});
        steps.insert(steps.begin() + long(best), {x, y + h});
        height = std::max(height, y + h);
        return true;
    }

    int width, height = 0;

private:
    struct Step {
        int x, y;
    };
    // Sorted by x, the first at 0. Each step reaches to the next one or to the edge of the page,
    // and its y is the first free row.
    std::vector<Step> steps;
};

// The clamp repeats the outermost pixels in the padding, so that smoothing at an edge meets the
// picture's own colours and not a neighbour's. x and y are the place of the part itself, without
// padding.
void Copy(const Bitmap& from, const Rect& part, Bitmap& page, int x, int y, int padding) {
    for (int row = -padding; row < part.height + padding; ++row)
        for (int column = -padding; column < part.width + padding; ++column)
            page.At(x + column, y + row) = from.At(part.x + std::clamp(column, 0, part.width - 1),
                                                   part.y + std::clamp(row, 0, part.height - 1));
}

}  // namespace

std::string Atlas::Describe() const {
    std::ostringstream lines;
    for (auto& [picture, page, place, left, bottom] : pictures) {
        lines << picture->name << '\t' << page << '\t' << place.x << ' ' << place.y << ' ' << place.width << ' ' << place.height << ' '
              << picture->width << ' ' << picture->height << ' ' << left << ' ' << bottom;
        for (float inset : picture->border) lines << ' ' << inset;
        for (float part : picture->pivot) lines << ' ' << part;
        lines << '\n';
    }
    return lines.str();
}

Atlas LayOut(const std::vector<Picture>& pictures, const std::vector<Bitmap>& bitmaps) {
    Atlas atlas;
    std::vector<Rect> parts;
    std::vector<size_t> waiting;
    for (size_t i = 0; i < pictures.size(); ++i) {
        const Picture& picture = pictures[i];
        const Bitmap& bitmap = bitmaps[i];
        bool sliced = std::any_of(picture.border.begin(), picture.border.end(), [](float inset) { return inset > 0; });
        Rect part = sliced || picture.ownPage ? Rect{0, 0, bitmap.width, bitmap.height} : bitmap.Visible();
        parts.push_back(part);
        // Keeps a pointer into pictures, so the caller's vector must outlive the atlas. Rows count
        // from the top, but the last value is the margin below: of 100 rows, a part of 60 from row
        // 10 leaves 30.
        atlas.pictures.push_back({&picture, 0, {0, 0, part.width, part.height}, part.x, bitmap.height - part.y - part.height});
        // Whatever goes on to wait fits an empty largest page with its padding, so each round
        // below lays at least one picture and the loop ends.
        if (picture.HasOwnPage() || std::max(part.width, part.height) > LARGEST_PAGE - 2 * PADDING) {
            atlas.pictures.back().page = int(atlas.pages.size());
            Copy(bitmap, part, atlas.pages.emplace_back(part.width, part.height), 0, 0, 0);
        } else {
            waiting.push_back(i);
        }
    }
    // Taller ones first, and equal ones by index, so that the same input gives the same pages.
    std::sort(waiting.begin(), waiting.end(), [&](size_t a, size_t b) {
        return std::pair(parts[b].height, a) < std::pair(parts[a].height, b);
    });

    while (!waiting.empty()) {
        // The narrowest page that takes all of them in a good shape; when none does, as many as a largest page holds.
        double area = 0;
        int widest = 0;
        for (size_t i : waiting) {
            area += double(parts[i].width + 2 * PADDING) * (parts[i].height + 2 * PADDING);
            widest = std::max(widest, parts[i].width + 2 * PADDING);
        }
        std::vector<size_t> laid, left;
        // Starts a little below the side of a square of that area, but never narrower than the
        // widest picture. An area of 100000 gives 256; with a widest of 301 it becomes 304.
        int width = std::clamp(int(std::sqrt(area) / 64) * 64, std::min((widest + 3) / 4 * 4, LARGEST_PAGE), LARGEST_PAGE);
        Skyline skyline(width);
        for (;; width = std::min(width + 64, LARGEST_PAGE)) {
            skyline = Skyline(width);
            laid.clear();
            left.clear();
            for (size_t i : waiting) {
                auto& place = atlas.pictures[i].place;
                bool fits = skyline.Place(place.width + 2 * PADDING, place.height + 2 * PADDING, place.x, place.y);
                (fits ? laid : left).push_back(i);
            }
            if (left.empty() || width == LARGEST_PAGE) break;
        }
        Bitmap& page = atlas.pages.emplace_back(skyline.width, skyline.height);
        for (size_t i : laid) {
            auto& [picture, number, place, cutLeft, cutBottom] = atlas.pictures[i];
            number = int(atlas.pages.size()) - 1;
            // Until here the place included the padding; now it is that of the picture itself.
            place.x += PADDING;
            place.y += PADDING;
            Copy(bitmaps[i], parts[i], page, place.x, place.y, PADDING);
        }
        waiting = left;
    }
    return atlas;
}

}  // namespace builder
