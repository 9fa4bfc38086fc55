#pragma once
#include <array>
#include <memory>

#include "engine/motion/Tween.h"
#include "engine/scene/Node.h"
#include "framework/base/BigNum.h"
#include "hotel/house/building/effects/OP_Type.h"

namespace hotel {

class CoinOption;

// What an event pays in the lobby: ten coins or stars spring from its character, lie a moment, and fly to their counter.
// They are the player's from the start, also when the hotel is left before they arrive.
class EventBurst : public Component {
public:
    void BurstStars(const Node& source, int stars, int eventID);
    void BurstCoins(const Node& source, BigNum coins);

    void Woken() override;
    FIELDS(EventBurst)

private:
    static constexpr int COUNT = 10;
    void Throw(OP_Type type, const Node& source, int spot, Action<CoinOption*> landed);
    static void Collect(CoinOption* bubble, int place, Action<> landed);

    std::array<Vec2, COUNT> starDisplayPosList;
};

}  // namespace hotel
