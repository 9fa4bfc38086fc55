#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "travel/screens/PhotoHandle.h"

namespace travel {

// Presents the photo that a journey has brought home. It is in the album already.
class TravelRewardPanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnHide() override;

private:
    Ref<TextBlend> titleText;
    Ref<Node> holoRect, detailRect;
    Photo photoData;
    PhotoSlot photoHandle;
    Tween holoTweener;
    FIELDS(TravelRewardPanel, titleText, holoRect, detailRect)
};

}  // namespace travel
