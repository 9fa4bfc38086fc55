#pragma once
#include "engine/draw/Image.h"
#include "framework/player/UserManager.h"
#include "garden/model/GardenPanel.h"

namespace garden {

// Vibration, sound, and the way to rate the game.
class GardenSettingPanel : public GardenPanel {
public:
    void OnStart() override;
    void UpdatePanel() override;

private:
    void Toggle(bool UserData::* setting);

    Ref<ButtonPro> vibrateBtn, soundBtn, commentBtn;
    Picture switchedOn, switchedOff;
    FIELDS(GardenSettingPanel, vibrateBtn, soundBtn, commentBtn, switchedOn, switchedOff)
};

}  // namespace garden
