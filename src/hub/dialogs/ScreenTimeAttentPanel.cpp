/*
 * Adds the game's exit to the ok button after the base dialog's start.
 */
#include "hub/dialogs/ScreenTimeAttentPanel.h"

#include "platform/services/SDKManager.h"

namespace hub {

COMPONENT(ScreenTimeAttentPanel)

void ScreenTimeAttentPanel::OnStart() {
    DialogPanel::OnStart();
    okBtn->onClick.Add(&SDKManager::Exit);
}

}  // namespace hub
