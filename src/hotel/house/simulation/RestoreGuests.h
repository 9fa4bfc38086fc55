#pragma once

namespace hotel {

class RoomDisplay;
struct RoomSaveData;

// Mends what in a saved room would leave a guest stuck for good.
void RepairStays(RoomSaveData& room);

// Puts the guests of its record back into a room that was just made, with their open demands and running services.
void RestoreGuests(RoomDisplay& room);

}  // namespace hotel
