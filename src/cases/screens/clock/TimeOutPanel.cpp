#include "cases/screens/clock/TimeOutPanel.h"

#include "cases/list/LevelManager.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"

namespace cases {

void TimeOutPanel::OnStart() { restartBtn->onClick.Add({this, &TimeOutPanel::RestartBtnClick}); }

void TimeOutPanel::UpdateText() {
    guideText->SetText(I18n::GetText("Case_text_timeout"));
    backText->SetText(I18n::GetText("Case_button_backtolist"));
    restartText->SetText(I18n::GetText("Case_button_restart"));
}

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
