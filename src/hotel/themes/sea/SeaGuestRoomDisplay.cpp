/*
 * Lets four guests share the furniture of one cabin, with the room's save data recording who holds
 * which place. A demand is ready for a waiter only while its furniture is. Once it is served,
 * PlayService claims a place, walks the guest there and starts the piece's animation; EndAct puts
 * the guest back on the floor to roam and gives the place up. Claiming and freeing both change
 * what can be served, so both are followed by a refresh of the marks on the open demands.
 */
#include "hotel/themes/sea/SeaGuestRoomDisplay.h"

#include "framework/base/ModuleType.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/records/RoomSaveData.h"
#include "hotel/themes/sea/FreePlaces.h"

namespace hotel {

ROOM_DISPLAY(seaGuest, SeaGuestRoomDisplay)

namespace {
using Animation = VisitorAnimationState;
using enum FurnitureType;
constexpr int SEATS = 4, BEDS = 2;

// With two places to a bed, the two beds make 2 * 2 = 4 berths, one for each seat.
int PlacesAt(FurnitureType type) { return type == Sea_Sand ? 1 : 2; }
}  // namespace

struct SeaGuestRoomDisplay::Act {
    FurnitureType furniture = None;
    Animation animation = Animation::idle;
    int facing = 0;
    // The state whose length the act borrows, which may differ from the one shown: poker, fishing
    // and bubbles last as long as sleep, sand as long as sand.
    Animation timedAs = Animation::sleep;
};

// An action that isn't listed has no furniture; PlayService then lets the guest idle where it
// stands.
SeaGuestRoomDisplay::Act SeaGuestRoomDisplay::ActOf(VisitorActionType action) {
    switch (action) {
        case VisitorActionType::dance: return {Sea_Table, Animation::poker, 1};
        case VisitorActionType::read: return {Sea_Table, Animation::fishing, 1};
        case VisitorActionType::nswitch: return {Sea_Table, Animation::bubbles, 1};
        case VisitorActionType::sleep: return {Sea_Bed, Animation::sleep, -1};
        case VisitorActionType::toy: return {Sea_Sand, Animation::sand, 1, Animation::sand};
        default: return {};
    }
}

void SeaGuestRoomDisplay::RoomFreeAction() {
    for (int seat = 0; seat < SEATS; ++seat) curRoomSaveData->AddSeat(seat);
}

// ---- what can be served ----

int SeaGuestRoomDisplay::FreeBerths() const {
    size_t free = 0;
    // One guest in the first bed and none in the second gives 1 + 2 = 3.
    for (int bed = 0; bed < BEDS; ++bed) free += FreePlaces(*curRoomSaveData, Sea_Bed, bed, PlacesAt(Sea_Bed)).size();
    return static_cast<int>(free);
}

// The sandpit, too, waits for the table.
bool SeaGuestRoomDisplay::FurnitureReady(VisitorActionType action) const {
    using enum VisitorActionType;
    if (action == sleep) return FreeBerths() > 0;
    // The range leans on the order of VisitorActionType: a value put between eat and toy becomes
    // servable here as soon as the table is open.
    return (action == dance || (action >= eat && action <= toy)) && curRoomSaveData->GetFurnitureSaveData(Sea_Table, 0)->openDisplay;
}

void SeaGuestRoomDisplay::RefreshDemandMark_ServicesCount(bool refreshMark) {
    // The base gets false and the marks are left to the next call, which weighs stock and
    // furniture together.
    RoamingRoomDisplay::RefreshDemandMark_ServicesCount(false);
    RefreshDemandMark_Furniture(refreshMark);
}

void SeaGuestRoomDisplay::RefreshDemandMark_Furniture(bool refreshMark) {
    if (!refreshMark) return;
    for (auto& [seat, open] : demands) open.bubble->ShowMark(!open.inStock || !FurnitureReady(open.service->actionType));
}

// Counts the waiters still on their way here with sleep. Those going back no longer need a berth,
// and a job whose demand has gone is passed over. A null job list counts as none.
int SeaGuestRoomDisplay::WaitersBringingSleep() const {
    auto* jobs = WaiterManager::I().GetAllAssignmentWithRoom(ID);
    return !jobs ? 0 : static_cast<int>(std::ranges::count_if(*jobs, [this](auto& job) {
        auto open = demands.find(job.first);
        return !job.second->backFlag && open != demands.end() && open->second.service->actionType == VisitorActionType::sleep;
    }));
}

std::pair<bool, WaiterAssignmentType> SeaGuestRoomDisplay::GetAssignTypeWithSeat(int seat) {
    auto [ready, type] = RoamingRoomDisplay::GetAssignTypeWithSeat(seat);
    if (!ready) return {false, type};
    VisitorActionType action = demands[seat].service->actionType;
    // Berths are promised as well as taken. With two free and one waiter under way, 1 < 2 lets
    // another go; with two under way, 2 < 2 fails and the next must wait, or it would arrive to
    // full beds.
    return {action == VisitorActionType::sleep ? WaitersBringingSleep() < FreeBerths() : FurnitureReady(action), type};
}

// ---- services ----

void SeaGuestRoomDisplay::TakePlace(RoomSeatSaveData& record, FurnitureType type) const {
    // The seat's old place goes back first, so that it counts as free in the search. If nothing is
    // found, the record stays without furniture, which PlayService checks for.
    record.FreeFurniture();
    // The second bed is tried only when the first is full. Other furniture is recorded with index
    // -1, which PlayService turns into piece 0.
    for (int fIndex : type == Sea_Bed ? std::vector{0, 1} : std::vector{-1}) {
        std::vector<int> free = FreePlaces(*curRoomSaveData, type, fIndex, PlacesAt(type));
        if (free.empty()) continue;
        record.FType = type;
        record.fIndex = fIndex;
        record.subIndex = free.front();
        return;
    }
}

// With `newAction` false an act already begun is taken up again: the recorded place is kept and
// the guest starts there without a walk.
void SeaGuestRoomDisplay::PlayService(int seat, bool newAction) {
    RoomSeatSaveData& record = Seat(seat);
    Act act = ActOf(HotelResources::I().GetServiceData(record.CurDemand)->actionType);
    if (newAction) TakePlace(record, act.furniture);
    RefreshDemandMark_Furniture(true);

    guests.at(seat).status.VisitorState = VisitorState::action;
    Visitor* visitor = &*guests.at(seat).visitor;
    float duration = GetDurationWithAnimationState(act.timedAs, true, newAction, seat);
    Action<> end{this, [this, seat] { EndAct(seat); }};

    // Without a place, the guest enjoys it where it stands.
    if (record.FType == None) {
        visitor->Invoke({.animationState = Animation::idle, .walkState = WalkState::pause});
        Tween::Delay(this, std::max(duration, 0.0f)).SetModuleType(ModuleType::Hotel).OnComplete(end);
        return;
    }

    Furniture* piece = &*roomInfo->allFurniture[record.FType].at(std::max(record.fIndex, 0));
    // This may run only after the walk, when the locals of PlayService are gone, so it holds
    // copies of what it needs.
    auto begin = [=, place = record.subIndex] {
        visitor->Invoke({.animationState = act.animation, .filpX = act.facing, .walkState = WalkState::pause});
        piece->VisitorDoAction(visitor, act.animation, place);
        piece->PlayAnimation(end, duration, newAction, 0, false, place);
    };
    if (!newAction) return begin();
    Vec2 here = visitor->node->LocalPosition();
    // Only x comes from the place, so the guest walks level: from (100, 0) to a place at (350, 80)
    // it goes to (350, 0), and the piece takes over from there.
    visitor->WalkTo({here, {FloorLayer(0)->FromWorld(piece->GetManAnchorPos(record.subIndex)).x, here.y}}, {this, begin});
}

// The guest is back on the floor before its place is freed and the marks invite the next one.
void SeaGuestRoomDisplay::EndAct(int seat) {
    PutOnFloor(*guests.at(seat).visitor);
    Roam(guests.at(seat));
    VisitorActionCompleted(seat, false);
}

void SeaGuestRoomDisplay::VisitorActionCompleted(int seat, bool forceExit) {
    // Freed ahead of the base call, so that whatever follows from the completion finds the place
    // open. A forced exit leaves the record as it is here.
    if (!forceExit) Seat(seat).FreeFurniture();
    RoamingRoomDisplay::VisitorActionCompleted(seat, forceExit);
    RefreshDemandMark_Furniture(true);
}

}  // namespace hotel
