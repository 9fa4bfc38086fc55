#include "hotel/house/simulation/PayInFlight.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/effects/HotelCoinEffect.h"
#include "hotel/house/simulation/HotelDisplayManager.h"

namespace hotel {

void PayInFlight::Init() {
    HotelManagers::I().closing.Add({this, [this] { Dispose(); }});
}

Action<> PayInFlight::Promise(Pay pay) {
    promised[++promises] = pay;
    return {this, [this, number = promises] { Land(number); }};
}

void PayInFlight::Land(int number) {
    auto landed = promised.extract(number);
    if (!landed) return;
    auto [coins, stars, deliver] = landed.mapped();
    if (deliver) {
        deliver();
    } else if (stars > 0) {
        PropertyManager::UserAddStar(stars);
        UIPanelManager::I().StarContainerShake();
    } else {
        AudioManager::PlayCollectCoin();
        PropertyManager::UserAddProfit(coins);
        UIPanelManager::I().CoinContainerShake();
    }
}

void PayInFlight::Disposeable(bool) {
    Pay all{};
    for (auto& [number, pay] : std::exchange(promised, {})) {
        all = {all.coins + pay.coins, all.stars + pay.stars};
        pay.deliver();
    }
    if (!all.coins.IsZero()) PropertyManager::UserAddProfit(all.coins);
    if (all.stars > 0) PropertyManager::UserAddStar(all.stars);
}

void PayInFlight::Collect(CoinOption* bubble, float delay, Node* counter, Action<> landed) {
    bubble->SelectCall = {};
    auto fly = [bubble, counter = Ref<Node>(counter), landed] {
        auto& pools = HotelDisplayManager::I();
        Vec2 from = bubble->node->Position();
        pools.PushCoinOption(bubble);
        if (!counter) return landed();
        HotelCoinEffect* icon = pools.PopHotelCoinEffect();
        icon->node->SetParent(&*counter);
        icon->node->SetPosition(from);
        icon->Play(bubble->TYPE, landed, &*counter, bubble->PlantSprite);
    };
    Tween::Delay(bubble, delay).SetModuleType(ModuleType::Hotel).OnComplete({bubble, fly});
}

}  // namespace hotel
