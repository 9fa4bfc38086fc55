#include "hotel/themes/RoamingRoomDisplay.h"

#include "engine/base/Clock.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

using Animation = VisitorAnimationState;

// ---- arriving and leaving ----

bool RoamingRoomDisplay::SetVisitor(Visitor* visitor, bool newVisitor, bool walk, int seat) {
    if (visitor) VisitorEnter(visitor, newVisitor, walk, seat);
    return visitor;
}

void RoamingRoomDisplay::VisitorEnter(Visitor* visitor, bool newVisitor, bool walk, int seat) {
    PutUnder(visitor->node, FloorLayer(0));
    visitor->node->SetActive(if_showOthers);
    visitor->node->SetLocalPosition(newVisitor ? Anchor(DOOR) : Vec2{walk ? Chance().Range(Anchor(0).x, Anchor(1).x) : 0, 0});
    Roam(guests[seat] = {visitor, VisitorStatus(visitor->ID)}, newVisitor ? -1 : EitherSide());
    if (Seat(seat).VisitorState == RoomVisitorState::none) AwaitDemand(seat);
}

Visitor* RoamingRoomDisplay::Release(int seat) {
    Visitor* visitor = &*guests.at(seat).visitor;
    guests.erase(seat);
    visitor->node->SetActive(true);  // from here on its layer alone decides whether it shows
    return visitor;
}

Visitor* RoamingRoomDisplay::SendAway(int seat, bool) {
    Visitor* leaving = Release(seat);
    WalkThroughDoor(leaving, Anchor(DOOR));
    return leaving;
}

// ---- roaming ----

void RoamingRoomDisplay::PutOnFloor(Visitor& visitor, int layer) {
    PutUnder(visitor.node, FloorLayer(layer));
    visitor.node->SetAngle(0);
    visitor.node->SetLocalPosition({visitor.node->LocalPosition().x, 0});
}

void RoamingRoomDisplay::Roam(Guest& guest, int facing) {
    guest.status.VisitorState = VisitorState::idle_walk;
    guest.status.Timmer = 0;
    guest.status.TimeCold = IdleDuration(Animation::walk);
    guest.visitor->Invoke(
        {.animationState = Animation::walk, .filpX = facing, .pathArray = {Anchor(0), Anchor(1)}, .walkState = WalkState::reset});
}

void RoamingRoomDisplay::Think(Guest& guest) {
    Animation pose = Chance().Unit() >= 0.5f ? Animation::think : Animation::think_sitDown;
    guest.status.VisitorState = VisitorState::idle_idle;
    guest.status.Timmer = 0;
    guest.status.TimeCold = IdleDuration(pose);
    guest.visitor->Invoke({.animationState = pose, .walkState = WalkState::pause});
}

void RoamingRoomDisplay::UpdateVisitor() {
    for (auto& [seat, open] : demands) PlaceBubble(seat, *open.bubble);
    for (auto& [seat, guest] : guests) {
        guest.visitor->OnUpdate();
        VisitorStatus& status = guest.status;
        bool walks = status.VisitorState == VisitorState::idle_walk;
        if (status.Pause || (!walks && status.VisitorState != VisitorState::idle_idle)) continue;
        if ((status.Timmer += Session::Get<Clock>().Delta()) < status.TimeCold) continue;
        if (walks) Think(guest);
        else Roam(guest);
    }
}

void RoamingRoomDisplay::ShowOthers(bool value) {
    SeatRoomDisplay::ShowOthers(value);
    for (auto& [seat, guest] : guests) guest.visitor->node->SetActive(value);  // it may be on the furniture, outside its layer
}

// ---- demands ----

Node* RoamingRoomDisplay::ServedView(int seat) { return guests.at(seat).visitor->node; }

void RoamingRoomDisplay::PlaceBubble(int seat, VisitorDemand& bubble) { bubble.Follow(guests.at(seat).visitor->GetDemandAnchorPos()); }

// A guest who is busy with a service, or on its way to one or back, is neither stopped nor sent on.
void RoamingRoomDisplay::FocusThisRoom(bool value, int seat) {
    bool changed = pause != value;
    SeatRoomDisplay::FocusThisRoom(value, seat);
    if (!changed || !guests.contains(seat)) return;
    Guest& guest = guests[seat];
    guest.status.Pause = value;
    if (guest.status.VisitorState == VisitorState::action || guest.status.VisitorState == VisitorState::action_goto) return;
    if (value) guest.visitor->Invoke({.animationState = Animation::idle, .walkState = WalkState::pause});
    else Roam(guest);
}

void RoamingRoomDisplay::SetWaiter(const WaiterJob& job) {
    job->stepCount = 1;
    if (ExpectWaiter(job->seatIndex)) {
        job->stepCount = 0;  // the guest has to come too
        Guest& guest = guests.at(job->seatIndex);
        guest.status.Pause = true;
        Visitor* visitor = &*guest.visitor;
        auto arrived = [this, job, visitor] {
            visitor->Invoke({.animationState = Animation::idle, .filpX = 1, .walkState = WalkState::pause});
            if (!job->backFlag) CheckWaiterReady(job);
        };
        PutOnFloor(*visitor);
        visitor->WalkTo({visitor->node->LocalPosition(), {roomInfo->waiterAnchors.at(1)->LocalPosition().x, 0}}, {this, arrived});
    }
    LeadWaiter(job, roomInfo->waiterAnchors.at(0)->LocalPosition());
}

}  // namespace hotel
