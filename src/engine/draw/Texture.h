#pragma once
#include <memory>

#include "engine/assets/Pixels.h"
#include "engine/base/Math.h"

// Pixels that graphics draw with: a page of pictures, glyphs, a figure put together at run time. They live in memory,
// with or without a renderer, which copies them to the graphics card when they are first drawn. Main thread only.
class Texture {
public:
    explicit Texture(Pixels pixels);
    virtual ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width_; }
    int Height() const { return height_; }
    // What a vertex calls that rectangle of it: in pixels, from its upper left corner.
    Rect Share(Rect pixels) const;

    // Replaces a part; only that goes to the graphics card.
    void Update(int x, int y, const Pixels& part);
    const Pixels& Read() const { return pixels_; }
    // Whether it can be drawn.
    bool IsHere() const { return onCard_ || !pixels_.bytes.empty(); }

    // Drawn beyond its edges, it begins anew. Set before it is first drawn.
    bool repeats = false;

protected:
    // Of that size, with pixels that come later.
    Texture(int width, int height) : width_(width), height_(height) {}
    void SetPixels(Pixels pixels);
    // It is to be drawn, and its pixels aren't here.
    virtual void Wanted() {}
    // The graphics card has them.
    virtual void Copied() {}
    void ForgetPixels() { pixels_ = {}; }
    void LeaveCard() { onCard_.reset(); }

    bool wasDrawn = false;  // since its owner last cleared this

private:
    friend class Renderer;
    friend class DrawList;
    struct OnCard;

    int width_, height_;
    Pixels pixels_;
    uint32_t version_ = 0;                 // grows with every change
    int changedFrom_ = 0, changedTo_ = 0;  // rows that the card doesn't have yet
    std::shared_ptr<OnCard> onCard_;
};
