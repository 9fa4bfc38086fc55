/*
 * Puts the guests of a saved room back on show. RepairStays runs first and corrects the record, so
 * that RestoreGuests can rely on its states. Rooms with one guest are restored from the room's own
 * record, the others seat by seat, and each guest gets a figure or its data, then its demand or
 * its running service.
 */
#include "hotel/house/simulation/RestoreGuests.h"

#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

namespace {

using State = RoomVisitorState;

// Without a demand there is nothing that would end its waiting or its service.
void RepairState(const StaySaveData& stay, State& state) {
    // An empty place or a state of none is left as it is.
    if (stay.CurVisitor > 0 && stay.CurDemand.empty() && state != State::none) state = State::idle;
}

// The spa and the gym ask only for what is on their lists.
void RepairMachineDemand(RoomSeatSaveData& seat, RoomType type) {
    // A service already under way keeps its demand, even one that is not on the list.
    if ((type != RoomType::spa && type != RoomType::gym) || seat.CurDemand.empty() || seat.VisitorState == State::action) return;
    const auto& allowed = type == RoomType::spa ? HotelCommon::DEMAND_SPA_TYPES : HotelCommon::DEMAND_GYM_TYPES;
    if (!Contains(allowed, seat.CurDemand)) seat.CurDemand = AnyOf(allowed);
}

Visitor* FigureOf(const StaySaveData& stay) { return HotelDisplayManager::I().PopVisitor(stay.CurVisitor, false, false); }

void ShowAgain(RoomDisplay& room, const StaySaveData& stay, int seat, bool silently) {
    if (stay.CurDemand.empty()) return;
    DemandCommand demand{room.ID, seat, stay.CurVisitor, HotelResources::I().GetServiceData(stay.CurDemand)};
    room.ShowDemand(std::make_shared<DemandCommand>(demand), seat, silently);
}

// A guest in action has its service started again, and any other gets its demand back.
void RestoreWalker(RoomDisplay& room, const StaySaveData& stay, State state, int seat, bool silently) {
    room.SetVisitor(FigureOf(stay), false, state != State::action, seat);
    if (state == State::action) room.InvokeAction(room.curRoomSaveData, seat, false, {});
    else ShowAgain(room, stay, seat, silently);
}

bool IsRide(RoomType type) { return type == RoomType::terrorAmuse; }

void RestoreSeat(RoomDisplay& room, const RoomSeatSaveData& stay, int seat) {
    RoomType type = room.curRoomSaveData->RoomType;
    State state = stay.VisitorState;
    if (type == RoomType::terrorMuseum || type == RoomType::seaGuest || type == RoomType::seaDiver)
        return RestoreWalker(room, stay, state, seat, true);
    if (IsRide(type)) room.SetVisitor(FigureOf(stay), false, true, seat);
    else room.SetVisitorData(stay.CurVisitor, seat, false);
    // A seat in action shows no demand. For rides the action is started once for the whole room in
    // RestoreGuests.
    if (state != State::action) ShowAgain(room, stay, seat, true);
}

}  // namespace

// The wait list is rebuilt from the repaired states: a seat is on it exactly when it has an idle
// guest. Say seat 2 holds guest 14 in action without a demand: RepairState makes it idle, and the
// seat joins the list.
void RepairStays(RoomSaveData& room) {
    RepairState(room, room.RoomVisitorState);
    for (auto& [index, seat] : room.equipSeatPair) {
        RepairMachineDemand(*seat, room.RoomType);
        RepairState(*seat, seat->VisitorState);
        if (seat->CurVisitor > 0 && seat->VisitorState == State::idle) room.AddWaitSeat(index);
        else room.RemoveWaitSeat(index);
    }
}

void RestoreGuests(RoomDisplay& room) {
    RoomSaveData& record = *room.curRoomSaveData;
    bool marked = false;
    if (!HotelCommon::MultiVisitor(record.RoomType)) {
        // A room for one guest has somebody to restore only when full, while a room with seats is
        // restored in its free state, as its seats carry their own guests.
        if (record.CurRoomState != RoomState::full) return;
        RestoreWalker(room, record, record.RoomVisitorState, NO_SEAT,
                      record.RoomType != RoomType::normal && record.RoomType != RoomType::plus);
        marked = record.RepairDemandMark();
    } else if (record.CurRoomState == RoomState::free && !record.equipSeatPair.empty()) {
        for (auto& [index, seat] : record.equipSeatPair) {
            if (seat->CurVisitor < 1) continue;
            RestoreSeat(room, *seat, index);
            // RepairDemandMark runs for each occupied seat, even once marked is true, because |=
            // does not skip its right side.
            marked |= seat->RepairDemandMark();
        }
        if (IsRide(record.RoomType)) room.InvokeAction(room.curRoomSaveData, NO_SEAT, false, {});
    }
    // One save after the loop covers all repaired marks, and none is made if no mark needed it.
    if (marked) HotelDataManager::I().SaveRoomSaveData();
}

}  // namespace hotel
