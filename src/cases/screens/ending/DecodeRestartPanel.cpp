/*
 * Asks before a restart and, once confirmed, closes itself and then runs the caller's action or
 * the plain restart.
 */
#include "cases/screens/ending/DecodeRestartPanel.h"

#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"

namespace cases {

void DecodeRestartPanel::OnStart() {
    restartBtn->onClick.Add({this, &DecodeRestartPanel::RestartBtnClick});
    cancelBtn->onClick.Add({this, &DecodeRestartPanel::Close});
}

void DecodeRestartPanel::Show(const Args& args) {
    // Overwritten at each showing, so an action from an earlier one can't run again.
    std::tie(call) = UICommon::DECODE_RESTART_PANEL.Read(args);
    DialogPanel::Show(args);
}

void DecodeRestartPanel::RestartBtnClick() {
    Close();
    if (call) call();
    else LevelManager::I().DecodeRestart(false);
}

COMPONENT(DecodeRestartPanel)

}  // namespace cases
