#pragma once
#include "engine/draw/Graphic.h"

enum class ImageKind { simple, sliced, tiled, filled };
ENUM_NAMES(ImageKind, simple, sliced, tiled, filled)
enum class FillMethod { horizontal, vertical, radial };
ENUM_NAMES(FillMethod, horizontal, vertical, radial)

// A picture in the node's rectangle. Without a picture: a plain colour.
class Image : public Graphic {
public:
    Picture picture;
    ImageKind kind = ImageKind::simple;
    FillMethod fillMethod = FillMethod::horizontal;
    float fill = 1;              // the share that is shown, for a filled image
    bool fillFromEnd = false;    // from the right, the top, or anticlockwise
    bool keepAspect = false;     // as large as fits, in the middle
    float touchAlpha = 0;        // pixels more transparent than this let touches through

    void SetPicture(Picture value);
    void SetFill(float value);
    void SetNativeSize();        // the node takes the picture's own size

    Vec2 WantedSize(float width) const override;
    bool TakesTouchAt(Vec2 world) const override;
    void Unsized() override { SetNativeSize(); }

    FIELDS(Image, picture, kind, fillMethod, fill, fillFromEnd, keepAspect, touchAlpha)

protected:
    void BuildMesh(Mesh& mesh) override;
};

// A picture of its own texture with a window on it that can move and repeats beyond the edges: strips of digits, roads,
// skies. Or a texture that the game itself has painted.
class RawImage : public Graphic {
public:
    Picture picture;
    Rect window{0, 0, 1, 1};     // in shares of the picture

    void SetPicture(Picture value);
    void SetTexture(std::shared_ptr<Texture> texture);
    void SetWindow(Rect value);

    Vec2 WantedSize(float width) const override;
    void Unsized() override;

    FIELDS(RawImage, picture, window)

protected:
    void BuildMesh(Mesh& mesh) override;
    std::shared_ptr<Texture> texture_;
};

// Cuts off what is drawn below this node outside its rectangle; touches outside don't arrive either.
class Mask : public Component {
public:
    Vec4 insets;  // left, bottom, right, top
    FIELDS(Mask, insets)
};
