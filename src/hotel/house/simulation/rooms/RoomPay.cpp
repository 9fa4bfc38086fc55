/*
 * Spreads pay over a room's seats as piles of coins and stars, and later sends those piles to the
 * counters. A burst writes the shares into the room's record and saves at once; the icons fly
 * meanwhile, and their landing brings up the bubbles. Collect goes by the bubbles, pays what the
 * record holds for their seats and puts the seats back on the free list. The constructor lays
 * saved piles out again. Event coins stay out of the record: they are promised at launch and fly
 * on after the last landing.
 */
#include "hotel/house/simulation/rooms/RoomPay.h"

#include "doors/Main.h"
#include "doors/TutorialPanel.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/CurveUtils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/effects/HotelCoinEffect.h"
#include "hotel/house/building/rooms/Room.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/PayInFlight.h"
#include "hotel/house/simulation/Reports.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/house/simulation/rooms/FloorPlaces.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/records/HotelSaveData.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/RoomData.h"

namespace hotel {

using namespace HotelCommon;

namespace {

void Clink() { AudioManager::PlayOnce(HotelResources::I().GetAudioClip(AudioCommon::hse_coin), AudioType::hotel); }

// In the frame of the change: were the floor saved later than purse and stock, a kill would double coins or drop them.
void SaveFloor() { HotelDataManager::I().SaveProfitData(); }

// True the first time that a running guide comes to this step.
bool GuideReaches(bool TutorialData::* step) { return TutorialManager::Now().ShowTutorial && TutorialManager::FirstTime(step); }

void PointAtFirstCoin(Node* room, Node* coin) {
    if (!GuideReaches(&TutorialData::hotel_demand)) return;
    auto& panels = UIPanelManager::I();
    panels.HidePanel(HOTEL_SERVICE_PANEL);
    panels.Notification(Tutorial_nextStep, {TutMode::hotel_demand, room, coin, panels.hotelScale});
}

void GuideOnFromFirstCoin() {
    if (!GuideReaches(&TutorialData::hotel_coin)) return;
    UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_demand});
    if (ABTestManager::Hotel_RES() && !TutorialManager::Data().hotel_task) {
        ModuleManager::I().Notification(MSG_Main_Tut_Task);
    } else if (TutorialManager::Now().HotelDemandTutorial && TutorialManager::FirstTime(&TutorialData::hotel_offline)) {
        ModuleManager::I().Notification(MSG_Main_tutorial_Offline);
    }
}

}  // namespace

// Rounds once, after multiplying, so that rounding errors don't add up over the services. With 5
// stars each, 3 services and a multiplier of 1.5, 22.5 becomes 22, as nearbyint takes a half to
// the even number in the default rounding mode.
int ServiceStars(int services) {
    float multiplier = HotelPropertyManager::I().GetProfitMulti(false, RoomType::normal);
    int each = HotelCrossResources::CurrentStarData()->serviceStar;
    return static_cast<int>(std::nearbyint(static_cast<float>(each * services) * multiplier));
}

RoomPay::RoomPay(RoomDisplay& room)
    : room(room),
      record(HotelDataManager::I().GetRoomProfitData(room.ID)),
      coinCountMax(room.curRoomData->roomType == RoomType::plant ? STAR_COUNT_MAX_PLANT : COIN_COUNT_MAX),
      coins{OP_Type::coin},
      stars{OP_Type::star} {
    LayOut(coins, COIN_RANDOM_Y, record->coinProfitPair);
    LayOut(stars, STAR_RANDOM_Y, record->starProfitPair);
}

template <class Piles>
void RoomPay::LayOut(Row& row, float depth, const Piles& saved) {
    // Spaces the seats evenly along the coin line before Scatter is applied: with 5 seats the
    // shares are 0, 0.25, 0.5, 0.75 and 1. There must be at least 2 seats, as one alone would
    // divide zero by zero.
    for (int seat = 0; seat < coinCountMax; ++seat) {
        float share = Scatter(static_cast<float>(seat) / static_cast<float>(coinCountMax - 1));
        row.places.push_back({AlongCoinLine(*room.roomInfo, share), Chance().Range(depth, 0.0f)});
    }
    row.free = ShuffledSeats(coinCountMax);
    // A saved seat leaves the free list as its bubble appears. One that isn't in the list, such as
    // a seat beyond coinCountMax, gets no bubble, since it has no entry in places; its amount
    // stays in the record.
    for (auto& [seat, amount] : saved)
        if (std::erase(row.free, seat)) ShowBubble(row, seat);
}

