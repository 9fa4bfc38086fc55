/*
 * Lets the base room handle a change of decorating mode, then passes the same value to the display
 * registered under its ID.
 */
#include "hotel/themes/terror/TerrorRoom.h"

#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"

namespace hotel {

COMPONENT(TerrorRoom)

void TerrorRoom::DisplayMode(bool value) {
    Room::DisplayMode(value);
    HotelLogicManager::I().Notification(ID, RoomDisplay::FurnitureCtrlHide, {value});
}

}  // namespace hotel
