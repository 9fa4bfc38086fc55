#pragma once
#include "framework/dialogs/DialogPanel.h"

namespace hub {

// Base of the two pop-ups about play time: they can only be closed where the region's rules allow that.
class ScreenTimeDialog : public DialogPanel {
public:
    void UpdatePanel() override;
    bool Escape() override;

    FIELDS(ScreenTimeDialog, okBtn)

protected:
    void Close() override { HideThis(true); }

    Ref<ButtonPro> okBtn;
};

}  // namespace hub
