/*
 * Keeps a texture's pixels in memory and notes the span of rows that changed, so that a later copy
 * to the card can send just those.
 */
#include "engine/draw/Texture.h"

#include <algorithm>

Texture::Texture(Pixels pixels) : width_(pixels.width), height_(pixels.height) { SetPixels(std::move(pixels)); }

Texture::~Texture() = default;

Rect Texture::Share(Rect pixels) const {
    float w = float(width_), h = float(height_);
    return {pixels.x / w, 1 - (pixels.y + pixels.h) / h, pixels.w / w, pixels.h / h};
}

void Texture::SetPixels(Pixels pixels) {
    pixels_ = std::move(pixels);
    changedFrom_ = 0;
    changedTo_ = height_;
    ++version_;
}

void Texture::Update(int x, int y, const Pixels& part) {
    pixels_.Put(part, x, y);
    int from = std::max(y, 0), to = std::min(y + part.height, height_);
    if (from >= to) return;
    // An empty span must not be merged: after a copy it is 0 to 0, and rows 40 to 50 would grow to
    // 0 to 50.
    bool clean = changedFrom_ >= changedTo_;
    changedFrom_ = clean ? from : std::min(changedFrom_, from);
    changedTo_ = clean ? to : std::max(changedTo_, to);
    ++version_;
}
