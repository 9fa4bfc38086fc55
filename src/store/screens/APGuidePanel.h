#pragma once
#include "engine/base/DateTime.h"
#include "framework/dialogs/DialogPanel.h"
#include "store/widgets/ADButton.h"

namespace store {

// For a player who wants energy: some for an advert, how long the next point takes, and the way to the store for more.
class APGuidePanel : public DialogPanel {
public:
    void OnStart() override { moreBtn->onClick.Add({this, &APGuidePanel::MoreBtnClick}); }
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnHide() override;

private:
    void Close() override;
    void AdBtnClick();
    void MoreBtnClick();
    void ApTimmerAction(TimeSpan left);

    Ref<ADButton> adButton;
    Ref<ButtonPro> moreBtn;
    Ref<TextBlend> timmerText, timmerGuideText;
    Ref<Node> titleText;
    bool internal = false;  // over a case
    FIELDS(APGuidePanel, adButton, moreBtn, timmerText, timmerGuideText, titleText)
};

}  // namespace store
