#pragma once
#include <memory>

#include "cases/engine/records/LevelListData.h"
#include "framework/panels/UIPanelBase.h"
#include "store/widgets/ADButton.h"

namespace cases {

// Lets the player skip a case that is too hard, for two hints or two videos. The first video is remembered.
class SkipPanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;  // [LevelListData]
    void UpdatePanel() override;
    void UpdateText() override;
    void EnterAnimation() override { EnterByScale(); }
    void OnUpdate() override { adButton->OnUpdate(); }
    void OnHide() override { adButton->OnHide(); }
    bool Escape() override;

    FIELDS(SkipPanel, adButton, okBtn, closeBtn, titleText, detailText, okBtnText)

private:
    void RefreshADBtn();
    void OkBtnClick();
    void AdBtnClick();
    void DoSkip();

    Ref<ADButton> adButton;
    Ref<ButtonPro> okBtn, closeBtn;  // okBtn pays with hints
    Ref<TextBlend> titleText, detailText, okBtnText;
    std::shared_ptr<LevelListData> curListData;
};

}  // namespace cases
