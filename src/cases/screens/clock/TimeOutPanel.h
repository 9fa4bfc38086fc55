#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The time of a case is up: back to the list, or once more.
class TimeOutPanel : public DialogPanel {
public:
    void OnStart() override;

    FIELDS(TimeOutPanel, restartBtn)

private:
    void Close() override;  // back to the list
    void RestartBtnClick();

    Ref<ButtonPro> restartBtn;
};

}  // namespace cases
