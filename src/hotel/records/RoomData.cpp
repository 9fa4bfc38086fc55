/*
 * Looks up furniture slots by kind and turns a list of prices into a map by currency.
 */
#include "hotel/records/RoomData.h"

namespace hotel {

const FurnitureData* RoomData::GetFurnitureData(FurnitureType type, int index) const {
    static const FurnitureData PLACEHOLDER;
    // Index 0 gets a blank slot; otherwise the decrement shifts the count, so index 1 finds the
    // first slot.
    if (type == FurnitureType::Terror_Ballroom_Func && index-- == 0) return &PLACEHOLDER;
    for (const FurnitureData& slot : furnitures)
        if (slot.furnitureType == type && index-- == 0) return &slot;
    return nullptr;
}

void FurnitureSaleInfoRES::AfterRead() {
    for (const FurnitureSaleInfo& price : cost) CostByType[price.costType] = price.costValue;
}

}  // namespace hotel
