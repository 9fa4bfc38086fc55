#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

namespace dressup {

// Asks before try-ons that are unsaved or unpaid are dropped.
class CloakSavePanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdateText() override;

private:
    void Leave();
    void Cancel();

    Ref<ButtonPro> okBtn, cancelBtn;
    Ref<TextBlend> titleText, detailText, cancelText;
    bool isExit = false, isBuy = false, isModeSwitch = false;
    FIELDS(CloakSavePanel, okBtn, cancelBtn, titleText, detailText, cancelText)
};

}  // namespace dressup
