#pragma once
#include <vector>

#include "engine/draw/Image.h"
#include "hub/dialogs/ListPanel.h"

namespace hub {

// The settings: language, sound and vibration, and whichever ways to the makers this edition of the game offers. Every change is
// saved at once.
class SettingPanel : public ListPanel {
public:
    void OnStart() override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnHide() override;

    FIELDS(SettingPanel, sprites, vibrateImg, musicImg, lanBtn, vibrateBtn, musicBtn, rateBtn, fdBtn, shareBtn, ppBtn, tsBtn, signOutBtn,
           logoutBtn)

private:
    void VibrateBtnClick();
    void MusicBtnClick();
    void RefreshSwitches();
    void RefreshLogBtn();
    void DeleteCallBack(bool wasTravelling);

    std::vector<Picture> sprites;  // vibration on and off, music on and off
    Ref<Image> vibrateImg, musicImg;
    Ref<ButtonPro> lanBtn, vibrateBtn, musicBtn, rateBtn, fdBtn, shareBtn, ppBtn, tsBtn, signOutBtn, logoutBtn;
    bool travelFlag = false;  // the house must be shown anew once this closes
};

}  // namespace hub
