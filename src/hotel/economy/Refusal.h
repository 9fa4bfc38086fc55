#pragma once

namespace hotel {

// The player can't pay: a tip says so, and the phone buzzes.
void RefuseCoins();
void RefuseDiamonds();
void Buzz();        // where the tip has been shown
void OfferCoins();  // opens the store

}  // namespace hotel
