/*
 * Declares the panel that follows an answer. It keeps the result it was shown with, from which its
 * texts, sound and buttons are all worked out.
 */
#pragma once
#include "cases/screens/accusation/ClueResultData.h"
#include "engine/draw/Image.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Says whether an answer was right, and leads on from there.
class ClueResultPanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void EnterAnimation() override { EnterByScale(); }
    bool Escape() override;

    FIELDS(ClueResultPanel, logoImg, logoSprites, titleText, detailText, winGuideText, yellowBtn, yellowText, blueBtn, blueText)

private:
    void YellowBtnClick();
    void BlueBtnClick();

    Ref<Image> logoImg;
    // Picked by index, 0 for right and 1 for wrong, so both must be assigned.
    std::vector<Picture> logoSprites;  // right, wrong
    Ref<TextBlend> titleText, detailText;
    Ref<TextBlend> winGuideText;  // explains the answer
    Ref<ButtonPro> yellowBtn, blueBtn;
    Ref<TextBlend> yellowText, blueText;
    // Kept as a member because the buttons need its type long after Show has returned.
    ClueResultData resultData;
};

}  // namespace cases
