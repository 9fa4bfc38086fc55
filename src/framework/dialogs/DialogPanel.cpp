#include "framework/dialogs/DialogPanel.h"

#include "framework/panels/UIPanelManager.h"

void DialogPanel::OnStart() { closeBtn->onClick.Add({this, &DialogPanel::Close}); }

bool DialogPanel::Escape() {
    Close();
    return true;
}

void DialogPanel::Close() { UIPanelManager::I().HidePanel(PanelName()); }
