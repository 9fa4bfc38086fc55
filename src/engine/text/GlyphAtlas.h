#pragma once
#include <memory>
#include <unordered_map>

#include "engine/assets/Picture.h"
#include "engine/base/Math.h"
#include "engine/base/Ref.h"

class FontFile;
class Texture;
struct Pixels;

// One texture full of glyphs, each drawn at the size at which it appears on the screen.
class GlyphPage {
public:
    static constexpr int RIM = 1;  // transparent pixels around each glyph, for soft edges without a neighbour's colour
    struct Spot {
        Rect share;   // of the texture, with the rim
        Rect pixels;  // its place around the pen, y up, with the rim
    };

    // With one channel for letters, with four for inline pictures among them.
    explicit GlyphPage(int channels);

    // nullptr when the page is full. Sizes are in pixels and come in steps, so that few are drawn.
    static constexpr float STEP = 0.25f;
    const Spot* Glyph(const FontFile& file, uint32_t glyph, float size, bool slanted);
    // As high as that, or as the picture itself.
    const Spot* Inline(const std::shared_ptr<const Pixels>& picture, int height);
    const std::shared_ptr<Texture>& Paint() const { return texture_; }

private:
    struct Key {
        const void* source;
        uint32_t glyph;
        int size;
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        size_t operator()(const Key& key) const;
    };
    const Spot* Add(const Key& key, const Pixels& pixels, Vec2 corner);

    int channels_;
    std::shared_ptr<Texture> texture_;
    std::unordered_map<Key, Spot, Hash> spots_;
    int x_ = 0, y_ = 0, rowHeight_ = 0;
};

// The pages that are being filled. A full page is replaced by an empty one; it lives on as long as a text shows it.
class GlyphAtlas : public Object {
public:
    GlyphPage& Page(bool pictures) {
        auto& page = pages_[pictures];
        if (!page) page = std::make_unique<GlyphPage>(pictures ? 4 : 1);
        return *page;
    }
    void StartAnew(bool pictures) { pages_[pictures] = nullptr; }

    // Kept, since a text asks again for every size that it is drawn at.
    const std::shared_ptr<const Pixels>& PixelsOf(Picture picture) {
        auto& pixels = pictures_[picture.Info()];
        if (!pixels) pixels = picture.Read();
        return pixels;
    }

private:
    std::unordered_map<const PictureInfo*, std::shared_ptr<const Pixels>> pictures_;
    std::unique_ptr<GlyphPage> pages_[2];
};
