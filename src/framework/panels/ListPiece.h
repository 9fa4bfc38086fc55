#pragma once
#include "framework/panels/MonoBase.h"

// Base of the cells and titles of a long list.
class ListPiece : public MonoBase {
public:
    // It is drawn only between these heights of the canvas.
    void Visible(float upper, float lower) {
        Rect place = node->WorldRect();
        node->SetOpacity(place.Max().y < lower || place.Min().y > upper ? 0 : 1);
    }
};