CoinOption* RoomPay::NewBubble(OP_Type type, Vec2 place) {
    CoinOption* bubble = HotelDisplayManager::I().PopCoinOption();
    PutUnder(bubble->node, &*room.roomInfo->CoinContent);
    bubble->node->SetLocalPosition(place);
    // Leaves the bubble without a click call. ShowBubble sets one for the room's own piles, while
    // an event's coins get none, as they collect themselves.
    bubble->SelectCall = {};
    bubble->Init(type);
    return bubble;
}

CoinOption* RoomPay::ShowBubble(Row& row, int seat) {
    Ref<CoinOption>& bubble = row.bubbles[seat];
    if (!bubble) {
        bubble = NewBubble(row.type, row.places[seat]);
        bubble->ID = seat;
        bubble->SelectCall = {this, [this](int selID) { room.SelectCoin(selID); }};
    }
    return bubble.Get();
}

void RoomPay::FloatCoins() {
    for (auto& [seat, bubble] : coins.bubbles) bubble->Show();
}

int RoomPay::FirstCoinSeat() const { return coins.bubbles.empty() ? -1 : coins.bubbles.begin()->first; }

// ---- paying ----

void RoomPay::Fly(OP_Type type, std::vector<Vec2> path, Action<> landed) {
    HotelCoinEffect* icon = HotelDisplayManager::I().PopHotelCoinEffect();
    PutUnder(icon->node, &*room.roomInfo->CoinContent);
    icon->Play(type, std::move(path), std::move(landed));
}

void RoomPay::PileLanded(int seat, const Action<int>& call) {
    if (--tempCoinCount <= 0) call(seat);
}

// The piles are equal, so 100 coins in 4 piles add 25 to the record of a seat; count must not be
// 0. position is in world space and is turned into the coordinates that the seats use.
void RoomPay::BurstCoins(Vec2 position, BigNum all, int count, Action<int> call) {
    BigNum share = all / static_cast<double>(count);
    Vec2 start = room.roomInfo->CoinContent->FromWorld(position);
    tempCoinCount = count;
    for (auto [seat, wasFree] : TakeSeats(coins.free, count, coinCountMax)) {
        record->coinProfitPair[seat] += share;
        Fly(OP_Type::coin, BurstCurve(start, coins.places[seat]), {this, [=, this] {
            Clink();
            // A pile sent to a taken seat adds to a sum that Collect may pay out while the icon is
            // still in the air. A bubble shown on its landing could then stand for coins already
            // paid, so such a landing just clinks and counts.
            if (wasFree) CoinLanded(seat, share);
            PileLanded(seat, call);
        }});
    }
    SaveFloor();
    HotelCacheManager::I().RefreshCoinRoomList(room.ID, true);
}

void RoomPay::CoinLanded(int seat, BigNum share) {
    CoinOption* bubble = ShowBubble(coins, seat);
    bubble->CoinProfit += share;
    PointAtFirstCoin(room.roomInfo->room->node, bubble->node);
}

void RoomPay::BurstStars(Vec2 position, int all, int count, Action<int> call) {
    if (all < 1) return;
    int piles = std::min(coinCountMax, count), rest = all;
    Vec2 start = room.roomInfo->CoinContent->FromWorld(position);
    ++tempCoinCount;
    for (int pile = 1; auto [seat, wasFree] : TakeSeats(stars.free, piles, coinCountMax)) {
        // Whole stars can't always be split evenly, so the last pile takes what is left: 10 stars
        // in 4 piles make 2, 2, 2 and 4, and 3 stars in 4 piles make 0, 0, 0 and 3.
        int share = pile++ == piles ? rest : all / piles;
        rest -= share;
        record->starProfitPair[seat] += share;
        Fly(OP_Type::star, BurstCurve(start, stars.places[seat]), {this, [=, this] {
            if (wasFree) ShowBubble(stars, seat)->StarValue += share;
            PileLanded(seat, call);
        }});
    }
    SaveFloor();
}

