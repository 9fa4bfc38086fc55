/*
 * Routes both the cross and the back key to one overridable Close.
 */
#include "framework/dialogs/DialogPanel.h"

void DialogPanel::Started() {
    closeBtn->onClick.Add({this, &DialogPanel::Close});
    UIPanelBase::Started();
}

bool DialogPanel::Escape() {
    Close();
    return true;
}

void DialogPanel::Close() { HideThis(); }
