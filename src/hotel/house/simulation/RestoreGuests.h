#pragma once

namespace hotel {

class RoomDisplay;
struct RoomSaveData;

// Sends away the guests, and drops the demands, that a saved room has but can't have: those that the tables lack.
void RepairStays(RoomSaveData& room);

// Puts the guests of its record back into a room that was just made, with their open demands and running services.
void RestoreGuests(RoomDisplay& room);

}  // namespace hotel
