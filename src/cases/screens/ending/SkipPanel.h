#pragma once
#include <memory>

#include "cases/engine/records/LevelListData.h"
#include "cases/screens/views/PausingPanel.h"
#include "store/widgets/ADButton.h"

namespace cases {

// Lets the player skip a case that is too hard, for two hints or two videos. The first video is remembered.
class SkipPanel : public PausingPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;

    FIELDS(SkipPanel, adButton, okBtn, detailText, okBtnText)

private:
    void RefreshADBtn();
    void OkBtnClick();
    void AdBtnClick();
    void DoSkip();

    Ref<ADButton> adButton;
    Ref<ButtonPro> okBtn;  // pays with hints
    Ref<TextBlend> detailText, okBtnText;
    std::shared_ptr<LevelListData> curListData;
};

}  // namespace cases
