/*
 * Chooses the guest's animation by the action type of the service it demands, not by the furniture
 * it sits at.
 */
#include "hotel/themes/sea/SeaBathRoomDiaplay.h"

#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

ROOM_DISPLAY(seaBath, SeaBathRoomDiaplay)

VisitorAnimationState SeaBathRoomDiaplay::AnimationOn(int seat) const {
    switch (HotelResources::I().GetServiceData(Seat(seat).CurDemand)->actionType) {
        case VisitorActionType::wash: return VisitorAnimationState::shower;
        case VisitorActionType::bath: return VisitorAnimationState::sea_bath;
        // A service that is neither a wash nor a bath gets no animation.
        default: return VisitorAnimationState::none;
    }
}

}  // namespace hotel
