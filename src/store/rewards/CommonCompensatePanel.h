#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace store {

// Makes up for a change of the pass with diamonds. It can only be left with them.
class CommonCompensatePanel : public UIPanelBase {
public:
    void OnStart() override { okBtn->onClick.Add({this, &CommonCompensatePanel::OkBtnClick}); }
    void Show(const Args& args) override;
    void EnterAnimation() override { EnterByScale(); }
    bool Escape() override { return OkBtnClick(), true; }

private:
    void OkBtnClick();

    Ref<ButtonPro> okBtn;
    Ref<TextBlend> diamondText;
    int diamondNum = 0;
    FIELDS(CommonCompensatePanel, okBtn, diamondText)
};

}  // namespace store
