/*
 * Offers the canteen's tables as places to choose from, and works out the layer and door from the
 * table's number.
 */
#include "hotel/themes/sea/SeaCanteenRoomDiaplay.h"

#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

ROOM_DISPLAY(seaCanteen, SeaCanteenRoomDiaplay)

constexpr int TABLES_UPSTAIRS = 2;

std::vector<FreeSeatingDisplay::Piece> SeaCanteenRoomDiaplay::PiecesWithPlaces() const {
    std::vector<Piece> tables;
    // FuncIndex is saved as the seat's fIndex, on which PlaceOf relies.
    for (auto& table : roomInfo->allFurniture[FurnitureType::Sea_CanteenTable]) tables.push_back({table->furnitureType, table->FuncIndex});
    return tables;
}

MachineRoomDisplay::Place SeaCanteenRoomDiaplay::PlaceOf(int seat) const {
    Place place = FreeSeatingDisplay::PlaceOf(seat);
    // Tables 0 and 1 give layer 1, the others layer 0. Table 0 alone uses the other door.
    place.layer = Seat(seat).fIndex < TABLES_UPSTAIRS;
    place.otherDoor = Seat(seat).fIndex == 0;
    return place;
}

void SeaCanteenRoomDiaplay::PlaceBubble(int seat, VisitorDemand& bubble) {
    Place place = PlaceOf(seat);
    bubble.Follow(place.machine->GetDemandAnchorPos(place.subIndex));
}

}  // namespace hotel
