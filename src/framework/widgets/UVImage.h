#pragma once
#include "engine/draw/RawImage.h"

// A landscape that passes by: a picture that repeats, and runs sideways.
class UVImage : public RawImage {
public:
    float uSpeed = 0;  // picture widths a second

    void SetSpeed(float value) { uSpeed = value; }
    void EachFrame() override;
    FIELDS(UVImage, uSpeed)
};
