#pragma once
#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Interrupts a case, which stands still: go on, begin again, or leave; and the switches for sound and vibration.
class DecodePausePanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void EnterAnimation() override;

    FIELDS(DecodePausePanel, sprites, continueBtn, restartBtn, exitBtn, vibrateBtn, soundBtn)

private:
    void RefreshImg();
    void ExitBtnClick();
    void RestartBtnClick();
    void VibrateBtnClick();
    void SoundBtnClick();

    std::vector<Picture> sprites;  // vibration on and off, sound on and off
    Ref<ButtonPro> continueBtn, restartBtn, exitBtn, vibrateBtn, soundBtn;
    bool animation = true;
};

}  // namespace cases
