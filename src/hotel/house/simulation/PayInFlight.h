#pragma once
#include <map>

#include "framework/base/BigNum.h"
#include "framework/base/Manager.h"

class Node;

namespace hotel {

class CoinOption;

// Coins, stars and goods that are the player's but haven't reached the counter yet. Whatever is still on its way when the hotel
// closes is paid then, so leaving in the middle of a flight costs nothing.
class PayInFlight : public ManagerOf<PayInFlight> {
public:
    void Init() override;
    void Disposeable(bool disposing) override;

    // Promise the amount. The answer is for its landing: it pays, once, and the counter shakes.
    Action<> Coins(BigNum amount) { return Promise({amount, 0}); }
    Action<> Stars(int amount) { return Promise({{}, amount}); }
    Action<> Goods(Action<> deliver) { return Promise({{}, 0, std::move(deliver)}); }

    // After the delay the bubble goes back to its pool, and its coin or star flies to the counter.
    static void Collect(CoinOption* bubble, float delay, Node* counter, Action<> landed);

private:
    struct Pay {
        BigNum coins;
        int stars;
        Action<> deliver{};
    };
    Action<> Promise(Pay pay);
    void Land(int number);

    std::map<int, Pay> promised;
    int promises = 0;
};

}  // namespace hotel
