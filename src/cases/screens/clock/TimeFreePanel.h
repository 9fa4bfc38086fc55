#pragma once
#include "cases/screens/views/PausingPanel.h"
#include "store/widgets/ADButton.h"

namespace cases {

// Offers to take the clock off a case for good, for a video.
class TimeFreePanel : public PausingPanel {
public:
    void UpdatePanel() override;
    void UpdateText() override;
    void DiamondBtnClick();  // no button leads here

    FIELDS(TimeFreePanel, adButton, lineRect, closeText)

private:
    void FreeTime();

    Ref<ADButton> adButton;
    Ref<Node> lineRect;  // below the text of the button that gives up
    Ref<TextBlend> closeText;
};

}  // namespace cases
