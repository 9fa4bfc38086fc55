/*
 * Gives a single guest's services their animations and furniture, and runs one of them, the float,
 * in its own way. StartAct takes a bubble from the pool and sends it to the guest, Float puts the
 * guest inside and lets it swim, UpdateVisitor ticks it until the time is up, and EndFloat closes
 * the act and returns the bubble. The room holds the bubble through all of this, but
 * `seaBubbleFlag` is set only while it swims.
 */
#include "hotel/themes/sea/SeaGuestVIPRoomDisplay.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/themes/sea/scene/SeaBubble.h"

namespace hotel {

ROOM_DISPLAY(seaGuestVIP, SeaGuestVIPRoomDisplay)

using Animation = VisitorAnimationState;
using enum FurnitureType;

// StartAct knows the float by its animation alone, so another action given float_ would get a
// bubble too.
SingleGuestRoomDisplay::Act SeaGuestVIPRoomDisplay::ActOf(VisitorActionType action) const {
    switch (action) {
        case VisitorActionType::dance: return {Animation::poker, Sea_SofaVIP, -1, -1};
        case VisitorActionType::sleep: return {Animation::sleep, Sea_BedVIP, 1, 1};
        case VisitorActionType::toilet: return {Animation::watering, Sea_Bonsai, -1, -1};
        case VisitorActionType::eat: return {Animation::eat_sofa};
        case VisitorActionType::drink: return {Animation::drink_sofa};
        case VisitorActionType::read: return {Animation::fishing, Sea_SofaVIP, -1, -1};
        case VisitorActionType::nswitch: return {Animation::bubbles, Sea_SofaVIP, -1, -1};
        case VisitorActionType::toy: return {Animation::sand, Sea_Sand, 1, 1};
        case VisitorActionType::stun: return {Animation::float_, Sea_TableVIP, -1};
        default: return {};
    }
}

void SeaGuestVIPRoomDisplay::StartAct(const Act& act, bool newAction) {
    if (act.animation != Animation::float_) return SingleGuestRoomDisplay::StartAct(act, newAction);

    // The time is set here but runs only once Float raises the flag, so the second the bubble
    // needs to arrive isn't taken from it.
    seaBubbleTimmer = aniDur;
    seaBubble = HotelDisplayManager::I().PopSeaBubble();
    PutUnder(seaBubble->node, FloorLayer(0));
    seaBubble->node->SetActive(true);
    // An act taken up again skips the arrival, and the bubble starts at a random spot in the room.
    if (!newAction) return Float(true);

    visitor->Invoke({.animationState = Animation::idle, .filpX = -1, .walkState = WalkState::pause});
    // The anchors are brought into the space of the floor layer, the bubble's parent, because
    // Spawn sets local positions.
    auto atDesk = [this](int anchor) { return FloorLayer(0)->FromWorld(FurnitureOf(Sea_TableVIP)->GetManAnchorPos(anchor)); };
    seaBubble->Spawn(atDesk(1), atDesk(0), {this, [this] { Float(false); }});
}

void SeaGuestVIPRoomDisplay::Float(bool fromAnywhere) {
    seaBubbleFlag = true;
    visitor->Invoke({.animationState = Animation::float_, .filpX = -1, .walkState = WalkState::pause});
    seaBubble->SetVisitor(*visitor);
    seaBubble->SetLimit(FloorLayer(0), roomInfo->anchorsUp, fromAnywhere ? SeaSwim::Start::anywhere : SeaSwim::Start::here);
}

void SeaGuestVIPRoomDisplay::UpdateVisitor() {
    if (seaBubbleFlag) {
        // The flag falls in the same tick as the time runs out, so End is called once: with 0.01
        // left and a tick of 0.016, the rest is -0.006 and the bubble starts to land.
        seaBubbleFlag = (seaBubbleTimmer -= Session::Get<Clock>().Delta()) > 0;
        if (seaBubbleFlag) seaBubble->OnUpdate();
        else seaBubble->End({this, &SeaGuestVIPRoomDisplay::EndFloat});
    }
    SingleGuestRoomDisplay::UpdateVisitor();
}

void SeaGuestVIPRoomDisplay::EndFloat() {
    EndAct({}, false);
    // The exchange empties the room's reference as the bubble goes back, so the room can't go on
    // using one that may serve elsewhere.
    HotelDisplayManager::I().PushSeaBubble(&*std::exchange(seaBubble, {}));
}

}  // namespace hotel
