/*
 * Moves the window sideways by speed and frame time, and draws the picture through it as a single
 * quad.
 */
#include "framework/widgets/UVImage.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/draw/PictureTextures.h"

COMPONENT(UVImage)

void UVImage::EachFrame() {
    if (uSpeed == 0 || kind != ImageKind::simple) return;
    window.x += uSpeed * Session::Get<Clock>().Delta();
    // Keeps x from 0 up to 1 in both directions: 1.02 becomes 0.02, and -0.1 becomes 0.9. Without
    // it, x would grow and lose precision.
    window.x -= std::floor(window.x);
    Redraw();
}

void UVImage::BuildMesh(Mesh& mesh) {
    if (kind != ImageKind::simple || !picture) return Image::BuildMesh(mesh);
    mesh.texture = Session::Get<PictureTextures>().OwnTextureOf(picture);
    if (mesh.texture) mesh.AddQuad(node->LocalRect(), window, Packed(color));
}
