#pragma once
#include "engine/draw/Graphic.h"

// A picture of its own texture with a window on it that can move and repeats beyond the edges: strips of digits, roads,
// skies. Or a texture that the game itself has painted.
class RawImage : public Graphic {
public:
    Picture picture;
    Rect window{0, 0, 1, 1};  // in shares of the picture, from its lower left corner

    void SetPicture(Picture value);
    void SetTexture(std::shared_ptr<Texture> texture);
    void SetWindow(Rect value);

    Vec2 WantedSize(float width) const override;
    void Unsized() override { node->SetSize(WantedSize(0)); }

    FIELDS(RawImage, picture, window)

protected:
    void BuildMesh(Mesh& mesh) override;
    std::shared_ptr<Texture> texture_;
};
