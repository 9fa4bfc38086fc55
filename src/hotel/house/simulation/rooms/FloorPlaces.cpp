/*
 * Works out landing places, random seats and flight curves for things dropped in a room. It keeps
 * no state: the list of free seats belongs to the caller, and TakeSeats shortens it.
 */
#include "hotel/house/simulation/rooms/FloorPlaces.h"

#include "engine/scene/Node.h"
#include "framework/base/CurveUtils.h"
#include "framework/base/Utils.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

using namespace HotelCommon;

float AlongCoinLine(const RoomInfo& room, float share) {
    return Lerp(room.coinAnchors.at(0)->AnchoredPosition().x, room.coinAnchors.at(1)->AnchoredPosition().x, share);
}

float Scatter(float share) { return share + Chance().Range(-COIN_FLOW_OFFX, COIN_FLOW_OFFX); }

std::deque<int> ShuffledSeats(int count) {
    std::vector<int> seats = Utils::RandomNum(count, count, false);
    return {seats.begin(), seats.end()};
}

// With seat 2 free, 2 piles and 3 seats, the loop yields {2, true} and empties the caller's list.
// One pile is left; it is drawn with `used` at hand, so that seat 2 can be left out, and marked
// false.
std::vector<std::pair<int, bool>> TakeSeats(std::deque<int>& free, int piles, int seatCount) {
    std::vector<std::pair<int, bool>> seats;
    std::set<int> used;
    for (; piles > 0 && !free.empty(); --piles, free.pop_front()) {
        seats.emplace_back(free.front(), true);
        used.insert(free.front());
    }
    for (int taken : Utils::RandomNum(used, piles, seatCount, false)) seats.emplace_back(taken, false);
    return seats;
}

std::vector<Vec2> BurstCurve(Vec2 from, Vec2 place) {
    constexpr int STEPS = 6;
    return CurveUtils::GetBezierCurveWithThreePoints(from + Vec2{0, COIN_BURST_Y}, place + Vec2{0, COIN_BURST_HEIGHT}, place, STEPS);
}

}  // namespace hotel
