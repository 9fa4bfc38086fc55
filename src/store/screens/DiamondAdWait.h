#pragma once
#include "store/widgets/ADButton.h"

namespace store {

// Beside an ADButton that pays diamonds: greys it while the next such advert must wait, and counts down on its label.
class DiamondAdWait : public Component {
public:
    void Enabled() override;
    void Disabled() override;

private:
    void DiamondPerTimmer(const std::string& left);
    void DiamondReady() { adButton->Effect(true); }

    Ref<ADButton> adButton;
    Ref<TextBlend> adText;
    FIELDS(DiamondAdWait, adButton, adText)
};

}  // namespace store
