#include "cases/screens/ending/DecodeRestartPanel.h"

#include "cases/engine/panel/DecodeManager.h"
#include "cases/list/LevelManager.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"

namespace cases {

void DecodeRestartPanel::OnStart() {
    restartBtn->onClick.Add({this, &DecodeRestartPanel::RestartBtnClick});
    closeBtn->onClick.Add({this, &DecodeRestartPanel::CloseBtnClick});
    cancelBtn->onClick.Add({this, &DecodeRestartPanel::CloseBtnClick});
}

void DecodeRestartPanel::Show(const Args& args) {
    call = args[0].Is<Action<>>() ? args.Get<Action<>>(0, {}) : Action<>();
    UIPanelBase::Show(args);
}

void DecodeRestartPanel::UpdatePanel() {
    UIPanelBase::UpdatePanel();
    DecodeManager::I().timePause = true;
}

void DecodeRestartPanel::OnHide() { DecodeManager::I().timePause = false; }

void DecodeRestartPanel::UpdateText() {
    titleText->SetText(I18n::GetText("Case_button_restart"));
    guideText->SetText(I18n::GetText("Case_text_notice"));
    restartText->SetText(I18n::GetText("Case_button_restart"));
    cancelText->SetText(I18n::GetText("Case_button_cancel"));
}

void DecodeRestartPanel::RestartBtnClick() {
    CloseBtnClick();
    if (call) call();
    else LevelManager::I().DecodeRestart(false);
}

void DecodeRestartPanel::CloseBtnClick() { UIPanelManager::I().HidePanel(PanelName()); }

bool DecodeRestartPanel::Escape() {
    CloseBtnClick();
    return true;
}

COMPONENT(DecodeRestartPanel)

}  // namespace cases
