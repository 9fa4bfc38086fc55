#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Asks before a piggy bank that isn't full is emptied.
class FirstConfirmPanel : public DialogPanel {
public:
    void OnStart() override;
    void UpdateText() override;

    FIELDS(FirstConfirmPanel, backBtn, okBtn, detailText, okText)

private:
    Ref<ButtonPro> backBtn, okBtn;
    Ref<TextBlend> detailText, okText;
};

}  // namespace cases
