#include "framework/dialogs/NotOpenPanel.h"

COMPONENT(NotOpenPanel)

void NotOpenPanel::OnStart() { okBtn->onClick.Add({this, &NotOpenPanel::Close}); }
