#pragma once
#include "framework/panels/UIPanelBase.h"
#include "store/widgets/ADButton.h"

namespace cases {

// The coins for a murder case whose culprits were accused; a video doubles them.
class MultiRewardPanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;  // [coins, its place among all cases, the case's key]
    void UpdatePanel() override;
    void UpdateText() override;
    void EnterAnimation() override { EnterByScale(); }
    void OnUpdate() override { adButton->OnUpdate(); }
    void OnHide() override;
    bool Escape() override;

    FIELDS(MultiRewardPanel, adButton, bgRect, closeBtn, closeText, guideText)

private:
    void Pay(bool doubled);

    Ref<ADButton> adButton;
    Ref<Node> bgRect;                      // a light that turns
    Ref<ButtonPro> closeBtn;
    Ref<TextBlend> closeText, guideText;
    int curNum = 0, curLvIndex = 0;
    std::string lvKey;
    Tween bgTweener;
};

}  // namespace cases
