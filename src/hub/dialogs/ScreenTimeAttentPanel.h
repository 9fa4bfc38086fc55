#pragma once
#include "hub/dialogs/ScreenTimeDialog.h"

namespace hub {

// Tells that the play time is used up; its button ends the game.
class ScreenTimeAttentPanel : public ScreenTimeDialog {
public:
    void OnStart() override;

    FIELDS(ScreenTimeAttentPanel)
};

}  // namespace hub
