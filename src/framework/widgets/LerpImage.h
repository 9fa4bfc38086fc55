#pragma once
#include "engine/draw/Image.h"

// Colours that blend into each other from its lower edge to its upper one, whatever its own colour is. Without any it is a
// plain image. To tint something else with a gradient, see ColorGradient.
class LerpImage : public Image {
public:
    std::vector<Color> colorArray;

    void SetColorArray(std::vector<Color> colors);
    FIELDS(LerpImage, colorArray)

protected:
    void BuildMesh(Mesh& mesh) override;
};
