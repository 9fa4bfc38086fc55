#pragma once
#include <deque>
#include <vector>

#include "engine/base/Math.h"

// Where things that guests leave behind lie in a room, and how they get there.
namespace hotel {

struct RoomInfo;

// The x at that share of the room's line for coins; Scatter moves a share by a little.
float AlongCoinLine(const RoomInfo& room, float share);
float Scatter(float share);

// The seats from 0 to count - 1 in a random order.
std::deque<int> ShuffledSeats(int count);

// Seats for that many piles, each with whether it was free. When the free ones run out, piles join others.
std::vector<std::pair<int, bool>> TakeSeats(std::deque<int>& free, int piles, int seatCount);

// The curve on which something bursts out of a guest and lands on its place.
std::vector<Vec2> BurstCurve(Vec2 from, Vec2 place);

}  // namespace hotel
