/*
 * Writes the stored setting "WeChat" into the panel's text each time the panel updates.
 */
#include "hub/dialogs/WeChatPanel.h"

#include "platform/services/Settings.h"

namespace hub {

COMPONENT(WeChatPanel)

void WeChatPanel::UpdatePanel() { accountText->SetText(Settings::Get("WeChat")); }

}  // namespace hub
