/*
 * Takes guests between the street above and the hotel below by a single lift. A guest who goes in
 * walks to the upper door, one who leaves to the lower door, and WaitToElevotar then puts them in
 * enterQueue or exitQueue. CheckElevator boards those at the lift's own side or sends it to the
 * other, ElevatorCtrl moves it, and ElevatorManned unloads and boards where it stops. elevatorSide
 * and loadingFlag hold it back while somebody is still walking in. A guest's own callback travels
 * with it in ElevatorData and is handed on in Unload.
 */
#include "hotel/themes/sea/BaseHall_Sea.h"

#include "framework/base/ModuleType.h"
#include "hotel/house/building/lobby/StarSign.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/figures/EventAvatar.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/SaveFields.h"

namespace hotel {

namespace {

constexpr float QUEUE_STEP = 60;

bool GoesIn(const BaseHallVisitorCommand& command) {
    using enum BaseHallVisitorType;
    return command.type == enter || command.type == wait_to_enter ||
           (command.type == close_detail_go_on && command.goOn == BaseHallVisitorGoOn::enter);
}

void Stand(const Ref<Visitor>& guest, bool up) {
    guest->Invoke({.animationState = VisitorAnimationState::idle, .filpX = up ? -1 : 1, .walkState = WalkState::pause});
}

}  // namespace

COMPONENT(BaseHall_Sea)

void BaseHall_Sea::Init(const Args& args) {
    BaseHall::Init(args);
    // The cabin has to start where elevatorSide says it is, and that begins as lower.
    elevatorFloor->SetAnchoredPosition(elevatorAns.at(LOWER_STOP)->AnchoredPosition());
}

void BaseHall_Sea::OnUpdate() {
    BaseHall::OnUpdate();
    SortByDepth(downRectList);
}

void BaseHall_Sea::UpdateStarLv() { ShowStarLevel(logos, starLvs); }

// ---- guests on foot ----

void BaseHall_Sea::Invoke(const BaseHallVisitorCommand& command) {
    if (command.type == BaseHallVisitorType::exit) return ComeToLowerDoor(command);

    BaseHallVisitorCommand routed = command;
    // Reaching the door isn't the end of going in, so the walk's callback leads to the queue. The
    // captured command still holds the caller's callback for Unload.
    if (GoesIn(command)) routed.callBack = {this, [this, command] { WaitToElevotar({command.visitor, false, command.callBack}); }};
    BaseHall::Invoke(routed);
}

Vec2 BaseHall_Sea::StreetEnd(int side) const { return PointOf(linePaths.at(0)) + Vec2{side == -1 ? -width : width, 0}; }

VisitorCommand BaseHall_Sea::WalkOf(const BaseHallVisitorCommand& command) const {
    if (command.type != BaseHallVisitorType::wait_to_exit) return BaseHall::WalkOf(command);
    // Keeps its own height and crosses to the far end: from side -1 it walks to +width.
    Vec2 here = command.visitor->node->LocalPosition();
    return {.pathArray = {here, {StreetEnd(-command.side).x, here.y}}, .showNoRoomIcon = true};
}

VisitorCommand BaseHall_Sea::EntryWalk(const BaseHallVisitorCommand& command) const {
    // Up to 200 to the left of the door and up to 50 above it, so that those who wait don't stand
    // on one spot.
    Vec2 door = PointOf(elevatorAns.at(UPPER_DOOR)) + Vec2{Chance().Range(-200.0f, 0.0f), static_cast<float>(Chance().Range(0, 50))};
    VisitorCommand walk{
        .pathArray = {command.visitor->node->LocalPosition(), door}, .showEnterIcon = true, .multiStep = true, .showRealStep = 0};
    if (!command.reset) return walk;

    // A reset guest starts from its end of the street, with a point halfway: from x -1000 to a
    // door at 200 it passes -400.
    Vec2 from = StreetEnd(command.side);
    walk.pathArray = {from, Lerp(from, door, 0.5f), door};
    walk.delay = command.delay;
    walk.showRealStep = 1;
    return walk;
}

// The queue leads away from the water's edge.
VisitorCommand BaseHall_Sea::WaitingWalk(const BaseHallVisitorCommand& command, bool reset) const {
    VisitorCommand walk = BaseHall::WaitingWalk(command, reset);
    // The first in line, waitIndex 0, stands 60 above the door's height, and the third 180 above
    // it.
    if (reset) walk.pathArray.back().y = PointOf(elevatorAns.at(UPPER_DOOR)).y + QUEUE_STEP * static_cast<float>(command.waitIndex + 1);
    return walk;
}

void BaseHall_Sea::ComeToLowerDoor(const BaseHallVisitorCommand& command) {
    Node* guest = command.visitor->node;
    guest->SetActive(true);
    PutUnder(guest, LowerLayer());
    // Joins the lower list here, so WaitToElevotar adds only those going down to the pier's list.
    AddOnce(downRectList, guest);

    Vec2 door = LowerPointOf(elevatorAns.at(LOWER_DOOR)) + Vec2{Chance().Range(0.0f, 120.0f), Chance().Range(-74.0f, 0.0f)};
    Action<> queue{this, [this, command] { WaitToElevotar({command.visitor, true, command.callBack}); }};
    command.visitor->WalkTo({LowerPointOf(enterPath.at(0)), door}, queue,
                            {.resetPos = true, .delay = command.delay, .completedDelay = command.completedDelay});
}

// ---- the lift ----

void BaseHall_Sea::WaitToElevotar(const ElevatorData& rider) {
    // The walk to the door is over, so the visitor's command entry goes before it joins a queue.
    HotelLogicManager::I().VisitorCommandPair.erase(rider.visitor.Get());
    if (!rider.up) AddOnce(enterVisitorList, rider.visitor->node);
    (rider.up ? exitQueue : enterQueue).push_back(rider);
    Stand(rider.visitor, rider.up);
    CheckElevator();
}

void BaseHall_Sea::CheckElevator() {
    // Whoever queues during a ride is picked up by ElevatorManned when the lift stops at that
    // door.
    if (elevatorSide == Side::moving) return;
    bool upper = elevatorSide == Side::upper;
    auto &here = upper ? enterQueue : exitQueue, &there = upper ? exitQueue : enterQueue;
    if (!here.empty()) ElevatorManned(upper);
    else if (!there.empty() && loadingFlag < 1) ElevatorCtrl(!upper);  // else the last who boards sends it
}

void BaseHall_Sea::ElevatorCtrl(bool up) {
    // Set before the tween starts, so that CheckElevator gives no second order on the way.
    elevatorSide = Side::moving;
    Vec2 stop = elevatorAns.at(up ? UPPER_STOP : LOWER_STOP)->AnchoredPosition();
    eTween.Kill();
    // The time follows from the distance left: 460 units at a speed of 230 take 2 seconds.
    eTween = Tween::AnchoredMove(&*elevatorFloor, stop, std::abs(stop.y - elevatorFloor->AnchoredPosition().y) / ELEVATOR_SPEED)
                 .Ease(Ease::InOutSine)
                 .SetModuleType(ModuleType::Hotel)
                 .OnComplete({this, [this, up] { ElevatorManned(up); }});
}

void BaseHall_Sea::ElevatorManned(bool upper) {
    elevatorSide = upper ? Side::upper : Side::lower;
    // CheckElevator also comes here for latecomers while others are boarding. indoorList then
    // holds those who have yet to ride, and they must not be let out.
    if (loadingFlag < 1)
        for (const ElevatorData& rider : std::exchange(indoorList, {})) Unload(rider);

    auto& queue = upper ? enterQueue : exitQueue;
    // With nobody at this door, CheckElevator either sends the lift to the other queue or leaves
    // it standing. It can't come straight back here, because this side's queue is empty.
    if (queue.empty()) return CheckElevator();
    for (const ElevatorData& rider : std::exchange(queue, {})) Board(rider);
}

void BaseHall_Sea::Board(const ElevatorData& rider) {
    // Counted before the walk begins and taken off at its end. With three boarding, the count
    // falls from 3 to 0 and the last one in sends the lift; a latecomer raises it again and delays
    // the departure.
    ++loadingFlag;
    indoorList.push_back(rider);

    Node* guest = rider.visitor->node;
    auto boarded = [this, rider, guest] {
        std::erase(enterVisitorList, guest);
        AddOnce(downRectList, guest);
        Stand(rider.visitor, rider.up);
        if (--loadingFlag < 1) ElevatorCtrl(rider.up);
    };
    // The guest goes under the cabin floor before its path is read, so the path is in the cabin's
    // coordinates and the guest moves with it.
    PutUnder(guest, &*elevatorFloor);
    rider.visitor->WalkTo({guest->LocalPosition(), Chance().InUnitCircle() * Vec2{50, 30} + Vec2{0, 5}}, {this, boarded});
}

void BaseHall_Sea::Unload(const ElevatorData& rider) {
    Node* guest = rider.visitor->node;
    PutUnder(guest, rider.up ? &*VisitorContent : LowerLayer());
    if (rider.up) std::erase(downRectList, guest);

    // Those going up leave by the street at +width; those going down walk to the point where
    // ComeToLowerDoor starts its guests.
    Vec2 away = rider.up ? Vec2{width, PointOf(linePaths.at(0)).y} : LowerPointOf(enterPath.at(0));
    rider.visitor->WalkTo({guest->LocalPosition(), away}, KeepSorted(rider.up ? enterVisitorList : downRectList, guest, rider.callBack));
}

// ---- the characters of events ----

void BaseHall_Sea::Invoke(EventAvatarCommand command) {
    using enum EventAvatarActionType;
    bool chest = command.eventType == HotelEventType::coin;
    // BaseHall handles the rest, with baseHall_Stay passed on as plain baseHall. Only a chest and
    // a recovered character are placed here.
    if (!chest && command.actionType != recover) {
        if (command.actionType == baseHall_Stay) command.actionType = baseHall;
        return BaseHall::Invoke(std::move(command));
    }

    Node* figure = command.avatar->node;
    if (command.motive == EventAvatarCommand::LEAVING) {
        // Leaves the list before its prefab is destroyed, so that no entry for it stays behind.
        std::erase(enterVisitorList, figure);
        command.avatar->DestoryPrefab();
        return command.callBack();
    }
    PutUnder(figure, &*VisitorContent);
    figure->SetLocalPosition(PointOf(eventAnchor));
    figure->SetActive(true);
    AddOnce(enterVisitorList, figure);
    // A chest is only put in its place; a recovered character goes on to loop its action.
    if (chest) return;

    command.animationState = EventAvatarAnimationState::action;
    command.animationLoop = true;
    command.filpX = 1;
    command.avatar->Invoke(command);
}

}  // namespace hotel
