#pragma once
#include "cases/engine/panel/DecodeManager.h"
#include "framework/dialogs/DialogPanel.h"

namespace cases {

// Base of pop-ups that leave the player time: while one is open, the case's clock stands still.
class PausingPanel : public DialogPanel {
public:
    void UpdatePanel() override {
        DialogPanel::UpdatePanel();
        DecodeManager::I().timePause = true;
    }
    void OnHide() override { DecodeManager::I().timePause = false; }

    FIELDS(PausingPanel)
};

}  // namespace cases
