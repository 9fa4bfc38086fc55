#include "store/screens/DiamondAdWait.h"

#include "store/core/StoreAdverts.h"

namespace store {

COMPONENT(DiamondAdWait)

void DiamondAdWait::Enabled() {
    StoreAdverts::AddDiamondPerTimmerAction({this, &DiamondAdWait::DiamondPerTimmer});
    StoreAdverts::AddDiamondPerReadyAction({this, &DiamondAdWait::DiamondReady});
}

void DiamondAdWait::Disabled() {
    StoreAdverts::RemoveDiamondPerTimmerAction({this, &DiamondAdWait::DiamondPerTimmer});
    StoreAdverts::RemoveDiamondPerReadyAction({this, &DiamondAdWait::DiamondReady});
}

void DiamondAdWait::DiamondPerTimmer(const std::string& left) {
    adButton->Effect(false);
    adText->SetText(left);
}

}  // namespace store
