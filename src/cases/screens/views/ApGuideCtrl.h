#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Asks for energy before the player may take a closer look.
class ApGuideCtrl : public EnergyGuide {
public:
    void InitLayout() override { node->Stretch(); }
    void Init(Action<> paid) override;

    FIELDS(ApGuideCtrl, guideText, btnText, apText, okBtn)

private:
    void OkBtnClick();

    Ref<TextBlend> guideText, btnText, apText;
    Ref<ButtonPro> okBtn;
    Action<> btnCall;
};

}  // namespace cases
