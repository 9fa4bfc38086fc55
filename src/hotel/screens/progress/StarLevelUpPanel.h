#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace hotel {

// Celebrates a new star level. However it is closed, it shows the items that came with it and leads on to what it has opened.
class StarLevelUpPanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    bool Escape() override;
    void OnHide() override;

private:
    void StopAll();
    void DrawIn(Image& ring, int times);
    void GatherSparks();
    void Pulse(Image& ring, float delay);
    void Finish();

    Ref<Node> holoRect, logoRect, guideText;
    Ref<Image> circleRect1, circleRect2;
    std::vector<Ref<Image>> particleRects;
    Ref<TextBlend> lvText;
    Ref<Button> okBtn;
    FIELDS(StarLevelUpPanel, holoRect, logoRect, guideText, circleRect1, circleRect2, particleRects, lvText, okBtn)

    std::vector<Tween> running;
    int lastLv = 0, newLv = 0;
    bool canClose = false;
};

}  // namespace hotel
