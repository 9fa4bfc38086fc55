#pragma once
#include <string>
#include <vector>

#include "hotel/economy/Table.h"
#include "hotel/records/RoomData.h"

namespace hotel {

struct FurnitureSection {
    std::string titleKey;
    Rows<FurnitureDisplayData> pieces;
};

// The furniture of all three hotels as the handbook lists it: beds with beds, lamps with lamps. No section is empty.
std::vector<FurnitureSection> FurnitureSections();

}  // namespace hotel
