#include "cases/screens/ending/DecodeRestartPanel.h"

#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "platform/language/I18n.h"

namespace cases {

void DecodeRestartPanel::OnStart() {
    PausingPanel::OnStart();
    restartBtn->onClick.Add({this, &DecodeRestartPanel::RestartBtnClick});
    cancelBtn->onClick.Add({this, &DecodeRestartPanel::Close});
}

void DecodeRestartPanel::Show(const Args& args) {
    std::tie(call) = UICommon::DECODE_RESTART_PANEL.Read(args);
    PausingPanel::Show(args);
}

void DecodeRestartPanel::UpdateText() {
    titleText->SetText(I18n::GetText("Case_button_restart"));
    guideText->SetText(I18n::GetText("Case_text_notice"));
    restartText->SetText(I18n::GetText("Case_button_restart"));
    cancelText->SetText(I18n::GetText("Case_button_cancel"));
}

void DecodeRestartPanel::RestartBtnClick() {
    Close();
    if (call) call();
    else LevelManager::I().DecodeRestart(false);
}

COMPONENT(DecodeRestartPanel)

}  // namespace cases
