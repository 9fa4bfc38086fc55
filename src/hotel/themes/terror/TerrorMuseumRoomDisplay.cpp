/*
 * Leads a guest to an exhibit, up to it, through a photo with a flash, and down again. PlayService
 * walks along the floor and then climbs, and TakePhotos ends the service through
 * VisitorActionCompleted. Stay and SendAway both come down by ClimbDown, the one to roam on, the
 * other to leave by the door. The steps are chained by the callbacks of the walks, so each waits
 * for the guest to arrive.
 */
#include "hotel/themes/terror/TerrorMuseumRoomDisplay.h"

#include "hotel/house/building/effects/Capture.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Walk.h"

namespace hotel {

ROOM_DISPLAY(terrorMuseum, TerrorMuseumRoomDisplay)

constexpr int EXHIBITS_LEVEL = 3;  // among the room's anchors
constexpr int FLASHES = 1;         // among its upper ones

void TerrorMuseumRoomDisplay::ShowOthers(bool value) {
    RoamingRoomDisplay::ShowOthers(value);
    // The flash of TakePhotos hangs in one of these upper layers, so it is hidden and shown with
    // the rest.
    for (auto& layer : roomInfo->anchorsUp) layer->SetActive(value);
}

// The guest waits for its item where it stands.
void TerrorMuseumRoomDisplay::InvokeAction(const Record& data, const Demand& demand, Node* optionRect, bool newAction) {
    if (DemandValid(demand->seatIndex)) guests.at(demand->seatIndex).status.VisitorState = VisitorState::action;
    RoamingRoomDisplay::InvokeAction(data, demand, optionRect, newAction);
}

void TerrorMuseumRoomDisplay::PlayService(int seat, bool newAction) {
    guests.at(seat).status.VisitorState = VisitorState::action;
    Visitor* visitor = &*guests.at(seat).visitor;
    // The exhibit gives the x, converted from world space into the layer the guest climbs in; the
    // anchor gives the height.
    Vec2 spot{FloorLayer(1)->FromWorld(roomInfo->funcFurnPair[seat]->node->Position()).x, Anchor(EXHIBITS_LEVEL).y};
    PutUnder(visitor->node, FloorLayer(newAction ? 0 : 1));
    if (!newAction) {
        visitor->node->SetLocalPosition(spot);
        return TakePhotos(seat);
    }
    // Captures copies, as it runs after PlayService has returned. The layer changes only here,
    // below the exhibit, so the walk along the floor stays in layer 0.
    auto climb = [=, this] {
        PutUnder(visitor->node, FloorLayer(1));
        visitor->WalkTo({visitor->node->LocalPosition(), spot}, {this, [this, seat] { TakePhotos(seat); }});
    };
    Vec2 here = visitor->node->LocalPosition();
    visitor->WalkTo({here, {spot.x, here.y}}, {this, climb});
}

void TerrorMuseumRoomDisplay::TakePhotos(int seat) {
    Visitor& visitor = *guests.at(seat).visitor;
    visitor.Invoke({.animationState = VisitorAnimationState::photo, .filpX = 1, .walkState = WalkState::pause});
    Capture* flash = HotelDisplayManager::I().PopCapture();
    PutUnder(flash->node, &*roomInfo->anchorsUp.at(FLASHES));
    flash->node->SetPosition(visitor.GetCaptureAnchorPos());
    flash->PlayCapture();
    auto done = [this, seat, flash] {
        flash->Hide();
        VisitorActionCompleted(seat, false);
    };
    roomInfo->funcFurnPair[seat]->WaitTimmer({this, done}, GetDurationWithAnimationState(VisitorAnimationState::photo, false, true, seat),
                                             0);
}

void TerrorMuseumRoomDisplay::ClimbDown(Visitor* visitor, Action<> arrived) {
    auto down = [this, visitor, arrived] {
        PutOnFloor(*visitor);
        arrived();
    };
    Vec2 here = visitor->node->LocalPosition();
    visitor->WalkTo({here, {here.x, 0}}, {this, down});
}

void TerrorMuseumRoomDisplay::Stay(int seat) {
    auto strollOn = [this, seat] {
        VisitorStatus& status = guests.at(seat).status;
        // Kept across Roam and put back, so that the time strolled before the photo still counts.
        float strolled = status.Timmer;
        Roam(guests.at(seat));
        status.Timmer = strolled;
    };
    ClimbDown(&*guests.at(seat).visitor, {this, strollOn});
}

Visitor* TerrorMuseumRoomDisplay::SendAway(int seat, bool) {
    // The walk down holds on to the guest that Release hands over, not to the seat. The caller
    // gets the same guest back without waiting for it to reach the door.
    Visitor* leaving = Release(seat);
    ClimbDown(leaving, {this, [this, leaving] { WalkThroughDoor(leaving, Anchor(DOOR)); }});
    return leaving;
}

}  // namespace hotel
