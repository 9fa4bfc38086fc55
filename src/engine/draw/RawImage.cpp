/*
 * Draws one quad with a texture that was set directly or, without one, with the picture's own
 * repeating texture. The setters pass over equal values, and those that can change the wanted size
 * report that too.
 */
#include "engine/draw/RawImage.h"

#include "engine/base/Session.h"
#include "engine/draw/PictureTextures.h"
#include "engine/draw/Texture.h"

COMPONENT(RawImage)

void RawImage::SetPicture(Picture value) {
    // A texture set directly goes before the picture, so even the same picture has to clear it.
    if (picture == value && !texture_) return;
    picture = value;
    texture_ = nullptr;
    Redraw();
    node->SizeWanted();
}

void RawImage::SetTexture(std::shared_ptr<Texture> texture) {
    if (texture_ == texture) return;
    texture_ = std::move(texture);
    Redraw();
    node->SizeWanted();
}

void RawImage::SetWindow(Rect value) {
    if (window == value) return;
    window = value;
    Redraw();
}

Vec2 RawImage::WantedSize(float width) const {
    if (texture_) return {float(texture_->Width()), float(texture_->Height())};
    return picture && picture->size.x > 0 ? picture->size : node->Size();
}

void RawImage::BuildMesh(Mesh& mesh) {
    mesh.texture = texture_ ? texture_ : Session::Get<PictureTextures>().OwnTextureOf(picture);
    // A picture without a texture draws nothing; no picture at all gives a plain quad.
    if (mesh.texture || !picture) mesh.AddQuad(node->LocalRect(), window, Packed(color));
}
