#pragma once
#include "engine/draw/Graphic.h"

// Tints a graphic with colours that blend into each other across its rectangle.
class ColorGradient : public MeshEffect {
public:
    std::vector<Color> colors;  // evenly spread, from the lower edge to the upper one when the rotation is 0
    float rotation = 0;         // in degrees, anticlockwise; may turn on and on

    void SetColors(std::vector<Color> value);
    void SetRotation(float value);
    void Change(Mesh& mesh) override;

    FIELDS(ColorGradient, colors, rotation)
};
