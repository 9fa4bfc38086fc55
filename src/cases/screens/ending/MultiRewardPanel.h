#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "store/widgets/ADButton.h"

namespace cases {

// The coins for a murder case whose culprits were accused; a video doubles them. Above it, their solution can still be read.
class MultiRewardPanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void InitLayout() override;
    void OnHide() override;

    FIELDS(MultiRewardPanel, adButton, bgRect, guideText)

private:
    void Close() override;
    void AdBtnClick();

    Ref<ADButton> adButton;
    Ref<Node> bgRect;  // a light that turns
    Ref<TextBlend> guideText;
    int curLvIndex = 0;
    Tween bgTweener;
};

}  // namespace cases
