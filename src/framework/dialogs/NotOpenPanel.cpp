#include "framework/dialogs/NotOpenPanel.h"

COMPONENT(NotOpenPanel)

void NotOpenPanel::OnStart() {
    DialogPanel::OnStart();
    okBtn->onClick.Add({this, &NotOpenPanel::Close});
}
