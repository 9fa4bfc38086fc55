#pragma once

namespace hotel {

// The player can't pay: a tip says so, and the phone buzzes.
void RefuseCoins();
void RefuseDiamonds();
void OfferCoins();  // the store opens as well
void Buzz();        // where the tip has been shown

}  // namespace hotel
