#pragma once
#include "engine/base/Action.h"
#include "framework/base/BigNum.h"

class Node;

namespace hotel {

class CoinOption;

// Coins and stars on their way to their counters. They are the player's before they start, so nothing that ends their flight can
// lose them.
namespace PayInFlight {

// Pay the amount. The answer is for its landing: the counter shows it then, and shakes.
Action<> Coins(BigNum amount);
Action<> Stars(int amount);

// After the delay the bubble goes back to its pool, and its coin or star flies to the counter.
void Collect(CoinOption* bubble, float delay, Node* counter, Action<> landed);

}  // namespace PayInFlight
}  // namespace hotel
