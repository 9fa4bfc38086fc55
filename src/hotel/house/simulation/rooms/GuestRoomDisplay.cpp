/*
 * Plays the life of one guest in a standard room: strolls, rests on furniture and services acted
 * out. The base class is given paths, places and poses by the overrides here, which differ between
 * the room with one floor and the one with two. curFloor ties them together: strolls, stops and
 * floor changes read it, so code that puts the guest somewhere has to set it too.
 */
#include "hotel/house/simulation/rooms/GuestRoomDisplay.h"

#include "doors/TutorialPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/house/simulation/rooms/DiaryBubbleOption.h"
#include "hotel/house/simulation/rooms/RoomDiaries.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

ROOM_DISPLAY(normal, GuestRoomDisplay)
ROOM_DISPLAY(plus, GuestRoomDisplay)

namespace {

using Animation = VisitorAnimationState;
using enum FurnitureType;

constexpr float AFTERMATH_SECONDS = 3;  // the toilet steams, the basin bubbles

bool InBathroom(FurnitureType type) { return type == nightstool || type == washbasin; }

}  // namespace

bool GuestRoomDisplay::HasTwoFloors() const { return curRoomSaveData->RoomType == RoomType::plus; }

int GuestRoomDisplay::FloorOf(FurnitureType type) const { return HasTwoFloors() && (type == bed || type == diningTable); }

// ---- idling ----

void GuestRoomDisplay::VisitorEnter(Visitor* guest, bool newVisitor, bool walk, int funcIndex) {
    // A new guest starts on the ground floor, any other on a floor drawn by chance. The draw comes
    // before the base class runs, since WanderPath and MayStopHere answer by curFloor.
    curFloor = HasTwoFloors() && !newVisitor ? Chance().Range(0, 2) : 0;
    SingleGuestRoomDisplay::VisitorEnter(guest, newVisitor, walk, funcIndex);
    if (HasTwoFloors()) guest->SetFloorCall({this, &GuestRoomDisplay::VisitorFloorCall});
}

std::vector<Vec2> GuestRoomDisplay::WanderPath() const {
    if (!HasTwoFloors()) return SingleGuestRoomDisplay::WanderPath();
    if (curFloor == 1) return {roomInfo->anchorsUp.at(0)->LocalPosition(), Landing()};
    return {Anchor(0), {StairPoint(FOOT, FloorLayer(0)).x, 0}};
}

bool GuestRoomDisplay::MayStopHere() const {
    Rect obstacle = roomInfo->Obstacle->WorldRect();
    // Upstairs the obstacle does not count. Below, with one 100 wide centred on x 400, a guest at
    // 350 may stop and one at 380 may not, being only 20 from the centre.
    return curFloor == 1 || std::abs(visitor->node->Position().x - obstacle.Center().x) >= obstacle.w / 2;
}

void GuestRoomDisplay::SitDown(FurnitureType seat) {
    if (HasTwoFloors()) SitOn(seat, seat == sofa ? 1 : 0);
    else SitOn(seat, seat == bed ? 0 : -1);
}

void GuestRoomDisplay::VisitorFloorCall() { ChangeFloor(curFloor == 0 ? 1 : 0); }

void GuestRoomDisplay::ChangeFloor(int floor) { DoFloorAction(&*visitor, floor, {this, &GuestRoomDisplay::VisitorResetFloor}); }

void GuestRoomDisplay::ResumeAfterFocus() {
    // A guest caught on the stair is on neither floor, so the move to tarFloor is ordered again
    // instead of a stroll.
    if (curFloor == ON_STAIR) ChangeFloor(tarFloor);
    else WalkOn();
}

// ---- services ----

SingleGuestRoomDisplay::Act GuestRoomDisplay::ActOf(VisitorActionType action) const {
    // Reading gives sofa, 1, -1 in the room with one floor and sofa, -1, 0 in the larger one; an
    // action not listed yields an empty Act.
    int facing = HasTwoFloors() ? -1 : 1, offTheSofa = HasTwoFloors() ? 0 : -1;
    switch (action) {
        case VisitorActionType::dance: return {Animation::dance, diningTable, 0, 0, VisitorState::action_dance};
        case VisitorActionType::sleep: return {Animation::sleep, bed, 1, 1};
        case VisitorActionType::toilet: return {Animation::toilet, nightstool, 0, 1};
        case VisitorActionType::wash: return {Animation::wash, washbasin, 0, 1};
        case VisitorActionType::eat: return {Animation::eat, diningTable, facing, facing};
        case VisitorActionType::drink: return {Animation::drink, diningTable, facing, facing};
        case VisitorActionType::read: return {Animation::read, sofa, facing, offTheSofa};
        case VisitorActionType::nswitch: return {Animation::nswitch, sofa, facing, offTheSofa};
        case VisitorActionType::toy: return {Animation::toy, sofa, facing, offTheSofa};
        default: return {};
    }
}

void GuestRoomDisplay::PlayService(const Act& act, bool newAction) {
    // With newAction false, curFloor may still hold the floor drawn at random in VisitorEnter, so
    // it is set to where the furniture stands.
    if (!newAction) curFloor = FloorOf(act.furniture);
    SingleGuestRoomDisplay::PlayService(act, newAction);
}

// A dancer stays on the floor beside the table, which plays the music; in the bathroom it is the curtain that plays.
void GuestRoomDisplay::StartAct(const Act& act, bool newAction) {
    if (act.animation != Animation::dance && !InBathroom(act.furniture)) return SingleGuestRoomDisplay::StartAct(act, newAction);
    visitor->Invoke({.animationState = act.animation});
    Furniture* playing = FurnitureOf(InBathroom(act.furniture) ? bathCurtain : diningTable);
    // The furniture's animation carries the callback to EndAct, so its length times the act. The
    // act is captured by copy, since the reference may not outlive this call.
    playing->PlayAnimation({this, [=, this] { EndAct(act, newAction); }}, aniDur, newAction, act.furniture == nightstool ? 0 : 1, false, 0);
}

void GuestRoomDisplay::EndAct(const Act& act, bool newAction) {
    // No callback is given, so this runs on for its 3 seconds while the base class already goes on
    // with the guest.
    if (InBathroom(act.furniture)) FurnitureOf(act.furniture)->PlayAnimation({}, AFTERMATH_SECONDS, true, 0, false, 0);
    SingleGuestRoomDisplay::EndAct(act, newAction);
}

// ---- the guide's guest ----

void GuestRoomDisplay::SetTutorialVisitor(Visitor* guest) {
    // This guest does not come through VisitorEnter, so its data, state, floor and flags are all
    // set by hand here.
    visitor = guest;
    visitorData = guest->visitorData;
    visitorState = VisitorState::demand;
    curFloor = 0;
    ready = true;
    demandFlag = false;
    PutUnder(guest->node, FloorLayer(0));
    guest->node->SetLocalPosition({});
    guest->node->SetActive(true);
    guest->node->SetOpacity(0);
    Tween::Opacity(guest->node, 1, 0.6f);
    guest->Invoke({.animationState = Animation::idle, .filpX = 1, .walkState = WalkState::pause});
}

void GuestRoomDisplay::TutorialDiaryBubble(float roomScale) {
    if (DiaryBubbleOption* bubble = diaries->First())
        UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, {TutMode::hotel_diaryBubble, bubble->node, roomScale});
}

}  // namespace hotel
