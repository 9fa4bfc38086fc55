#pragma once
#include "garden/model/GardenPanel.h"
#include "store/widgets/ADButton.h"

namespace garden {

// Tells when the next point of garden energy comes, and offers more for an advert.
class GardenAPGuidePanel : public GardenPanel {
public:
    void UpdatePanel() override;
    void UpdateText() override;
    void OnHide() override;

private:
    void ShowCountdown(TimeSpan left);
    void Watch();

    Ref<Node> logo;
    Ref<ADButton> adButton;
    Ref<Text> timmerText, timmerGuideText;
    FIELDS(GardenAPGuidePanel, logo, adButton, timmerText, timmerGuideText)
};

}  // namespace garden
