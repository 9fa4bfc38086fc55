#pragma once
#include "engine/draw/Image.h"
#include "engine/touch/Slider.h"
#include "framework/dialogs/DialogPanel.h"

namespace store {

// Asks for stars. Four or five lead to the phone's page for ratings and end the asking; fewer lead to the page for feedback.
// EventManager::ShowNewRate knows when.
class NewRatePanel : public DialogPanel {
public:
    void OnStart() override;
    void UpdatePanel() override;

private:
    void Close() override { HideThis(true); }
    void OnSlider(float value);
    void SetSelected(bool selectFlag);
    void Light(float value);
    void RateBtnClick();

    Ref<Slider> slider;
    std::vector<Ref<Image>> starImgs;
    std::vector<Picture> starSps;  // dark, lit
    Ref<Node> handRect, guideText2;
    std::vector<Ref<Node>> handAnchors;  // from where to where the hand shows how
    Ref<ButtonPro> rateBtn;

    Tween tweener;
    int curLevel = 0;  // the last star that is lit, from 0
    FIELDS(NewRatePanel, slider, starImgs, starSps, handRect, guideText2, handAnchors, rateBtn)
};

}  // namespace store
