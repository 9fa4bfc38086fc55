#pragma once

namespace hotel {

// The player can't pay: a tip says so, and the phone buzzes.
void RefuseCoins();
void RefuseDiamonds();
// Only the buzz, where the tip has been shown.
void Buzz();

}  // namespace hotel
