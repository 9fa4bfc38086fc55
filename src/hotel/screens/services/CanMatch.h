#pragma once
#include "hotel/records/HotelEnums.h"

namespace hotel {

struct RoomSaveData;

struct FurnitureMatch {
    bool canServe = false;
    const char* tipKey = nullptr;  // of the text that says what to buy; none where no furniture would help
    FurnitureType type = FurnitureType::None;
    int index = 0;
};

// Whether the room has the furniture for what its guest wants to do, and which piece that is.
FurnitureMatch CanMatch(const RoomSaveData& room, VisitorActionType action);

}  // namespace hotel
