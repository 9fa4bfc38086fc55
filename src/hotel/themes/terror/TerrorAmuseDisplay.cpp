/*
 * Takes guests through one coaster ride, from the walk to the car to the step off. PlayService
 * sends a guest to its car and onto visitorWaitList; CheckCoasterAction boards those waiting when
 * the coaster stands, and starts a lap. UpdateVisitor counts down visitorDoing and notes the seats
 * whose time is up in visitorFinishList. CoasterOnCompleted closes a lap: it starts another if
 * somebody still rides or waits, and lets the finished off. coasterWorking keeps anyone from
 * boarding during a lap.
 */
#include "hotel/themes/terror/TerrorAmuseDisplay.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/RoomSaveData.h"
#include "hotel/themes/terror/TerrorAmusement.h"

namespace hotel {

ROOM_DISPLAY(terrorAmuse, TerrorAmuseDisplay)

using Animation = VisitorAnimationState;

// The room comes from the base's roomInfo, because info has already been moved from by then.
TerrorAmuseDisplay::TerrorAmuseDisplay(int id, std::shared_ptr<RoomInfo> info)
    : RoamingRoomDisplay(id, std::move(info), {.services = 1}), AmusementRoom(roomInfo->room->node->Get<TerrorAmusement>()) {
    AmusementRoom->SetCoasterCall({this, &TerrorAmuseDisplay::CoasterOnCompleted});
    SetCoasterTrackContent();
}

void TerrorAmuseDisplay::SetCoasterTrackContent() {
    AmusementRoom->SetCoasterTrackContent(FurnitureOf(FurnitureType::Terror_Amuse_Scene)->GetAnchors());
}

// A new scene brings its own layers, and the cars have to move into them.
void TerrorAmuseDisplay::ChangeEquip(FurnitureType type, int) {
    if (type == FurnitureType::Terror_Amuse_Scene) SetCoasterTrackContent();
}

// ---- getting on ----

void TerrorAmuseDisplay::InvokeAction(const Record& data, int seat, bool newAction, Action<int> coinCall) {
    if (seat != NO_SEAT) return RoamingRoomDisplay::InvokeAction(data, seat, newAction, std::move(coinCall));
    if (newAction) return;
    // Guests with time left are only queued here, so that the single check afterwards boards them
    // together.
    for (auto& [index, stay] : data->equipSeatPair)
        if (stay->VisitorState == RoomVisitorState::action && guests.contains(index)) PlayService(index, false);
    CheckCoasterAction();
}

void TerrorAmuseDisplay::PlayService(int seat, bool newAction) {
    // The time is fixed now but runs down only in visitorDoing, so walking and waiting cost the
    // guest nothing. After a restart, a ride with no time left ends at once without boarding.
    Ride ride{seat, GetDurationWithAnimationState(Animation::coaster, true, newAction, seat)};
    if (!newAction) return ride.secondsLeft > 0 ? visitorWaitList.push_back(ride) : VisitorActionCompleted(seat, false);

    guests.at(seat).status.VisitorState = VisitorState::action_goto;
    Visitor* visitor = &*guests.at(seat).visitor;
    PutUnder(visitor->node, FloorLayer(1));
    auto arrived = [this, visitor, ride] {
        visitor->Invoke({.animationState = Animation::idle, .walkState = WalkState::pause});
        visitorWaitList.push_back(ride);
        CheckCoasterAction();
    };
    Vec2 here = visitor->node->LocalPosition();
    visitor->WalkTo({here, {here.x, 0}, {AmusementRoom->GetCoasterOriPos(seat).x, 0}}, {this, arrived}, {.multiStep = true});
}

void TerrorAmuseDisplay::CheckCoasterAction() {
    if (coasterWorking) return;
    for (Ride ride : std::exchange(visitorWaitList, {})) {
        Guest& guest = guests.at(ride.seat);
        guest.status.VisitorState = VisitorState::action;
        guest.visitor->Invoke({.animationState = Animation::coaster, .filpX = 1, .walkState = WalkState::pause});
        roomInfo->funcFurnPair[ride.seat]->VisitorDoAction(&*guest.visitor, Animation::coaster, 0);
        visitorDoing.push_back(ride);
    }
    coasterWorking = !visitorDoing.empty();
    if (coasterWorking) AmusementRoom->CoasterCtrl(TerrorAmusement::Coaster::start);
}

// ---- riding, and getting off ----

void TerrorAmuseDisplay::UpdateVisitor() {
    for (Ride& ride : visitorDoing)
        if ((ride.secondsLeft -= Session::Get<Clock>().Delta()) <= 0) visitorFinishList.push_back(ride.seat);
    // The seats are noted before their rides are dropped. Dropping them is what lets the coaster
    // stop, as CheckCoasterAction starts a lap only if visitorDoing has riders.
    std::erase_if(visitorDoing, [](const Ride& ride) { return ride.secondsLeft <= 0; });
    RoamingRoomDisplay::UpdateVisitor();
}

void TerrorAmuseDisplay::CoasterOnCompleted() {
    coasterWorking = false;
    // coasterWorking must be false by now, or the check would return at once and no further lap
    // would start.
    CheckCoasterAction();
    for (int seat : std::exchange(visitorFinishList, {})) {
        roomInfo->funcFurnPair[seat]->StopAction(0);
        VisitorActionCompleted(seat, false);
    }
}

Visitor* TerrorAmuseDisplay::SendAway(int seat, bool forced) {
    Visitor& leaving = *guests.at(seat).visitor;
    PutOnFloor(leaving, forced ? 0 : 1);
    leaving.node->SetAsFirst();
    // The guest steps off on the ground where its car stands at the station, the same spot it
    // walked to.
    if (!forced) leaving.node->SetLocalPosition({AmusementRoom->GetCoasterOriPos(seat).x, 0});
    return RoamingRoomDisplay::SendAway(seat, forced);
}

}  // namespace hotel
