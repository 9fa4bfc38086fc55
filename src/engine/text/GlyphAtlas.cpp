/*
 * Packs letters and shrunken inline pictures row by row into one square texture and remembers
 * where each stands. A request is looked up by source, glyph number and size; a miss draws or
 * shrinks the pixels and passes them to the packing that both kinds share. Spots aren't taken out
 * again, so a page only fills up, and nullptr tells the caller to go on with another page.
 */
#include "engine/text/GlyphAtlas.h"

#include "engine/assets/Pixels.h"
#include "engine/draw/Texture.h"
#include "engine/text/FontFile.h"

namespace {

constexpr int SIDE = 1024;

// Each pixel of the smaller picture is the mean of those that it covers.
Pixels Shrunk(const Pixels& whole, int width, int height) {
    Pixels small(width, height, whole.channels);
    for (int y = 0; y < height; ++y) {
        // From 5 rows to 2, row 0 takes rows 0 and 1, and row 1 takes rows 2 to 4. At least one
        // row is taken, so the mean below doesn't divide by zero.
        int top = y * whole.height / height, bottom = std::max(top + 1, (y + 1) * whole.height / height);
        for (int x = 0; x < width; ++x) {
            int left = x * whole.width / width, right = std::max(left + 1, (x + 1) * whole.width / width);
            for (int channel = 0; channel < whole.channels; ++channel) {
                int sum = 0;
                for (int row = top; row < bottom; ++row)
                    for (int column = left; column < right; ++column) sum += whole.At(column, row)[channel];
                small.At(x, y)[channel] = static_cast<uint8_t>(sum / ((bottom - top) * (right - left)));
            }
        }
    }
    return small;
}
// A picture without area gets an address too, since nullptr would mean a full page.
const GlyphPage::Spot EMPTY{};
}  // namespace

size_t GlyphPage::Hash::operator()(const Key& key) const {
    size_t hash = std::hash<const void*>()(key.source);
    for (size_t part : {size_t(key.glyph), size_t(key.size)}) hash = (hash ^ part) * 0x9E3779B97F4A7C15u;
    // Multiplying carries differences upwards only, so the upper half is folded back into the
    // lower bits.
    return hash ^ hash >> 32;
}

GlyphPage::GlyphPage(int channels) : channels_(channels), texture_(std::make_shared<Texture>(Pixels(SIDE, SIDE, channels))) {}

const GlyphPage::Spot* GlyphPage::Glyph(const FontFile& file, uint32_t glyph, float size, bool slanted) {
    int steps = static_cast<int>(std::lround(size / STEP));
    // Size 20.1 gives 80 steps, just as 20 does, and both share what was drawn first. The slanted
    // form is kept apart as -80.
    Key key{&file, glyph, slanted ? -steps : steps};
    if (auto found = spots_.find(key); found != spots_.end()) return &found->second;
    GlyphPixels drawn = file.Draw(glyph, size, slanted);
    Pixels pixels(drawn.width, drawn.height, channels_);
    for (size_t i = 0; i < drawn.alpha.size(); ++i) std::fill_n(&pixels.bytes[i * channels_], channels_, drawn.alpha[i]);
    return Add(key, pixels, {float(drawn.left), float(drawn.top)});
}

const GlyphPage::Spot* GlyphPage::Add(const Key& key, const Pixels& pixels, Vec2 corner) {
    int width = pixels.width + 2 * RIM, height = pixels.height + 2 * RIM;
    // A row that is too short for this glyph is closed, and the next begins below its highest
    // glyph. What is larger than SIDE with its rims gets nullptr even on an empty page, so trying
    // again on a new one doesn't help.
    if (x_ + width > SIDE) x_ = 0, y_ += rowHeight_, rowHeight_ = 0;
    if (width > SIDE || y_ + height > SIDE) return nullptr;
    if (pixels.width) texture_->Update(x_ + RIM, y_ + RIM, pixels);
    Rect area{float(x_), float(y_), float(width), float(height)};
    // The corner is the upper left one with y up: a top of 9 and 12 rows give a lower edge of 9 +
    // 1 - 14 = -4.
    Rect place{corner.x - RIM, corner.y + RIM - height, float(width), float(height)};
    x_ += width;
    rowHeight_ = std::max(rowHeight_, height);
    // A space has no pixels but is remembered as well, as an empty spot. Pointers to spots stay
    // valid while the map grows.
    return &(spots_[key] = pixels.width ? Spot{texture_->Share(area), place} : Spot{});
}

const GlyphPage::Spot* GlyphPage::Inline(const std::shared_ptr<const Pixels>& picture, int height) {
    if (!picture->width || !picture->height) return &EMPTY;
    height = std::min(height, picture->height);
    Key key{picture.get(), 0, height};
    if (auto found = spots_.find(key); found != spots_.end()) return &found->second;
    // A picture of 3 x 300 at height 40 would be 0 wide, hence at least 1. Its top is its height,
    // so it stands on the baseline.
    return Add(key, Shrunk(*picture, std::max(1, picture->width * height / picture->height), height), {0, float(height)});
}
