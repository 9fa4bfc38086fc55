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

// The curve on which something bursts out of a guest and lands on its place.
std::vector<Vec2> BurstCurve(Vec2 from, Vec2 place);

}  // namespace hotel
