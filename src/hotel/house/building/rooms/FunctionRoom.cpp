/*
 * Puts a tap receiver on each exchangeable piece and files the pieces by seat, except stairs,
 * which are filed by type.
 */
#include "hotel/house/building/rooms/FunctionRoom.h"

#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/furniture/FurnitureCtrlReceiver.h"
#include "hotel/house/simulation/Commands.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

COMPONENT(FunctionRoom)

void FunctionRoom::SpawnHighLight() {
    // Must come first: it fills highLight, which decides below who gets a receiver.
    Room::SpawnHighLight();
    for (Slot& slot : slots)
        if (slot.highLight) SpawnCtrlReceiver(*slot.furniture, serviceCtrlCon.Get(), HotelCommon::TAG_FURNITURE_CTRL)->Show(false);
}

int FunctionRoom::SeatOf(const Furniture& furniture) const {
    return furniture.furnitureType == FurnitureType::stair ? NO_SEAT : furniture.FuncIndex;
}

}  // namespace hotel
