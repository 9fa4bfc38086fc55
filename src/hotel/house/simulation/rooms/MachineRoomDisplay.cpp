/*
 * Hands guests back and forth between a walking figure and the machine that shows them while they
 * are seated. A new guest gets a place, walks in and on arrival is given to the display manager,
 * after which the machine shows it by the ID in the seat's record; leaving takes the figure out
 * again and walks it off. The steps ask PlaceOf for machine, sub-place, layer and door, so a
 * subclass that changes PlaceOf moves guest, waiter and bubble together.
 */
#include "hotel/house/simulation/rooms/MachineRoomDisplay.h"

#include "doors/Main.h"
#include "framework/modules/ModuleManager.h"
#include "hotel/house/building/furniture/Equipment.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

// ---- places ----

MachineRoomDisplay::Place MachineRoomDisplay::PlaceOf(int seat) const { return {&*roomInfo->funcFurnPair[seat]}; }

// The other door is the first one mirrored about x 0 of the layer: with the door at 300 it lies at
// -300.
Vec2 MachineRoomDisplay::DoorOf(const Place& place) const { return {place.otherDoor ? -Anchor(DOOR).x : Anchor(DOOR).x, 0}; }

Vec2 MachineRoomDisplay::GuestSpot(int seat) const {
    Place place = PlaceOf(seat);
    // The machine answers in world space. The spot is brought into the coordinates of the layer
    // the guest walks in, keeping x and taking 0 for the floor.
    return {FloorLayer(place.layer)->FromWorld(place.machine->GetManAnchorPos(place.subIndex)).x, 0};
}

Vec2 MachineRoomDisplay::WaiterSpot(int seat) const {
    Place place = PlaceOf(seat);
    return {FloorLayer(place.layer)->FromWorld(place.machine->GetWaiterAnchor(place.subIndex)).x, 0};
}

Node* MachineRoomDisplay::ServedView(int seat) { return PlaceOf(seat).machine->node; }

// ---- arriving ----

bool MachineRoomDisplay::SetVisitor(Visitor* visitor, bool newVisitor, bool walk, int seat) {
    if (visitor) VisitorEnter(visitor, newVisitor, walk, seat);
    return visitor;
}

void MachineRoomDisplay::VisitorEnter(Visitor* visitor, bool newVisitor, bool, int seat) {
    auto sitDown = [this, visitor, seat] {
        HotelDisplayManager::I().PushVisitor(visitor);
        SetVisitorData(visitor->ID, seat, false);
    };
    if (!newVisitor) return sitDown();
    // PlaceOf may depend on this choice, so it comes before WalkIn. sitDown chooses again through
    // SetVisitorData, so an override has to bear two calls for one guest.
    ChoosePlace(seat);
    visitor->node->SetActive(true);
    WalkIn(visitor, seat, {this, sitDown});
}

void MachineRoomDisplay::WalkIn(Visitor* visitor, int seat, Action<> arrived) {
    Place place = PlaceOf(seat);
    PutUnder(visitor->node, FloorLayer(place.layer));
    visitor->WalkTo({DoorOf(place), GuestSpot(seat)}, std::move(arrived), {.resetPos = true});
}

void MachineRoomDisplay::SetVisitorData(int vID, int seat, bool newVisitor) {
    // A new guest is still on its way in; VisitorEnter calls again with false once it has arrived.
    if (vID < 0 || newVisitor) return;
    ChoosePlace(seat);
    if (Seat(seat).VisitorState == RoomVisitorState::none) AwaitDemand(seat);
    // Not an else of the line above: the state is read again after AwaitDemand, and a guest in the
    // midst of a service is put back into it without the action counting as new.
    if (Seat(seat).VisitorState == RoomVisitorState::action) InvokeAction(curRoomSaveData, seat, false, {});
    else ShowGuest(seat);
}

void MachineRoomDisplay::ShowGuest(int seat) {
    Place place = PlaceOf(seat);
    place.machine->SetVisitor(Seat(seat).CurVisitor, place.subIndex);
}

// ---- demands ----

void MachineRoomDisplay::ShowDemand(const Demand& demand, int seat, bool init) {
    SeatRoomDisplay::ShowDemand(demand, seat, init);
    ShowWaiting(seat);
}

void MachineRoomDisplay::ShowWaiting(int seat) {
    Place place = PlaceOf(seat);
    place.machine->EquipDemand(place.subIndex);
}

void MachineRoomDisplay::PlaceBubble(int seat, VisitorDemand& bubble) {
    Place place = PlaceOf(seat);
    bubble.SetPosition(place.machine->GetDemandAnchorPos(place.subIndex));
}

void MachineRoomDisplay::ChangeEquip(FurnitureType, int seat) {
    Reseat(seat);
    if (auto* machine = roomInfo->funcFurnPair.Get(seat)) (*machine)->ShowOthers(if_showOthers);
}

// An empty seat is left alone. Otherwise the exchanged machine is told of the guest again and,
// while a demand is open, of the waiting, and the bubble moves to the new anchor.
void MachineRoomDisplay::Reseat(int seat) {
    auto record = curRoomSaveData->GetRSSDBySeat(seat);
    if (!record || record->CurVisitor < 1 || record->VisitorState == RoomVisitorState::none) return;
    SetVisitorData(record->CurVisitor, seat, false);
    if (!demands.contains(seat)) return;
    OpenDemand& open = demands[seat];
    ShowWaiting(seat);
    PlaceBubble(seat, *open.bubble);
    if (!open.bubble->CurCtrl) ModuleManager::I().Notification(MSG_Main_DemandView_Refresh, ID, seat, open.service);
}

// ---- being served ----

void MachineRoomDisplay::SetWaiter(const WaiterJob& job) {
    job->stepCount = 1;
    if (ExpectWaiter(job->seatIndex)) LeadWaiterToSeat(job);
    else LeadWaiter(job, {roomInfo->waiterAnchors.at(0)->LocalPosition().x, 0});
}

void MachineRoomDisplay::LeadWaiterToSeat(const WaiterJob& job) {
    Place place = PlaceOf(job->seatIndex);
    job->flipX = place.otherDoor;
    LeadWaiter(job, WaiterSpot(job->seatIndex));
    // WaiterSpot is in this layer's coordinates, so the waiter has to hang under it whatever
    // parent it had before.
    PutUnder(job->waiter->node, FloorLayer(place.layer));
}

void MachineRoomDisplay::PlayService(int seat, bool newAction) {
    ShowGuest(seat);
    Place place = PlaceOf(seat);
    // The end of the machine's animation completes the service, so the duration passed here sets
    // how long it lasts.
    place.machine->PlayAnimation({this, [this, seat] { VisitorActionCompleted(seat, false); }},
                                 GetDurationWithAnimationState(AnimationOn(seat), true, newAction, seat), newAction,
                                 static_cast<int>(EquipState::inUse), false, place.subIndex);
}

// ---- leaving ----

Visitor* MachineRoomDisplay::SendAway(int seat, bool) {
    Place place = PlaceOf(seat);
    Visitor* leaving = HotelDisplayManager::I().PopVisitor(Seat(seat).CurVisitor, false, false);
    PutUnder(leaving->node, FloorLayer(place.layer));
    leaving->node->SetLocalPosition(GuestSpot(seat));
    leaving->node->SetActive(true);
    place.machine->EquipReset(place.subIndex);
    WalkAway(leaving, seat);
    return leaving;
}

void MachineRoomDisplay::WalkAway(Visitor* visitor, int seat) { WalkThroughDoor(visitor, DoorOf(PlaceOf(seat))); }

}  // namespace hotel
