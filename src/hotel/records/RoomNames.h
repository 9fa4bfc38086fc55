#pragma once
#include <optional>

#include "hotel/records/HotelEnums.h"

namespace hotel {

std::optional<RoomType> RoomOf(StarRewardType reward);  // nothing for a whole hotel

// Of what the player calls them.
const char* TitleKey(RoomType type);
const char* TitleKey(StarRewardType reward);

}  // namespace hotel
