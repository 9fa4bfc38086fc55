#pragma once
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/UIPanelBase.h"

namespace hotel {

struct ServiceData;

// Shows a newly unlocked service for a moment, and flies it to its cell on the sheet.
class ServiceGetPanel : public UIPanelBase {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void EnterAnimation() override { EnterByScale(); }
    bool Escape() override;

private:
    void Reveal();
    void CloseBtnClick();

    Color panelCol;
    Ref<Image> detailImg, panelBG;
    Ref<Node> holoRect, tarContent, tarHoloRect, baseSke;
    Ref<Skeleton> skeletonMask;
    FIELDS(ServiceGetPanel, panelCol, detailImg, panelBG, holoRect, tarContent, tarHoloRect, baseSke, skeletonMask)

    std::shared_ptr<ServiceData> serviceData;
    Tween sequence;
    bool hide = false;  // it is on its way out
};

}  // namespace hotel
