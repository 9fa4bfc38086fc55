/*
 * Adds an upper floor to the rooms whose guests sit at machines. The base class decides when a
 * guest or a waiter comes and goes; the overrides here change the route, sending those with an
 * upper seat by way of the stair. A figure bound for such a seat joins the stair before it climbs
 * and leaves it once it is up.
 */
#include "hotel/house/simulation/rooms/FunctionRoomDisplay.h"

#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

ROOM_DISPLAY(spa, FunctionRoomDisplay)
ROOM_DISPLAY(gym, FunctionRoomDisplay)

namespace {

using Animation = VisitorAnimationState;

int FloorOf(int seat) { return seat >= RoomDisplay::FIRST_SEAT_UPSTAIRS; }

}  // namespace

MachineRoomDisplay::Place FunctionRoomDisplay::PlaceOf(int seat) const {
    return {.machine = &*roomInfo->funcFurnPair[seat], .layer = FloorOf(seat)};
}

Animation FunctionRoomDisplay::AnimationOn(int seat) const {
    static const std::vector<Animation> SPA{Animation::massage, Animation::sauna, Animation::bathe},
        GYM{Animation::bike, Animation::yoga, Animation::dumbbell, Animation::treadmill, Animation::hotWheels};
    const auto& byKind = curRoomSaveData->RoomType == RoomType::spa ? SPA : GYM;
    int kind = PlaceOf(seat).machine->EquipType;
    // A kind of 0, below 0 or past the list falls back to the first entry: in the spa 2 gives
    // bathe, while 3 gives massage.
    return byKind[kind > 0 && kind < std::ssize(byKind) ? kind : 0];
}

// ---- guests ----

void FunctionRoomDisplay::WalkIn(Visitor* visitor, int seat, Action<> arrived) {
    PutUnder(visitor->node, FloorLayer(0));
    visitor->node->SetLocalPosition(Anchor(DOOR));
    if (FloorOf(seat) == 1) JoinStair(visitor->node);
    auto toTheMachine = [=, this] {
        LeaveStair(visitor->node);
        visitor->WalkTo({visitor->node->LocalPosition(), GuestSpot(seat)}, arrived);
    };
    // curFloor is one value for the whole room, not one for each guest, so it is set again before
    // this guest's floor change begins.
    curFloor = 0;
    DoFloorAction(visitor, FloorOf(seat), {this, toTheMachine});
}

void FunctionRoomDisplay::WalkAway(Visitor* visitor, int seat) {
    curFloor = FloorOf(seat);
    if (curFloor == 1) JoinStair(visitor->node);
    WalkOut(visitor);
}

// ---- waiters ----

std::pair<bool, WaiterAssignmentType> FunctionRoomDisplay::GetAssignTypeWithSeat(int seat) {
    bool spa = curRoomSaveData->RoomType == RoomType::spa;
    return {MachineRoomDisplay::GetAssignTypeWithSeat(seat).first, spa ? WaiterAssignmentType::spa : WaiterAssignmentType::gym};
}

// An upper seat takes two walks: first along the ground floor to the x of the stair's foot, then
// ClimbToSeat, started by the arrival of the first.
void FunctionRoomDisplay::LeadWaiterToSeat(const WaiterJob& job) {
    if (FloorOf(job->seatIndex) == 0) MachineRoomDisplay::LeadWaiterToSeat(job);
    else LeadWaiter(job, {StairPoint(FOOT, FloorLayer(0)).x, 0}, {this, [this, job] { ClimbToSeat(job); }});
}

void FunctionRoomDisplay::ClimbToSeat(const WaiterJob& job) {
    Node *waiter = job->waiter->node, *upstairs = FloorLayer(1);
    // The path below is in the upper layer's coordinates, so the waiter has to hang there before
    // its LocalPosition is read as the first point.
    waiter->SetParent(upstairs);
    JoinStair(waiter);
    auto arrived = [this, job, waiter] {
        ActOutJob(job);
        LeaveStair(waiter);
    };
    job->waiter->WalkTo({waiter->LocalPosition(), StairPoint(FOOT, upstairs), StairPoint(MIDDLE, upstairs), StairPoint(HEAD, upstairs),
                         Landing(), WaiterSpot(job->seatIndex)},
                        {this, arrived}, {.actionType = BaseHallWaiterType::working, .assignType = job->type, .endFilpX = -1});
}

}  // namespace hotel
