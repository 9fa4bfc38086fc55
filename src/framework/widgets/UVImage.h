#pragma once
#include "engine/draw/Image.h"

// A landscape that passes by: a picture that repeats, and runs sideways. Only a simple one moves; sliced, tiled or filled it is
// an image like others.
class UVImage : public Image {
public:
    Rect window{0, 0.002f, 1, 0.996f};  // in shares of the picture; at its very edges it would show lines of the opposite ones
    float uSpeed = 0;                   // picture widths a second

    UVImage() { kind = ImageKind::simple; }
    void SetSpeed(float value) { uSpeed = value; }
    void EachFrame() override;
    FIELDS(UVImage, window, uSpeed)

protected:
    void BuildMesh(Mesh& mesh) override;
};
