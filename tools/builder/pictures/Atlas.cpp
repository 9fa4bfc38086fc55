/*
 * Packs pictures into pages. LayOut cuts off transparent edges, gives some pictures a page of
 * their own and sorts the rest by height. Fill then lays these out through a Skyline for one page
 * width after another, and the smallest page that holds them all is drawn by Copy. What doesn't
 * fit waits for the next page.
 */
#include "builder/pictures/Atlas.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <sstream>

namespace builder {

constexpr int PADDING = 4;  // pictures drawn small are taken from a page halved twice

namespace {

// Fills a page from the top, each rectangle as high up as it can lie.
class Skyline {
public:
    explicit Skyline(int width) : width(width), steps{{0, 0}} {}

    // False when it would end below the largest page.
    bool Place(int w, int h, int& x, int& y) {
        size_t best = steps.size();
        y = INT_MAX;
        // Steps run from left to right without gaps, so the first start that would cross the right
        // edge ends the search.
        for (size_t i = 0; i < steps.size() && steps[i].x + w <= width; ++i) {
            int top = 0;
            // The rectangle has to lie below the lowest edge of all the steps it spans.
            for (size_t j = i; j < steps.size() && steps[j].x < steps[i].x + w; ++j) top = std::max(top, steps[j].y);
            // With equal heights the leftmost place stays.
            if (top < y) y = top, best = i;
        }
        if (best == steps.size() || y + h > LARGEST_PAGE) return false;
        x = steps[best].x;
        size_t end = best;
        // Ends as the height of the last step touched, which still holds to the right of the
        // rectangle. On an empty page 100 wide, a 30 by 20 rectangle turns {0,0} into {0,20} and
        // {30,0}.
        int covered = 0;
        while (end < steps.size() && steps[end].x < x + w) covered = steps[end++].y;
        // No step is needed for the rest when the rectangle ends at the page's edge or just where
        // another step starts.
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
    std::vector<Step> steps;
};

struct Layout {
    struct Laid {
        size_t part;
        int x, y;
    };
    int Area() const { return width * height; }

    int width, height;
    std::vector<Laid> laid;
    std::vector<size_t> left;
};

Layout Fill(int width, const std::vector<size_t>& waiting, const std::vector<Rect>& parts) {
    Skyline skyline(width);
    Layout layout{width, 0};
    for (size_t i : waiting) {
        int x, y;
        if (skyline.Place(parts[i].width + 2 * PADDING, parts[i].height + 2 * PADDING, x, y))
            layout.laid.push_back({i, x + PADDING, y + PADDING});
        else layout.left.push_back(i);
    }
    // Rounds up to a multiple of 4: 41 becomes 44.
    layout.height = (skyline.height + 3) / 4 * 4;  // can be halved twice
    return layout;
}

void Copy(const Bitmap& from, const Rect& part, Bitmap& page, int x, int y, int padding) {
    // Rows and columns outside the part repeat its nearest edge pixel, so blending at the border
    // doesn't pick up a neighbour or emptiness.
    for (int row = -padding; row < part.height + padding; ++row)
        for (int column = -padding; column < part.width + padding; ++column)
            page.At(x + column, y + row) =
                from.At(part.x + std::clamp(column, 0, part.width - 1), part.y + std::clamp(row, 0, part.height - 1));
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
        // Points into the caller's `pictures`, which must outlive the atlas. The last number is
        // the rows cut off below: 100 high, with a part of 60 from row 10, leaves 30.
        atlas.pictures.push_back({&picture, 0, {0, 0, part.width, part.height}, part.x, bitmap.height - part.y - part.height});
        // With padding on both sides, 1016 is the largest side that fits. A larger part would stay
        // in `waiting` and the loop below would never end.
        if (picture.HasOwnPage() || std::max(part.width, part.height) > LARGEST_PAGE - 2 * PADDING) {
            atlas.pictures.back().page = int(atlas.pages.size());
            Copy(bitmap, part, atlas.pages.emplace_back(part.width, part.height), 0, 0, 0);
        } else {
            waiting.push_back(i);
        }
    }
    // Tallest first; equal heights keep the order of the pictures, so the layout is repeatable.
    std::sort(waiting.begin(), waiting.end(),
              [&](size_t a, size_t b) { return std::pair(parts[b].height, a) < std::pair(parts[a].height, b); });

    while (!waiting.empty()) {
        // The width that makes the smallest page for all of them; when none does, as many as a largest page holds.
        Layout best = Fill(LARGEST_PAGE, waiting, parts);
        // Narrower pages are tried only when the widest holds everything, since otherwise none of
        // them could win.
        if (best.left.empty())
            for (int width = LARGEST_PAGE - 32; width > 0; width -= 32)
                if (Layout tried = Fill(width, waiting, parts); tried.left.empty() && tried.Area() < best.Area()) best = std::move(tried);

        Bitmap& page = atlas.pages.emplace_back(best.width, best.height);
        for (auto& [i, x, y] : best.laid) {
            atlas.pictures[i].page = int(atlas.pages.size()) - 1;
            atlas.pictures[i].place = {x, y, parts[i].width, parts[i].height};
            Copy(bitmaps[i], parts[i], page, x, y, PADDING);
        }
        // An empty page takes at least one waiting picture, so this list shrinks with each round.
        waiting = best.left;
    }
    return atlas;
}

}  // namespace builder
