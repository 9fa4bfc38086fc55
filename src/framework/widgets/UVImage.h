#pragma once
#include "engine/draw/RawImage.h"

// A landscape that passes by: a picture that repeats, and runs sideways.
class UVImage : public RawImage {
public:
    float uSpeed = 0;  // picture widths a second

    UVImage() { window = {0, 0.002f, 1, 0.996f}; }  // at its very edges, it would show lines of the opposite ones
    void SetSpeed(float value) { uSpeed = value; }
    void EachFrame() override;
    FIELDS(UVImage, uSpeed)
};
