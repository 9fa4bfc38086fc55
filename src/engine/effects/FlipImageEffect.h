#pragma once
#include "engine/draw/Graphic.h"

// Mirrors a graphic inside its rectangle; its children and its place stay.
class FlipImageEffect : public MeshEffect {
public:
    bool horizontal = false, vertical = false;

    void SetHorizontal(bool value);
    void SetVertical(bool value);
    void Change(Mesh& mesh) override;

    FIELDS(FlipImageEffect, horizontal, vertical)
};
