/*
 * Lets both okBtn and beside close the panel through DialogPanel's Close.
 */
#include "framework/dialogs/NotOpenPanel.h"

COMPONENT(NotOpenPanel)

void NotOpenPanel::OnStart() {
    for (Button* button : {okBtn.Get(), beside.Get()}) button->onClick.Add({this, &NotOpenPanel::Close});
}
