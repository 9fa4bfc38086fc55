#pragma once
#include <string>

#include "hotel/records/HotelEnums.h"

namespace hotel {

// What the screens say of a kind of slot. Empty for the kinds that the player never builds.
std::string SlotTitle(FurnitureType type, bool built);
std::string SlotPurpose(FurnitureType type);  // why it is worth building

}  // namespace hotel
