/*
 * Numbers the places from 0 and strikes out those that the records of seated guests name.
 */
#include "hotel/themes/sea/FreePlaces.h"

#include <numeric>

#include "hotel/records/RoomSaveData.h"

namespace hotel {

std::vector<int> FreePlaces(const RoomSaveData& room, FurnitureType type, int fIndex, int places) {
    auto piece = room.GetFurnitureSaveData(type, std::max(fIndex, 0));
    if (!piece || !piece->openDisplay) return {};

    std::vector<int> free(places);
    std::iota(free.begin(), free.end(), 0);
    // fIndex is compared as it stands, so -1 matches only records that hold -1.
    for (auto& [index, seat] : room.equipSeatPair)
        if (seat->CurVisitor > 0 && seat->FType == type && seat->fIndex == fIndex) std::erase(free, seat->subIndex);
    return free;
}

}  // namespace hotel
