#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The time of a case is up: back to the list, or once more.
class TimeOutPanel : public DialogPanel {
public:
    void OnStart() override;
    void UpdateText() override;

    FIELDS(TimeOutPanel, restartBtn, guideText, backText, restartText)

private:
    void Close() override;  // back to the list
    void RestartBtnClick();

    Ref<ButtonPro> restartBtn;
    Ref<TextBlend> guideText, backText, restartText;
};

}  // namespace cases
