#include "hotel/themes/ComplexRoom.h"

#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/simulation/Chance.h"

namespace hotel {

COMPONENT(ComplexRoom)

int ComplexRoom::SeatOf(const Furniture& furniture) const { return furniture.FuncIndex; }

void ComplexRoom::FileFurniture(RoomInfo& info) {
    for (auto& animator : bgEffectAnims) animator->SetFloat("CycleOffset", Chance().Unit());
    if (!complex) return Room::FileFurniture(info);
    for (Slot& slot : slots) info.allFurniture[slot.furniture->furnitureType].push_back(slot.furniture);
    for (auto& [type, pieces] : info.allFurniture) std::ranges::sort(pieces, {}, [](auto& piece) { return piece->FuncIndex; });
}

}  // namespace hotel