// ---- collecting ----

void RoomPay::Collect(int selID, Node* coinCon, Node* starCon, bool waiter) {
    // Piles still flying to a free seat have no bubble yet. They stay in the record, show up when
    // they land and wait for the next Collect.
    if (coins.bubbles.empty() && stars.bubbles.empty()) return;
    // Has to be read before the sweeps, which empty both rows.
    bool hadCoins = !coins.bubbles.empty();
    if (!waiter) Clink();
    auto sweep = [&](Row& row, auto& saved, Node* counter, auto promise) {
        // The row is emptied before the first pile leaves. The delay grows with the distance from
        // the chosen seat: for selID 3, seat 3 starts at once, seats 2 and 4 after one interval
        // and seat 0 after three.
        for (auto& [seat, bubble] : std::exchange(row.bubbles, {})) {
            PayInFlight::Collect(&*bubble, static_cast<float>(std::abs(selID - seat)) * COIN_SELECT_INTERVAL, counter,
                                 promise(saved[seat]));
            // Comes after the promise, which reads the amount from this entry.
            saved.erase(seat);
            row.free.push_back(seat);
        }
    };
    BigNum sum;
    sweep(coins, record->coinProfitPair, coinCon, [&](BigNum pile) { return sum += pile, PayInFlight::Coins(pile); });
    sweep(stars, record->starProfitPair, starCon, [](int pile) { return PayInFlight::Stars(pile); });
    SaveFloor();

    HotelCacheManager::I().RefreshCoinRoomList(room.ID, waiter);
    TaskManager::Check_CollectCoin(sum);
    ReportCoins(sum, "services", {}, std::to_string(room.ID));
    if (hadCoins) GuideOnFromFirstCoin();
}

// ---- an event's gift ----

void RoomPay::BurstEventCoins(BigNum all, Vec2 position, int eventID) {
    constexpr int STEPS = 4;
    BigNum share = all / static_cast<double>(COIN_COUNT_MAX_EVENT);
    Vec2 start = room.roomInfo->CoinContent->FromWorld(position);
    eventCount = COIN_COUNT_MAX_EVENT;
    for (int i = 0; i < COIN_COUNT_MAX_EVENT; ++i) {
        float across = Scatter(static_cast<float>(i) / static_cast<float>(coinCountMax));
        Vec2 place = start + Vec2{Lerp(-COIN_POS_X_OFF, COIN_POS_X_OFF, across), Chance().Range(0.0f, COIN_POS_Y_OFF)};
        // The promise is made at launch, not on landing, because the room's record doesn't hold
        // these coins while they fly.
        auto landed = [=, this, paid = PayInFlight::Coins(share)] {
            Clink();
            eventCoinOptions.push_back({NewBubble(OP_Type::coin, place), paid});
            eventCoinOptions.back().bubble->CoinProfit += share;
            // No coin of the gift leaves the floor before the last one has landed.
            if (--eventCount <= 0) CollectEventCoins();
        };
        Fly(OP_Type::coin, CurveUtils::GetBezierCurveWithThreePoints(start, place - Vec2{0, COIN_BURST_HEIGHT}, place, STEPS),
            {this, landed});
    }
    ReportCoins(all, "special", std::to_string(eventID), {});
}

void RoomPay::CollectEventCoins() {
    // Counting from COIN_COUNT_MAX_EVENT instead of 0 lets the coins lie a while before the first
    // one leaves: if the constant were 10, they would go after 10, 11, 12 intervals and so on. The
    // list is emptied first, ready for the next gift.
    for (int turn = COIN_COUNT_MAX_EVENT; EventCoin & coin : std::exchange(eventCoinOptions, {}))
        PayInFlight::Collect(&*coin.bubble, static_cast<float>(turn++) * COIN_SELECT_INTERVAL, UIPanelManager::I().CoinContainer.Get(),
                             coin.paid);
}

}  // namespace hotel
