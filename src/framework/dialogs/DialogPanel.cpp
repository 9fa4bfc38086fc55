#include "framework/dialogs/DialogPanel.h"

void DialogPanel::OnStart() { closeBtn->onClick.Add({this, &DialogPanel::Close}); }

bool DialogPanel::Escape() {
    Close();
    return true;
}

void DialogPanel::Close() { HideThis(); }
