#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "store/widgets/ADButton.h"

namespace store {

// For a player who lacks diamonds: some for an advert, three times a day, and the way to the store.
class DiamondGuidePanel : public DialogPanel {
public:
    void OnStart() override;
    void UpdatePanel() override;
    void OnUpdate() override;
    void OnHide() override;

private:
    void UpdateBtn(bool ready);
    void AdBtnClick();

    Ref<ADButton> adButton;
    Ref<TextBlend> adText;
    Ref<ButtonPro> backBtn, storeBtn;
    int diamondRewardValue = 0;
    FIELDS(DiamondGuidePanel, adButton, adText, backBtn, storeBtn)
};

}  // namespace store
