/*
 * Pays coins or stars at once and hands back an action for the moment their icon lands. Collect
 * takes such an action and runs it after the flight.
 */
#include "hotel/house/simulation/PayInFlight.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/effects/HotelCoinEffect.h"
#include "hotel/house/simulation/HotelDisplayManager.h"

namespace hotel::PayInFlight {

Action<> Coins(BigNum amount) {
    auto& panels = UIPanelManager::I();
    // SendProfit runs while this action is being built, not when it is called; what it returns is
    // kept for the landing.
    return {&panels, [&panels, landed = PropertyManager::SendProfit(amount)] {
        landed();
        AudioManager::PlayCollectCoin();
        panels.CoinContainerShake();
    }};
}

Action<> Stars(int amount) {
    auto& panels = UIPanelManager::I();
    return {&panels, [&panels, landed = PropertyManager::SendStar(amount)] {
        landed();
        panels.StarContainerShake();
    }};
}

void Collect(CoinOption* bubble, float delay, Node* counter, Action<> landed) {
    // Cleared before the delay, so that a tap in the meantime cannot select the bubble again.
    bubble->SelectCall = {};
    auto fly = [bubble, counter = Ref<Node>(counter), landed] {
        auto& pools = HotelDisplayManager::I();
        Vec2 from = bubble->node->Position();
        pools.PushCoinOption(bubble);
        // If the counter has gone during the delay there is no flight, but the landing still runs.
        if (!counter) return landed();
        HotelCoinEffect* icon = pools.PopHotelCoinEffect();
        icon->node->SetParent(&*counter);
        icon->node->SetPosition(from);
        icon->Play(bubble->TYPE, landed, &*counter, bubble->PlantSprite);
    };
    Tween::Delay(bubble, delay).SetModuleType(ModuleType::Hotel).OnComplete({bubble, fly});
}

}  // namespace hotel::PayInFlight
