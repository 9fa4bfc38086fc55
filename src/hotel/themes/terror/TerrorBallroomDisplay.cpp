/*
 * Tells the machine room which stage belongs to a seat, which layer it is in and which dance is
 * played there. AnimationOn finds the stage through PlaceOf, so the dance follows the type of the
 * equipment at that seat.
 */
#include "hotel/themes/terror/TerrorBallroomDisplay.h"

#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

ROOM_DISPLAY(terrorBallroom, TerrorBallroomDisplay)

constexpr int FURN_UP_SEAT = 1;  // the last of those at the back

MachineRoomDisplay::Place TerrorBallroomDisplay::PlaceOf(int seat) const {
    // The comparison itself becomes the layer's number: seats 0 and 1 get layer 1, at the back,
    // and seats from 2 on get layer 0.
    return {.machine = &*roomInfo->funcFurnPair[seat], .layer = seat <= FURN_UP_SEAT};
}

// One who comes for the coins keeps to the back.
void TerrorBallroomDisplay::SetWaiter(const WaiterJob& job) {
    MachineRoomDisplay::SetWaiter(job);
    if (job->seatIndex == NO_SEAT) job->waiter->node->SetParent(FloorLayer(1), Node::Keep::LocalValues);
}

VisitorAnimationState TerrorBallroomDisplay::AnimationOn(int seat) const {
    switch (HotelCommon::ToDanceryType(PlaceOf(seat).machine->EquipType)) {
        case DanceryEquipType::Tombstone: return VisitorAnimationState::dance2;
        case DanceryEquipType::Pipe: return VisitorAnimationState::dance4;
        case DanceryEquipType::Treadmill: return VisitorAnimationState::dance3;
        default: return VisitorAnimationState::dance1;
    }
}

}  // namespace hotel
