/*
 * Stacks one textured quad for each pair of neighbouring colours, so n colours make n - 1 bands,
 * the first colour at the bottom.
 */
#include "framework/widgets/LerpImage.h"

#include <span>

#include "engine/base/Session.h"
#include "engine/draw/PictureTextures.h"

COMPONENT(LerpImage)

void LerpImage::SetColorArray(std::vector<Color> colors) {
    colorArray = std::move(colors);
    Redraw();
}

void LerpImage::BuildMesh(Mesh& mesh) {
    if (colorArray.empty()) return Image::BuildMesh(mesh);
    if (picture) mesh.texture = Session::Get<PictureTextures>().OwnTextureOf(picture);
    Rect whole = node->LocalRect();
    for (size_t band = 0, bands = colorArray.size() - 1; band < bands; ++band) {
        // Three colours make two bands: share is 0.5, and the second begins at 0.5, both in the
        // rect and in the picture.
        float share = 1 / static_cast<float>(bands), from = share * static_cast<float>(band);
        Rect place{whole.x, whole.y + from * whole.h, whole.w, share * whole.h};
        mesh.AddQuad(place, {0, from, 1, share}, Packed(colorArray[band]));
        // AddQuad gives its four corners the band's own colour. The upper ones then take the next
        // colour, so neighbouring bands meet without an edge.
        for (Vertex& corner : std::span(mesh.vertices).last(4))
            if (corner.at.y > place.y) corner.color = Packed(colorArray[band + 1]);
    }
}
