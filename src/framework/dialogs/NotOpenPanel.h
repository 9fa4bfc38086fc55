#pragma once
#include "framework/dialogs/DialogPanel.h"

// Tells that the player can't go there yet.
class NotOpenPanel : public DialogPanel {
public:
    void OnStart() override;

private:
    Ref<ButtonPro> okBtn;
    FIELDS(NotOpenPanel, okBtn)
};
