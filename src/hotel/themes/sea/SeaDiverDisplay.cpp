/*
 * Plays a service as a dive. The guest walks to its mount and is hidden, and a SeaRider from
 * HotelDisplayManager's pool takes its place, rides out and joins the swimmers. UpdateVisitor
 * counts the time down and calls the rider back, and its return completes the service. SendAway
 * then gives the rider back to the pool.
 */
#include "hotel/themes/sea/SeaDiverDisplay.h"

#include "doors/HotelPanel.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/RoomSaveData.h"
#include "hotel/themes/sea/scene/SeaRider.h"

namespace hotel {

ROOM_DISPLAY(seaDiver, SeaDiverDisplay)

namespace {
enum MountAnchor { DOCK, HATCH };
}  // namespace

Furniture& SeaDiverDisplay::MountOf(int seat) const { return *roomInfo->allFurniture[FurnitureType::Sea_Mount].at(seat); }

// ---- riding out ----

void SeaDiverDisplay::PlayService(int seat, bool newAction) {
    float seconds = GetDurationWithAnimationState(VisitorAnimationState::sea_rider, true, newAction, seat);
    // A service already under way skips the walk and the ride out, and its rider may start
    // anywhere in the sea. If no time is left it is completed without a dive.
    if (!newAction) {
        Mount(seat);
        if (seconds <= 0) return VisitorActionCompleted(seat, false);
        BeginDive(seat, seconds);
        return RiderEnterCall(seat, true);
    }

    auto rideOut = [this, seat, seconds] {
        Mount(seat);
        BeginDive(seat, seconds).Enter(*MountOf(seat).GetManAnchor(DOCK), {this, [this, seat] { RiderEnterCall(seat, false); }});
    };
    Guest& guest = guests.at(seat);
    guest.status.VisitorState = VisitorState::action_goto;
    // The dock is converted to the floor's coordinates, where the guest walks: down to height 0
    // first, then along to the dock.
    Vec2 here = guest.visitor->node->LocalPosition(), dock = FloorLayer(0)->FromWorld(MountOf(seat).GetManAnchorPos(DOCK));
    guest.visitor->WalkTo({here, {here.x, 0}, {dock.x, 0}}, {this, rideOut}, {.multiStep = true});
}

void SeaDiverDisplay::Mount(int seat) {
    Guest& guest = guests.at(seat);
    guest.status.VisitorState = VisitorState::action;
    guest.visitor->Invoke({.walkState = WalkState::pause});
    MountOf(seat).VisitorDoAction(&*guest.visitor, VisitorAnimationState::none, 0);
}

SeaRider& SeaDiverDisplay::BeginDive(int seat, float seconds) {
    // The rider is on loan until SendAway pushes it back.
    SeaRider* rider = HotelDisplayManager::I().PopSeaRider();
    dives[seat] = {rider, seconds};
    Dress(seat);
    rider->node->SetActive(true);
    return *rider;
}

void SeaDiverDisplay::Dress(int seat) {
    Dive& dive = dives.at(seat);
    dive.rider->InitDisplay(Seat(seat).CurVisitor, curRoomSaveData->GetFurnitureSaveData(FurnitureType::Sea_Mount, seat)->ID);
    // A rider still at the dock hangs from the mount's anchor, so a change of mount has to move it
    // to the new one. In the sea it stays where it is.
    if (!dive.inSea) PutUnder(dive.rider->node, MountOf(seat).GetManAnchor(DOCK));
}

void SeaDiverDisplay::RiderEnterCall(int seat, bool fromAnywhere) {
    Dive& dive = dives.at(seat);
    // Stays set on the way back as well, so Dress won't pull a returning rider to the dock.
    dive.inSea = true;
    UIPanelManager::I().Notification(Hotel_keepSwimmerInside,
                                     Args{dive.rider, fromAnywhere ? SeaSwim::Start::anywhere : SeaSwim::Start::here});
}

// ---- in the sea, and back ----

void SeaDiverDisplay::UpdateVisitor() {
    RoamingRoomDisplay::UpdateVisitor();
    for (auto& [seat, dive] : dives) {
        // Clearing the time makes Exit run once: with 0.02 seconds left and a frame of 0.03 it is
        // called now, and later frames only update the rider.
        if (dive.secondsLeft && (*dive.secondsLeft -= Session::Get<Clock>().Delta()) <= 0) {
            dive.secondsLeft.reset();
            Furniture& mount = MountOf(seat);
            dive.rider->Exit(mount.GetManAnchor(HATCH), mount.GetManAnchor(DOCK),
                             {this, [this, seat] { VisitorActionCompleted(seat, false); }});
        }
        dive.rider->OnUpdate();
    }
}

Visitor* SeaDiverDisplay::SendAway(int seat, bool forced) {
    // The guest has to be back on the floor first, since the base class sends it away from where
    // it stands.
    PutOnFloor(*guests.at(seat).visitor);
    if (!forced) MountOf(seat).StopAction(0);
    // A guest who never dived has no entry, and extract then yields nothing to give back.
    if (auto dive = dives.extract(seat)) HotelDisplayManager::I().PushSeaRider(&*dive.mapped().rider);
    return RoamingRoomDisplay::SendAway(seat, forced);
}

// ---- decorating ----

void SeaDiverDisplay::ShowOthers(bool value) {
    RoamingRoomDisplay::ShowOthers(value);
    // The base class may show the guests again, but the riders already stand in for those who
    // dive.
    for (auto& [seat, dive] : dives) guests.at(seat).visitor->node->SetActive(false);
}

void SeaDiverDisplay::ChangeEquip(FurnitureType type, int seat) {
    // Seat and mount share a number, and a mount without a dive has no rider to dress.
    if (type != FurnitureType::Sea_Mount || !dives.contains(seat)) return;
    Dress(seat);
    // The new mount has to learn whether the player is decorating.
    MountOf(seat).ShowOthers(if_showOthers);
}

}  // namespace hotel
