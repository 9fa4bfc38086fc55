#pragma once
#include "engine/draw/Graphic.h"

// A line around everything that isn't transparent.
class Outline : public MeshEffect {
public:
    Color color{0, 0, 0, 1};
    float width = 4;

    void SetColor(Color value);
    void SetWidth(float value);
    void Change(Mesh& mesh) override;

    FIELDS(Outline, color, width)
};
