#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace dressup {

// Pays diamonds for the skins of earlier versions. It has no way out but taking them.
class SkinCompensatePanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdateText() override;
    void EnterAnimation() override { EnterByScale(); }

private:
    void Take();

    Ref<ButtonPro> okBtn;
    Ref<TextBlend> numText, btnText;
    int diamondValue = 0;
    FIELDS(SkinCompensatePanel, okBtn, numText, btnText)
};

}  // namespace dressup
