#pragma once
#include "engine/draw/Image.h"
#include "hotel/screens/money/HotelEventPanel.h"

namespace hotel {

// Variant B's offer of an event, which also says what it will bring.
class NewHotelEventPanel : public HotelEventPanel {
public:
    void UpdateText() override;

private:
    Ref<Node> valueCon;
    Ref<Text> valueText, guideText2;
    Ref<Image> valueLogo;
    std::vector<Picture> valueLogoSps;  // coin, star
    FIELDS(NewHotelEventPanel, valueCon, valueText, guideText2, valueLogo, valueLogoSps)
};

}  // namespace hotel
