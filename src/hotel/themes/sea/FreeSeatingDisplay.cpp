/*
 * Draws a place at random for a guest and writes it into the seat's saved record. PlaceOf,
 * ServedView and ChangeEquip all work from that record, so the guest stays with the same place.
 */
#include "hotel/themes/sea/FreeSeatingDisplay.h"

#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/RoomSaveData.h"
#include "hotel/themes/sea/FreePlaces.h"

namespace hotel {

void FreeSeatingDisplay::ChoosePlace(int seat) {
    RoomSeatSaveData& record = Seat(seat);
    // A type other than None means that the place was chosen before and must be kept.
    if (record.FType != FurnitureType::None) return;

    auto free = [this](Piece piece) {
        return FreePlaces(*curRoomSaveData, piece.type, piece.fIndex, HotelCommon::GetSeatCount(piece.type, std::max(piece.fIndex, 0)));
    };
    std::vector<Piece> pieces = PiecesWithPlaces();
    // Full and closed pieces drop out first, as FreePlaces returns nothing for either.
    std::erase_if(pieces, [&](Piece piece) { return free(piece).empty(); });

    // Only a damaged record has more seats than places: its guest shares the first.
    Piece piece = pieces.empty() ? PiecesWithPlaces().front() : AnyOf(pieces);
    record.subIndex = pieces.empty() ? 0 : AnyOf(free(piece));
    record.FType = piece.type;
    record.fIndex = piece.fIndex;
}

MachineRoomDisplay::Place FreeSeatingDisplay::PlaceOf(int seat) const {
    const RoomSeatSaveData& record = Seat(seat);
    // A saved -1 stands for the kind's only piece, found at position 0.
    return {&*roomInfo->allFurniture[record.FType].at(std::max(record.fIndex, 0)), record.subIndex};
}

Node* FreeSeatingDisplay::ServedView(int seat) {
    Place place = PlaceOf(seat);
    return place.machine->GetManAnchor(place.subIndex);
}

void FreeSeatingDisplay::ChangeEquip(FurnitureType type, int index) {
    // index is a position in allFurniture, so a saved -1 has to count as 0 here too.
    for (auto& [seat, record] : curRoomSaveData->equipSeatPair)
        if (record->FType == type && std::max(record->fIndex, 0) == index) Reseat(seat);
    roomInfo->allFurniture[type].at(index)->ShowOthers(if_showOthers);
}

}  // namespace hotel
