#pragma once
#include "engine/draw/Image.h"
#include "engine/touch/TouchEvent.h"
#include "framework/panels/UIPanelBase.h"

namespace cases {

// Lifts a photo out of its bubble to the width of the screen, until it is tapped.
class TAVGImagePanel : public UIPanelBase, public ClickHandler {
public:
    void Show(const Args& args) override;
    void OnClick(const TouchEvent&) override { ZoomOut(); }
    bool Escape() override { return ZoomOut(), true; }

    FIELDS(TAVGImagePanel, dim, scaleImage)

private:
    void ZoomOut();
    void Zoom(float darkness, Vec2 position, float scale, Action<> then);

    Ref<Image> dim, scaleImage;
    Vec2 oriLocalPos;
    Tween zooming;
};

}  // namespace cases
