#pragma once
#include "hotel/economy/Table.h"
#include "hotel/records/HotelSaveData.h"
#include "hotel/records/RoomSaveData.h"

// Makes saves that other versions of the game wrote fit this one.
namespace hotel::SaveRepairs {

void DeleteOlderRecords();  // when an update asks for it
void ReseatSeaGuestRooms(const Table<int, RoomSaveData>& rooms);
void MergeOlderWaiters(WaiterSaveData& waiters, HotelTheme theme);

// Guests and demands that the tables lack leave, unknown furniture becomes the room's first; all else stays. One line in the
// log names them, and the rooms that are passed over.
void DropUnknown(const Rows<RoomSaveData>& rooms, VisitorPoolSaveData& pool);

}  // namespace hotel::SaveRepairs
