/*
 * Copies a texture's pixels to OpenGL when it is drawn. Prepare is the way in: it creates the
 * full-size level the first time, afterwards sends just the changed rows, and has Halve build the
 * smaller levels when one of them is wanted. The changed span in the Texture and `halved_` here
 * carry the state between draws, so Prepare has to run before the level it was asked for is bound
 * and drawn.
 */
#include "engine/draw/TextureOnCard.h"

#include <algorithm>

// The order in which Pixels have their channels. Where it isn't known, textures are told to exchange them.
static bool TakesBgra() { return epoxy_has_gl_extension("GL_EXT_texture_format_BGRA8888"); }
static GLenum OrderOf(int channels) { return channels == 1 ? GL_RED : TakesBgra() ? GL_BGRA_EXT : GL_RGBA; }

Texture::OnCard::OnCard(const std::shared_ptr<void>& renderer) : renderer_(renderer) { glGenTextures(LEVELS, names_); }

Texture::OnCard::~OnCard() {
    if (renderer_.lock()) glDeleteTextures(LEVELS, names_);
}

void Texture::OnCard::Create(int level, const Texture& texture, const void* pixels) {
    Bind(level);
    GLint kept = channels_ == 1 ? GL_R8 : TakesBgra() ? GL_BGRA_EXT : GL_RGBA8;
    glTexImage2D(GL_TEXTURE_2D, 0, kept, std::max(texture.width_ >> level, 1), std::max(texture.height_ >> level, 1), 0, OrderOf(channels_),
                 GL_UNSIGNED_BYTE, pixels);
    // Each level is a texture of its own with no mipmaps, so the default minifying filter, which
    // expects them, would leave it incomplete.
    auto set = [](GLenum name, GLint value) { glTexParameteri(GL_TEXTURE_2D, name, value); };
    set(GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    set(GL_TEXTURE_WRAP_S, texture.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    set(GL_TEXTURE_WRAP_T, texture.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    if (channels_ == 1) {  // white, as opaque as the one channel says
        for (GLenum channel : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
            set(channel, GL_RED);
    } else if (!TakesBgra()) {
        set(GL_TEXTURE_SWIZZLE_R, GL_BLUE);
        set(GL_TEXTURE_SWIZZLE_B, GL_RED);
    }
}

void Texture::OnCard::Prepare(Texture& texture, int level) {
    if (int from = texture.changedFrom_, to = texture.changedTo_; from < to) {
        // No channel count yet means that the full-size level has no storage, so all pixels go
        // over, whatever the span says.
        if (channels_ == 0) {
            channels_ = texture.pixels_.channels;
            Create(0, texture, texture.pixels_.bytes.data());
        } else {
            Bind(0);
            glTexSubImage2D(GL_TEXTURE_2D, 0, 0, from, texture.width_, to - from, OrderOf(channels_), GL_UNSIGNED_BYTE,
                            texture.pixels_.At(0, from));
        }
        // Cleared before Copied is called, so that rows which an override marks as changed there
        // are not lost.
        texture.changedFrom_ = texture.changedTo_ = 0;
        halved_ = false;
        texture.Copied();
    }
    if (level > 0 && !halved_) Halve(texture);
}

// As mipmaps would be, which Mesa's software renderer draws wrongly on its fast way.
void Texture::OnCard::Halve(const Texture& texture) {
    GLuint frames[2];
    glGenFramebuffers(2, frames);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frames[0]);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, frames[1]);
    for (int level = 1; level < LEVELS; ++level) {
        // A blit copies channels as they are stored and ignores swizzles, so each level needs the
        // same ones set again.
        Create(level, texture, nullptr);
        // Each level is read from the one before, so they have to be made in rising order: 100
        // pixels become 50, then 25.
        glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, names_[level - 1], 0);
        glFramebufferTexture2D(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, names_[level], 0);
        auto size = [&](int length, int at) { return std::max(length >> at, 1); };
        glBlitFramebuffer(0, 0, size(texture.width_, level - 1), size(texture.height_, level - 1), 0, 0, size(texture.width_, level),
                          size(texture.height_, level), GL_COLOR_BUFFER_BIT, GL_LINEAR);
    }
    // Deleting framebuffers that are bound leaves 0 bound, so the caller must bind its own target
    // again before drawing.
    glDeleteFramebuffers(2, frames);
    halved_ = true;
}
