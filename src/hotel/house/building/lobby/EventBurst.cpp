/*
 * Splits a payment into equal flying pieces, the first star taking any remainder. Each piece is
 * registered with PayInFlight as it is thrown, flies along a curve from the source to a place
 * fixed in Woken, and becomes a CoinOption there. Collect then sends that to its counter with the
 * action PayInFlight gave for it.
 */
#include "hotel/house/building/lobby/EventBurst.h"

#include "engine/base/Random.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/effects/HotelCoinEffect.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/PayInFlight.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "platform/services/SDKManager.h"

namespace hotel {

namespace {
using namespace HotelCommon;

void PlayLanding() { AudioManager::PlayOnce(HotelResources::I().GetAudioClip(AudioCommon::hse_coin), AudioType::hotel); }

void ReportStars(int eventID, int stars) {
    std::string id = std::to_string(eventID);
    SDKManager::OnEvent_Depth_FloorData({.key = "special",
                                         .target_id = id,
                                         .value_before = PropertyManager::UserStarLv(),
                                         .value_after = HotelPropertyManager::I().UserStarLvCalu(),
                                         .gain_tools = "star:" + std::to_string(stars)});
    SDKManager::OnEvent_Qv_FloorData("special_event", id, "");
}
}  // namespace

COMPONENT(EventBurst)

void EventBurst::Woken() {
    Random& random = Session::Get<Random>();
    for (int i = 0; i < COUNT; ++i) {
        // Spreads the places from left to right with some jitter. Without it, i = 0 lies at
        // -STAR_POS_X_OFF, 5 in the middle and 9 at 0.8 of STAR_POS_X_OFF.
        float share = static_cast<float>(i) / COUNT + random.Range(-COIN_FLOW_OFFX, COIN_FLOW_OFFX);
        starDisplayPosList[i] = {Lerp(-STAR_POS_X_OFF, STAR_POS_X_OFF, share), random.Range(0.0f, STAR_POS_Y_OFF)};
    }
}

// Stars wait for each other, and then leave one by one.
void EventBurst::BurstStars(const Node& source, int stars, int eventID) {
    auto lying = std::make_shared<std::vector<std::pair<Ref<CoinOption>, Action<>>>>();
    int share = stars / COUNT;
    for (int i = 0; i < COUNT; ++i) {
        // The first star takes what the whole-number division leaves over: 23 stars make 5 and
        // nine times 2, and 7 stars make 7 and nine times 0.
        int value = i == 0 ? stars - (COUNT - 1) * share : share;
        Throw(OP_Type::star, source, i, {this, [=, this, paid = PayInFlight::Stars(value)](CoinOption* bubble) {
            if (lying->empty()) PlayLanding();
            bubble->StarValue = value;
            lying->emplace_back(bubble, paid);
            if (lying->size() < COUNT) return;
            // The report hangs on the star that landed last, which also has the longest delay, and
            // runs after that star's own action.
            lying->back().second = {this, [=, last = lying->back().second] {
                last();
                ReportStars(eventID, stars);
            }};
            for (int place = 0; auto& [star, landed] : *lying) Collect(star.Get(), place++, landed);
        }});
    }
}

void EventBurst::BurstCoins(const Node& source, BigNum coins) {
    auto first = std::make_shared<bool>(true);
    BigNum share = coins / static_cast<double>(COUNT);
    for (int i = 0; i < COUNT; ++i)
        Throw(OP_Type::coin, source, i, {this, [first, share, paid = PayInFlight::Coins(share)](CoinOption* bubble) {
            if (std::exchange(*first, false)) PlayLanding();
            bubble->CoinProfit = share;
            Collect(bubble, 0, paid);
        }});
}

void EventBurst::Throw(OP_Type type, const Node& source, int spot, Action<CoinOption*> landed) {
    // The source's position is read now, so the landing does not depend on the source any more.
    Vec2 to = starDisplayPosList[spot];
    HotelCoinEffect* effect = HotelDisplayManager::I().PopHotelCoinEffect();
    PutUnder(effect->node, node);
    effect->Play(type, Utils::BezierCurveWithThree(node->FromWorld(source.Position()), {to.x, to.y + COIN_BURST_HEIGHT}, to, 4),
                 {this, [=, this] {
        CoinOption* bubble = HotelDisplayManager::I().PopCoinOption();
        PutUnder(bubble->node, node);
        bubble->node->SetLocalPosition(to);
        bubble->SelectCall = nullptr;
        bubble->Init(type);
        // Comes last, because `landed` sets the bubble's value and may collect it, which needs the
        // type given to Init.
        landed(bubble);
    }});
}

void EventBurst::Collect(CoinOption* bubble, int place, Action<> landed) {
    UIPanelManager& panels = UIPanelManager::I();
    Node* counter = (bubble->TYPE == OP_Type::star ? panels.StarContainer : panels.CoinContainer).Get();
    // Place 0 waits 10 intervals and place 9 waits 19, so stars handed over together leave in
    // turn.
    PayInFlight::Collect(bubble, (COUNT + place) * COIN_SELECT_INTERVAL, counter, std::move(landed));
}

}  // namespace hotel
