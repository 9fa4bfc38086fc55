#pragma once
#include "framework/dialogs/DialogPanel.h"

// Tells that the player can't go there yet. There is nothing to decide, so a touch beside it closes it as well.
class NotOpenPanel : public DialogPanel {
public:
    void OnStart() override;

private:
    Ref<Button> okBtn, beside;
    FIELDS(NotOpenPanel, okBtn, beside)
};
