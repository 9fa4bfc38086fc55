#pragma once
#include "framework/dialogs/FadingPanel.h"
#include "framework/widgets/TextBlend.h"

// A short message that goes by itself. A new one takes the place of the last.
class TipsPanel : public FadingPanel {
public:
    void Show(const Args& args) override;  // the text, and its TipsMode

private:
    Ref<Node> bgImg_nor, bgImg_decode, bgImg_service, bgImg_bottom;
    Ref<TextBlend> guideText, guideText_decode, guideText_service;
    Ref<Text> bottomText;
    FIELDS(TipsPanel, bgImg_nor, bgImg_decode, bgImg_service, bgImg_bottom, guideText, guideText_decode, guideText_service, bottomText)
};
