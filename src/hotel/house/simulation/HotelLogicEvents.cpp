/*
 * Turns an event's assignment into commands for its character. One that visits rooms gets its
 * walks directly, with a path through the room; the others are brought in and sent off by the
 * lobby or the roof, which receive the command as a notification. The command's callback carries
 * the sequence on: after a walk through one room it picks the next, after the acting it runs what
 * HotelEventManager passed in, and after the exit it returns the avatar to its pool and reports it
 * gone.
 */
#include "doors/HotelPanel.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/economy/ThemedCommon.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelEventManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/Reports.h"
#include "hotel/house/simulation/figures/EventAvatar.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"
#include "hotel/house/simulation/rooms/RoomPay.h"
#include "hotel/records/HotelTables.h"

// How the characters of timed events move through the hotel.
namespace hotel {

namespace {

using HotelCommon::ShownTheme;

// The others keep to the lobby or the roof.
bool VisitsRooms(HotelEventType type) {
    // Asks for the theme on each call, so entering and leaving take the same way only while the
    // same theme is shown.
    return type == HotelEventType::speed || (type == HotelEventType::coin && ShownTheme() != HotelTheme::sea);
}

// Fills in what the commands have in common and leaves the rest at its defaults; each caller adds
// the state, path or callback of its step. Publicity gets baseHall_Stay, while stars, and coins in
// the sea theme, get baseHall.
EventAvatarCommand CommandFor(const EventAssignment& assignment) {
    HotelEventType type = assignment.data->type;
    auto place = type == HotelEventType::publicity ? EventAvatarActionType::baseHall_Stay : EventAvatarActionType::baseHall;
    return {.eventType = type, .actionType = VisitsRooms(type) ? EventAvatarActionType::wander : place, .avatar = assignment.avatar};
}

void SendToItsStage(EventAvatarCommand command) {
    bool onRoof = command.eventType == HotelEventType::publicity && ShownTheme() == HotelTheme::terror;
    // The command goes out as a shared copy of its own, so a receiver can keep it after this call
    // has ended.
    UIPanelManager::I().Notification(onRoof ? Hotel_roofEventAvatar : Hotel_lobbyEventAvatar,
                                     std::make_shared<EventAvatarCommand>(command));
}

void WalkInRoom(EventAvatarCommand command, std::vector<Vec2> path) {
    command.animationState = EventAvatarAnimationState::walk;
    command.resetPos = true;
    // The time follows from the length, which keeps the pace equal in rooms of different size: a
    // path of 600 at a speed of 200 gives 3. It has to be worked out before the move below empties
    // the path.
    command.duration = PathLength(path) / HotelCommon::EVENTAVATAR_MOVESPEED;
    command.pathArray = std::move(path);
    command.avatar->Invoke(command);
}

}  // namespace

void HotelLogicManager::EventAvatarEnter(const std::shared_ptr<EventAssignment>& assignment) {
    EventAvatar* avatar = &*assignment->avatar;
    EventAvatarCommand command = CommandFor(*assignment);
    if (command.eventType == HotelEventType::star || command.eventType == HotelEventType::publicity) {
        // These two can be tapped only once their stage runs the callback; the characters below
        // can be tapped from the start.
        command.callBack = {avatar, [avatar] { avatar->CanOperate(true); }};
        return SendToItsStage(command);
    }

    avatar->CanOperate(true);
    avatar->node->SetActive(true);
    if (VisitsRooms(command.eventType)) {
        const std::vector<int>& rooms = HotelCacheManager::I().EventRoom;
        // Without a room to visit, no walk is started, and so no callback follows that would try
        // again.
        if (rooms.empty()) return;
        assignment->roomIndex = Utils::RandomNum(assignment->roomIndex, static_cast<int>(rooms.size()));
        assignment->roomID = rooms[assignment->roomIndex];
        RoomDisplay* room = GetRoomDisplay(assignment->roomID);
        if (!room) return;
        PutUnder(avatar->node, &*room->roomInfo->EventCon);
        // This is the loop of the wandering: the end of one walk enters the next room through this
        // same method. The captured pointer keeps the assignment, and with it the last roomIndex,
        // for the next draw.
        command.callBack = {this, [this, assignment] { EventAvatarEnter(assignment); }};
        // In at the door, over to anchor 0 and back, so that the change of rooms happens at a
        // door.
        WalkInRoom(command, {room->Anchor(RoomDisplay::DOOR), room->Anchor(0), room->Anchor(RoomDisplay::DOOR)});
    } else {
        SendToItsStage(command);
    }
}

void HotelLogicManager::EventAvatarRecover(const EventAssignment& assignment) {
    EventAvatarCommand command = CommandFor(assignment);
    // Replaces the place that CommandFor chose, so that the stage can tell a character that is put
    // back from one that arrives.
    command.actionType = EventAvatarActionType::recover;
    SendToItsStage(command);
    // Its offer has been accepted already, so there is nothing to tap for; the crowd that belongs
    // to it is called in again below.
    assignment.avatar->CanOperate(false);
    SpawnALotOfVisitor();
}

void HotelLogicManager::EventAvatarPause(const EventAssignment& assignment, bool value) {
    EventAvatarCommand command = CommandFor(assignment);
    command.wanderState = value ? EventAvatarWanderState::pause : EventAvatarWanderState::continue_;
    // Goes to the avatar itself and not through a stage, whether it is in a room or in the lobby.
    assignment.avatar->Invoke(command);
}

void HotelLogicManager::EventAvaterActive(const EventAssignment& assignment, Action<> done) {
    const HotelEventData& event = *assignment.data;
    auto& economy = HotelPropertyManager::I();
    Node* figure = assignment.avatar->node;
    EventAvatarCommand command = CommandFor(assignment);
    command.animationState = EventAvatarAnimationState::action;
    command.callBack = std::move(done);

    if (event.type == HotelEventType::coin) {
        // The table holds seconds of profit, not coins: a coinOutput of 600 pays what 600 seconds
        // of offline profit come to.
        BigNum coins = economy.GetOfflineProfitWithSecond(event.value.coinOutput);
        // In the sea theme, or if the room has no display, the panel pays the coins out at the
        // figure. The amount, the task's count and the report are the same either way.
        RoomDisplay* room = VisitsRooms(event.type) ? GetRoomDisplay(assignment.roomID) : nullptr;
        if (room) room->EventBurstProfit(coins, figure, event.id);
        else UIPanelManager::I().Notification(Hotel_eventPays, event.type, figure, coins, event.id);
        TaskManager::Check_CollectCoin(coins);
        ReportEvent(event.id, coins);
    } else if (event.type == HotelEventType::star) {
        int stars = ServiceStars(event.value.starOutput);
        UIPanelManager::I().Notification(Hotel_eventPays, event.type, figure, stars, event.id);
        command.animationLoop = ShownTheme() == HotelTheme::terror;
    } else if (event.type == HotelEventType::publicity) {
        SpawnALotOfVisitor();
        command.animationLoop = true;
    }
    // Taps end before the action starts, so that an accepted offer can't be opened again while it
    // is carried out.
    assignment.avatar->CanOperate(false);
    assignment.avatar->Invoke(command);
}

void HotelLogicManager::EventAvatarExit(EventAssignment& assignment, Action<> left, bool completed) {
    EventAvatar* avatar = &*assignment.avatar;
    EventAvatarCommand command = CommandFor(assignment);
    command.motive = EventAvatarCommand::LEAVING;
    command.completed = completed;
    // The avatar goes back before `left` runs, since `left` may bring in the next character, which
    // can then reuse it.
    command.callBack = {avatar, [avatar, left] {
        HotelDisplayManager::I().PushEventAvatar(avatar);
        left();
    }};
    avatar->CanOperate(false);
    // The stage now has the duty to run the callback; without that the entry in assignPair would
    // stay.
    if (!VisitsRooms(command.eventType)) return SendToItsStage(command);

    RoomDisplay* room = GetRoomDisplay(assignment.roomID);
    bool swimsOff = completed && ShownTheme() == HotelTheme::sea;  // the sea's scene shows it from here on
    // No walk follows here that could end in the callback, so it is run by hand. Otherwise the
    // avatar would stay on loan and a successor would wait for good.
    if (!room || swimsOff) return command.callBack();
    // It may be anywhere on its round, so the path begins where it stands, in the space of the
    // room's EventCon under which it was put.
    WalkInRoom(command, {avatar->node->LocalPosition(), room->Anchor(RoomDisplay::DOOR)});
}

}  // namespace hotel
