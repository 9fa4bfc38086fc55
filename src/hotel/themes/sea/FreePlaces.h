#pragma once
#include <vector>

#include "hotel/records/HotelEnums.h"

namespace hotel {

struct RoomSaveData;

// The places at a piece of furniture that no guest of the room is bound to; none when the piece isn't there.
// `fIndex` is the piece's as the seats' records have it: -1 where the kind has only one.
std::vector<int> FreePlaces(const RoomSaveData& room, FurnitureType type, int fIndex, int places);

}  // namespace hotel
