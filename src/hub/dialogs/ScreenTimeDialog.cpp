/*
 * Shows the close button and lets Escape work only while ScreenTimeManager::Ignore() is true.
 */
#include "hub/dialogs/ScreenTimeDialog.h"

#include "hub/dialogs/ScreenTimeManager.h"

namespace hub {

void ScreenTimeDialog::UpdatePanel() { closeBtn->node->SetActive(ScreenTimeManager::Ignore()); }

bool ScreenTimeDialog::Escape() { return ScreenTimeManager::Ignore() && DialogPanel::Escape(); }

}  // namespace hub
