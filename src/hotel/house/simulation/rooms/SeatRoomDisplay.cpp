/*
 * Runs the round of each seat over two stores: the saved seat record with its VisitorState, and
 * the entry in demands that exists while a demand is open. AwaitDemand offers the seat for a
 * demand, ShowDemand opens the entry, and the chain of InvokeAction overloads answers it: the
 * first sends the item, the second moves the state on, the third pays and plays the service.
 * PlayService leads to VisitorActionCompleted, which starts the next round or lets the guest
 * leave.
 */
#include "hotel/house/simulation/rooms/SeatRoomDisplay.h"

#include "doors/HotelPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/RoomSaveData.h"
#include "platform/services/EventManager.h"

namespace hotel {

SeatRoomDisplay::SeatRoomDisplay(int id, std::shared_ptr<RoomInfo> info, Rules rules) : RoomDisplay(id, std::move(info)), rules(rules) {}

RoomSeatSaveData& SeatRoomDisplay::Seat(int seat) const {
    // Throws for an unknown seat, so callers can use the reference without a null test.
    auto record = curRoomSaveData->GetRSSDBySeat(seat);
    if (!record) throw std::logic_error("Room " + std::to_string(ID) + " has no seat " + std::to_string(seat));
    return *record;
}

template <class Deed>
void SeatRoomDisplay::ForEachFurniture(Deed deed) const {
    for (auto& [type, piece] : roomInfo->furniturePair) deed(*piece);
    for (auto& [seat, piece] : roomInfo->funcFurnPair) deed(*piece);
    for (auto& [type, pieces] : roomInfo->allFurniture)
        for (auto& piece : pieces) deed(*piece);
}

void SeatRoomDisplay::UpdateFurniture() {
    ForEachFurniture([](Furniture& piece) { piece.OnUpdate(); });
    SortStair();
}

void SeatRoomDisplay::ShowOthers(bool value) {
    RoomDisplay::ShowOthers(value);
    ForEachFurniture([value](Furniture& piece) { piece.ShowOthers(value); });
}

// ---- demands ----

void SeatRoomDisplay::AwaitDemand(int seat) {
    Seat(seat).CurDemand.clear();
    Seat(seat).VisitorState = RoomVisitorState::idle;
    curRoomSaveData->AddWaitSeat(seat);
    Refile();
}

void SeatRoomDisplay::ShowDemand(const Demand& demand, int seat, bool init) {
    RoomDisplay::ShowDemand(demand, seat, init);
    OpenDemand& open = demands[seat];
    if (!open.bubble) open.bubble = NewBubble();
    open.service = demand->data;
    open.answered = false;
    open.bubble->Init(*open.service, seat);
    open.bubble->ClickCall = {this, [this, demand, seat] { FuncVisitorDemandClick(demand, seat); }};
    PlaceBubble(seat, *open.bubble);
    // Has to follow the setting of open.service, as it reads the service of every entry.
    RefreshDemandMark_ServicesCount(true);
    // Puts the hiding or focus now in force on the new bubble too.
    HideDemand(if_demandHide, curFocusIndex);
    AnnounceDemand(demand, init);
    Refile();
}

void SeatRoomDisplay::RefreshDemandMark_ServicesCount(bool refreshMark) {
    for (auto& [seat, open] : demands) {
        open.inStock = ServicePurchaseManager::I().GetServiceCount(open.service->ID) > 0;
        if (refreshMark) open.bubble->ShowMark(!open.inStock);
    }
}

void SeatRoomDisplay::HideDemand(bool hide, int seat) {
    if_demandHide = hide;
    curFocusIndex = seat;
    // With hide false and seat 2, the bubble of seat 2 alone shows; a negative seat shows them
    // all.
    for (auto& [other, open] : demands) open.bubble->HideDemand(hide || (seat >= 0 && other != seat));
}

// contains comes first because the index would otherwise add an entry without a bubble, which the
// loops over demands would then use.
bool SeatRoomDisplay::DemandValid(int seat) { return demands.contains(seat) && !demands[seat].answered; }

void SeatRoomDisplay::FuncVisitorDemandClick(const Demand& demand, int seat) {
    if (DemandValid(seat)) UIPanelManager::I().Notification(Hotel_serviceMode, demand);
}

void SeatRoomDisplay::CloseDemand(int seat) {
    if (auto open = demands.extract(seat)) HotelDisplayManager::I().PushVisitorDemand(&*open.mapped().bubble);
}

// ---- waiters ----

std::pair<bool, WaiterAssignmentType> SeatRoomDisplay::GetAssignTypeWithSeat(int seat) {
    return {DemandValid(seat) && demands[seat].inStock, WaiterAssignmentType::demand};
}

bool SeatRoomDisplay::ExpectWaiter(int seat) {
    if (!DemandValid(seat)) return false;
    DropFromDemandList(seat);
    demands[seat].bubble->UserCtrl(false);
    RepairDemandDateTime(true, seat);
    return true;
}

void SeatRoomDisplay::CheckWaiterReady(const WaiterJob& job) {
    // Lets one call through: from a count of 0 the first call returns, the second goes on and a
    // third returns again; from 1 the first goes on.
    if (job->stepCount++ != 1) return;
    bool forCoins = job->type == WaiterAssignmentType::coin;
    // The demand may be answered or gone by now; the waiter then leaves without serving.
    if (!forCoins && DemandValid(job->seatIndex)) InvokeAction(job->seatIndex, true, {});
    WaiterExit(job, forCoins);
}

// ---- services ----

void SeatRoomDisplay::InvokeAction(const Record& data, const Demand& demand, Node* optionRect, bool newAction) {
    int seat = demand->seatIndex;
    if (!DemandValid(seat)) return;
    // Set before the item flies, so that a second answer during the flight fails DemandValid. The
    // entry itself stays until CloseDemand.
    demands[seat].answered = true;
    SendItem(demand, optionRect, ServedView(seat), {this, [=, this] { InvokeAction(seat, newAction, {}); }});
    if (newAction) RefreshUIView(data, seat);
}

void SeatRoomDisplay::InvokeAction(int seat, bool newAction, Action<int> coinCall) {
    RoomSeatSaveData& record = Seat(seat);
    // An item that lands when the seat is no longer in the demand state has no effect, so one
    // demand isn't paid twice.
    if (record.VisitorState != RoomVisitorState::demand) return;
    record.VisitorState = RoomVisitorState::action;
    EventManager::ServiceFinish(record.CurDemand);
    HotelCacheManager::I().DemandAddListener(false, ID, seat);
    RemveDemandDateTime(seat);
    DiaryManager::I().LikingADD(record.CurVisitor);
    if (newAction) UseItem(record.CurDemand);
    InvokeAction(curRoomSaveData, seat, newAction, std::move(coinCall));
}

void SeatRoomDisplay::InvokeAction(const Record& data, int seat, bool newAction, Action<int> coinCall) {
    curRoomSaveData = data;
    RoomSeatSaveData& record = Seat(seat);
    if (newAction) {
        RefreshUIView(data, seat);
        record.SetServiceMark();
        for (int i = 0; i < rules.payments; ++i) {
            // The first payment takes coinCall and leaves an empty one: with payments at 2, the
            // call goes with the first burst and not with the second.
            BurstProfit(record.CurVisitor, seat, std::exchange(coinCall, {}));
            TaskManager::Check_ServiceFinish();
        }
        CloseDemand(seat);
    }
    PlayService(seat, newAction);
    if (newAction) Refile();
}

float SeatRoomDisplay::GetDurationWithAnimationState(VisitorAnimationState state, bool serviceAction, bool newAction, int seat) {
    // A service taken up again isn't drawn anew but runs for the time it has left. That is why the
    // duration of a new one is saved below.
    if (!newAction) return serviceAction ? ServiceTimeLeft(Seat(seat)) : Seat(seat).serviceDur;
    float duration = DrawDuration(state).value_or(rules.defaultDuration);
    if (serviceAction) Seat(seat).serviceDur = duration;
    return duration;
}

RoomDisplay::BurstTarget SeatRoomDisplay::GetBurstTarget(int vID, int seat) {
    HotelResources& resources = HotelResources::I();
    return {ServedView(seat), resources.GetServiceData(Seat(seat).CurDemand), resources.GetVisitorData(vID)};
}

// ---- leaving ----

void SeatRoomDisplay::VisitorActionCompleted(int seat, bool forceExit) {
    if (forceExit) {
        // The entry is closed when the service starts, so a guest who is already being served
        // can't be forced out.
        if (!demands.contains(seat)) return;
        CloseDemand(seat);
        RoomDisplay::VisitorActionCompleted(seat, true);
    }
    // The count goes up before the comparison, for a forced exit too: with services at 3, the
    // third completion leads to Leave.
    if (++Seat(seat).ServiceCount >= rules.services || forceExit) return Leave(seat, forceExit);
    Stay(seat);
    AwaitDemand(seat);
}

void SeatRoomDisplay::Leave(int seat, bool forced) {
    Visitor* leaving = SendAway(seat, forced);
    // Reads ServiceCount, so it has to come before Clear.
    SayGoodbye(*leaving, forced, Seat(seat).ServiceCount, rules.angryBelow);
    Seat(seat).Clear();
    VisitorExit(*leaving->visitorData, leaving);
    Refile();
}

}  // namespace hotel
