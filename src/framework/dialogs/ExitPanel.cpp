/*
 * Lets one button close the question and the other call SDKManager::Exit.
 */
#include "framework/dialogs/ExitPanel.h"

#include "platform/services/SDKManager.h"

COMPONENT(ExitPanel)

void ExitPanel::OnStart() {
    backBtn->onClick.Add({this, &ExitPanel::Close});
    exitBtn->onClick.Add(&SDKManager::Exit);
}
