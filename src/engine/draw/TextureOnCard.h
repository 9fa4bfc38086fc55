#pragma once
#include <epoxy/gl.h>

#include "engine/draw/Texture.h"

// The graphics card's copies of a texture: as large as it is, and for what is drawn small, halved once and twice.
// It may outlive the renderer, and then has nothing to give back.
struct Texture::OnCard {
    static constexpr int LEVELS = 3;

    explicit OnCard(const std::shared_ptr<void>& renderer);
    ~OnCard();

    // Brings it up to date; may bind other framebuffers and textures.
    void Prepare(Texture& texture, int level);
    void Bind(int level) const { glBindTexture(GL_TEXTURE_2D, names_[level]); }

private:
    void Create(int level, const Texture& texture, const void* pixels);
    void Halve(const Texture& texture);

    std::weak_ptr<void> renderer_;
    GLuint names_[LEVELS] = {};
    int channels_ = 0;
    bool halved_ = false;
};
