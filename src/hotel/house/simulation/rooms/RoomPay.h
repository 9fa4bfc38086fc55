#pragma once
#include <deque>
#include <memory>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "framework/base/BigNum.h"

class Node;

namespace hotel {

class CoinOption;
class RoomDisplay;
enum class OP_Type;
struct RoomProfitSaveData;

// The stars that so many services are worth at the player's level, with what an event adds.
int ServiceStars(int services);

// The coins and stars that lie in a room until somebody collects them: a row of seats for each, a pile on a seat. The room's
// record holds every pile from the moment it is paid.
class RoomPay : public Object {
public:
    explicit RoomPay(RoomDisplay& room);

    void BurstCoins(Vec2 position, BigNum all, int count, Action<int> call);
    void BurstStars(Vec2 position, int all, int count, Action<int> call);
    // These only touch the floor, and fly on to the counter by themselves.
    void BurstEventCoins(BigNum all, Vec2 position, int eventID);
    // All piles, the nearest to that seat first.
    void Collect(int selID, Node* coinCon, Node* starCon, bool waiter);
    int FirstCoinSeat() const;  // -1 when no coins lie there
    void FloatCoins();

private:
    struct Row {
        OP_Type type;
        std::vector<Vec2> places;
        std::deque<int> free;
        OrderedMap<int, Ref<CoinOption>> bubbles;
    };
    struct EventCoin {
        Ref<CoinOption> bubble;
        Action<> paid;
    };

    template <class Piles>
    void LayOut(Row& row, float depth, const Piles& saved);
    CoinOption* NewBubble(OP_Type type, Vec2 place);
    CoinOption* ShowBubble(Row& row, int seat);
    void Fly(OP_Type type, std::vector<Vec2> path, Action<> landed);
    void CoinLanded(int seat, BigNum share);
    void PileLanded(int seat, const Action<int>& call);
    void CollectEventCoins();

    RoomDisplay& room;
    const std::shared_ptr<RoomProfitSaveData> record;
    const int coinCountMax;
    Row coins, stars;
    int tempCoinCount = 0;  // piles of the last pay that are in the air
    int eventCount = 0;
    std::vector<EventCoin> eventCoinOptions;
};

}  // namespace hotel
