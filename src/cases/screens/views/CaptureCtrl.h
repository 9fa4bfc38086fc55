#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"

namespace cases {

// The flash of the detective's camera when a clue or a suspect was found.
class CaptureCtrl : public CaptureFlash {
public:
    void Woken() override { originCol = maskImg->color; }
    void InitLayout() override { node->Stretch(); }
    // Of a flash that another one interrupts, the action never runs.
    void PlayCapture(Action<> flashed) override;

    FIELDS(CaptureCtrl, maskImg, curve)

private:
    Ref<Image> maskImg;
    Curve curve;  // from its own colour to white and back
    Color originCol;
    Tween sequence;
};

}  // namespace cases
