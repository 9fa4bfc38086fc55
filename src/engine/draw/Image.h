#pragma once
#include "engine/draw/Graphic.h"

struct Pixels;

enum class ImageKind {
    simple,  // stretched as a whole
    sliced,  // the picture's borders keep their size; a picture without borders is stretched as a whole
    tiled,   // repeated in its own size from the lower left corner
    filled,  // as sliced, and only a share of it shows
};
ENUM_NAMES(ImageKind, simple, sliced, tiled, filled)
enum class FillMethod { horizontal, vertical, radial };
ENUM_NAMES(FillMethod, horizontal, vertical, radial)

// A picture in the node's rectangle. Without a picture: a plain colour.
class Image : public Graphic {
public:
    Picture picture;
    ImageKind kind = ImageKind::sliced;
    FillMethod fillMethod = FillMethod::horizontal;
    float fill = 1;            // the share that is shown, for a filled image
    bool fillFromEnd = false;  // from the right, the top, or anticlockwise
    bool keepAspect = false;   // as large as fits, in the middle
    float touchAlpha = 0;      // pixels more transparent than this let touches through

    void SetPicture(Picture value);
    void SetFill(float value);
    void SetNativeSize();  // the node takes the picture's own size

    Vec2 WantedSize(float width) const override;
    bool TakesTouchAt(Vec2 world) const override;
    void Unsized() override;

    FIELDS(Image, picture, kind, fillMethod, fill, fillFromEnd, keepAspect, touchAlpha)

protected:
    void BuildMesh(Mesh& mesh) override;
    void BeforeDrawing(float pixelsPerUnit) override;

private:
    void SoftenEdges(Mesh& mesh, Rect rect) const;
    void AddPicture(Mesh& mesh, Rect rect) const;
    void CutToFill(Mesh& mesh, Rect rect) const;
    bool HasOwnTexture() const;

    float softEdge_ = 0;                            // how far a slanting edge fades out, so that it has no steps
    mutable std::shared_ptr<const Pixels> pixels_;  // in memory while touches ask for them
};
