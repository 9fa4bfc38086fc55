/*
 * Closing leaves for the list, but a restart hides the panel through HideThis, because its own
 * Close would leave the case as well.
 */
#include "cases/screens/clock/TimeOutPanel.h"

#include "cases/list/LevelManager.h"
#include "framework/panels/UIPanelManager.h"

namespace cases {

void TimeOutPanel::OnStart() { restartBtn->onClick.Add({this, &TimeOutPanel::RestartBtnClick}); }

void TimeOutPanel::Close() {
    DialogPanel::Close();
    UIPanelManager::I().DecodeExit(true);
}

void TimeOutPanel::RestartBtnClick() {
    HideThis();
    LevelManager::I().DecodeRestart(false);
}

COMPONENT(TimeOutPanel)

}  // namespace cases
