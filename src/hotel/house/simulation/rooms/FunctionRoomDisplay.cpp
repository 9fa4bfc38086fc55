#include "hotel/house/simulation/rooms/FunctionRoomDisplay.h"

#include "doors/HotelPanel.h"
#include "doors/Main.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/RoomSaveData.h"
#include "platform/services/EventManager.h"

namespace hotel {

ROOM_DISPLAY(spa, FunctionRoomDisplay)
ROOM_DISPLAY(gym, FunctionRoomDisplay)

namespace {

using Animation = VisitorAnimationState;

constexpr float DEFAULT_DURATION = 3;
constexpr int MACHINE_WORKS = 2;

int FloorOf(int seat) { return seat >= RoomDisplay::FIRST_SEAT_UPSTAIRS; }

}  // namespace

RoomSeatSaveData& FunctionRoomDisplay::Seat(int seat) const {
    auto record = curRoomSaveData->GetRSSDBySeat(seat);
    if (!record) throw std::logic_error("Room " + std::to_string(ID) + " has no seat " + std::to_string(seat));
    return *record;
}

Furniture& FunctionRoomDisplay::Machine(int seat) const { return *roomInfo->funcFurnPair[seat]; }

Vec2 FunctionRoomDisplay::OnFloor(Vec2 position, int seat) const { return {FloorLayer(FloorOf(seat))->FromWorld(position).x, 0}; }

void FunctionRoomDisplay::UpdateFurniture() {
    for (auto& [seat, machine] : roomInfo->funcFurnPair) machine->OnUpdate();
    SortStair();
}

void FunctionRoomDisplay::ShowOthers(bool value) {
    RoomDisplay::ShowOthers(value);
    for (auto& [seat, machine] : roomInfo->funcFurnPair) machine->ShowOthers(value);
}

// ---- arriving ----

bool FunctionRoomDisplay::SetVisitor(Visitor* visitor, bool newVisitor, bool walk, int seat) {
    if (!visitor) return false;
    PutUnder(visitor->node, FloorLayer(0));
    SetVisitorData(visitor->ID, seat, true);
    VisitorEnter(visitor, newVisitor, walk, seat);
    return true;
}

void FunctionRoomDisplay::SetVisitorData(int vID, int seat, bool newVisitor) {
    if (vID < 0) return;
    FuncVDataSeatPair[seat] = HotelResources::I().GetVisitorData(vID);
    if (newVisitor) return;
    if (Seat(seat).VisitorState == RoomVisitorState::none) AwaitDemand(seat);
    InvokeAction(curRoomSaveData, seat, false, {});
}

void FunctionRoomDisplay::VisitorEnter(Visitor* visitor, bool newVisitor, bool, int seat) {
    auto sitDown = [this, visitor, seat] {
        HotelDisplayManager::I().PushVisitor(visitor);
        SetVisitorData(visitor->ID, seat, false);
    };
    if (!newVisitor) return sitDown();

    visitor->node->SetActive(true);
    visitor->node->SetLocalPosition(Anchor(DOOR));
    if (FloorOf(seat) == 1) JoinStair(visitor->node);
    auto toTheMachine = [=, this] {
        LeaveStair(visitor->node);
        visitor->WalkTo({visitor->node->LocalPosition(), OnFloor(Machine(seat).GetManAnchorPos(0), seat)}, {this, sitDown});
    };
    curFloor = 0;
    DoFloorAction(visitor, FloorOf(seat), {this, toTheMachine});
}

void FunctionRoomDisplay::AwaitDemand(int seat) {
    Seat(seat).CurDemand.clear();
    Seat(seat).VisitorState = RoomVisitorState::idle;
    curRoomSaveData->AddWaitSeat(seat);
    Refile();
}

// ---- demands ----

void FunctionRoomDisplay::ShowDemand(const Demand& demand, int seat, bool init) {
    RoomDisplay::ShowDemand(demand, seat, init);
    OpenDemand& open = demands[seat];
    if (!open.bubble) open.bubble = NewBubble();
    open.service = demand->data;
    open.answered = false;
    open.bubble->Init(*open.service, seat);
    open.bubble->SetPosition(Machine(seat).GetDemandAnchorPos(0));
    open.bubble->ClickCall = {this, [this, demand, seat] { FuncVisitorDemandClick(demand, seat); }};
    Machine(seat).EquipDemand(0);
    RefreshDemandMark_ServicesCount(true);
    HideDemand(if_demandHide, curFocusIndex);
    AnnounceDemand(demand, init);
    Refile();
}

void FunctionRoomDisplay::RefreshDemandMark_ServicesCount(bool refreshMark) {
    for (auto& [seat, open] : demands) {
        open.inStock = ServicePurchaseManager::I().GetServiceCount(open.service->ID) > 0;
        if (refreshMark) open.bubble->ShowMark(!open.inStock);
    }
}

void FunctionRoomDisplay::HideDemand(bool hide, int seat) {
    if_demandHide = hide;
    curFocusIndex = seat;
    for (auto& [other, open] : demands) open.bubble->HideDemand(hide || (seat >= 0 && other != seat));
}

bool FunctionRoomDisplay::DemandValid(int seat) { return demands.contains(seat) && !demands[seat].answered; }

void FunctionRoomDisplay::FuncVisitorDemandClick(const Demand& demand, int seat) {
    if (DemandValid(seat)) UIPanelManager::I().Notification(Hotel_serviceMode, demand);
}

void FunctionRoomDisplay::CloseDemand(int seat) {
    if (auto open = demands.extract(seat)) HotelDisplayManager::I().PushVisitorDemand(&*open.mapped().bubble);
}

void FunctionRoomDisplay::ChangeEquip(FurnitureType, int seat) {
    auto record = curRoomSaveData->GetRSSDBySeat(seat);
    bool seated = record && record->CurVisitor > 0 && record->VisitorState != RoomVisitorState::none;
    if (seated) SetVisitorData(record->CurVisitor, seat, false);
    if (seated && record->VisitorState == RoomVisitorState::demand) Machine(seat).EquipDemand(0);
    if (demands.contains(seat)) {
        OpenDemand& open = demands[seat];
        open.bubble->SetPosition(Machine(seat).GetDemandAnchorPos(0));
        if (!open.bubble->CurCtrl) ModuleManager::I().Notification(MSG_Main_DemandView_Refresh, ID, seat, open.service);
    }
    if (roomInfo->funcFurnPair.contains(seat)) Machine(seat).ShowOthers(if_showOthers);
}

// ---- waiters ----

std::pair<bool, WaiterAssignmentType> FunctionRoomDisplay::GetAssignTypeWithSeat(int seat) {
    bool spa = curRoomSaveData->RoomType == RoomType::spa;
    return {DemandValid(seat) && demands[seat].inStock, spa ? WaiterAssignmentType::spa : WaiterAssignmentType::gym};
}

void FunctionRoomDisplay::SetWaiter(const WaiterJob& job) {
    int seat = job->seatIndex;
    job->stepCount = 1;
    if (seat < 0) return LeadWaiter(job, {roomInfo->waiterAnchors.at(0)->LocalPosition().x, 0});
    if (DemandValid(seat)) {
        DropFromDemandList(seat);
        demands[seat].bubble->UserCtrl(false);
        RepairDemandDateTime(true, seat);
    }
    if (FloorOf(seat) == 0) LeadWaiter(job, OnFloor(Machine(seat).GetWaiterAnchor(0), seat));
    else LeadWaiter(job, {StairPoint(FOOT, FloorLayer(0)).x, 0}, {this, [this, job] { ClimbToSeat(job); }});
}

void FunctionRoomDisplay::ClimbToSeat(const WaiterJob& job) {
    Node *waiter = job->waiter->node, *upstairs = FloorLayer(1);
    waiter->SetParent(upstairs);
    JoinStair(waiter);
    auto arrived = [this, job, waiter] {
        ActOutJob(job);
        LeaveStair(waiter);
    };
    job->waiter->WalkTo({waiter->LocalPosition(), StairPoint(FOOT, upstairs), StairPoint(MIDDLE, upstairs), StairPoint(HEAD, upstairs),
                         Landing(), OnFloor(Machine(job->seatIndex).GetWaiterAnchor(0), job->seatIndex)},
                        {this, arrived}, {.actionType = BaseHallWaiterType::working, .assignType = job->type, .endFilpX = -1});
}

void FunctionRoomDisplay::CheckWaiterReady(const WaiterJob& job) {
    if (job->stepCount++ != 1) return;
    bool forCoins = job->type == WaiterAssignmentType::coin;
    if (!forCoins && DemandValid(job->seatIndex)) InvokeAction(job->seatIndex, true, {});
    WaiterExit(job, forCoins);
}

// ---- services ----

void FunctionRoomDisplay::InvokeAction(const Record& data, const Demand& demand, Node* optionRect, bool newAction) {
    int seat = demand->seatIndex;
    if (!DemandValid(seat)) return;
    demands[seat].answered = true;
    SendItem(demand, optionRect, Machine(seat).node, {this, [=, this] { InvokeAction(seat, newAction, {}); }});
    if (newAction) RefreshUIView(data, seat);
}

void FunctionRoomDisplay::InvokeAction(int seat, bool newAction, Action<int> coinCall) {
    RoomSeatSaveData& record = Seat(seat);
    if (record.VisitorState != RoomVisitorState::demand) return;
    record.VisitorState = RoomVisitorState::action;
    EventManager::ServiceFinish(record.CurDemand);
    RemveDemandDateTime(seat);
    DiaryManager::I().LikingADD(record.CurVisitor);
    if (newAction) UseItem(record.CurDemand);
    InvokeAction(curRoomSaveData, seat, newAction, std::move(coinCall));
}

void FunctionRoomDisplay::InvokeAction(const Record& data, int seat, bool newAction, Action<int> coinCall) {
    curRoomSaveData = data;
    RoomSeatSaveData& record = Seat(seat);
    if (newAction) RefreshUIView(data, seat);
    Machine(seat).SetVisitor(record.CurVisitor, 0);
    if (record.VisitorState != RoomVisitorState::action) return;

    float duration = GetDurationWithAnimationState(AnimationOn(seat), true, newAction, seat);
    if (newAction) {
        record.SetServiceMark();
        BurstProfit(record.CurVisitor, seat, std::move(coinCall));
        CloseDemand(seat);
        TaskManager::Check_ServiceFinish();
        Refile();
    }
    Machine(seat).PlayAnimation({this, [this, seat] { VisitorActionCompleted(seat, false); }}, duration, newAction, MACHINE_WORKS, false,
                                0);
}

Animation FunctionRoomDisplay::AnimationOn(int seat) const {
    static const std::vector<Animation> SPA{Animation::massage, Animation::sauna, Animation::bathe},
        GYM{Animation::bike, Animation::yoga, Animation::dumbbell, Animation::treadmill, Animation::hotWheels};
    const auto& byKind = curRoomSaveData->RoomType == RoomType::spa ? SPA : GYM;
    int kind = Machine(seat).EquipType;
    return byKind[kind > 0 && kind < std::ssize(byKind) ? kind : 0];
}

float FunctionRoomDisplay::GetDurationWithAnimationState(Animation state, bool serviceAction, bool newAction, int seat) {
    RoomSeatSaveData& record = Seat(seat);
    if (!newAction) return serviceAction ? ServiceTimeLeft(record) : record.serviceDur;
    float duration = DrawDuration(state).value_or(DEFAULT_DURATION);
    if (serviceAction) record.serviceDur = duration;
    return duration;
}

RoomDisplay::BurstTarget FunctionRoomDisplay::GetBurstTarget(int, int seat) {
    return {Machine(seat).node, HotelResources::I().GetServiceData(Seat(seat).CurDemand), FuncVDataSeatPair.at(seat)};
}

// ---- leaving ----

void FunctionRoomDisplay::VisitorActionCompleted(int seat, bool forceExit) {
    if (forceExit) {
        if (!demands.contains(seat)) return;
        CloseDemand(seat);
        RoomDisplay::VisitorActionCompleted(seat, true);
    }
    if (++Seat(seat).ServiceCount >= HotelCommon::VISITOR_SERVICE_COUNT_EQUIP || forceExit) return Leave(seat, forceExit);
    AwaitDemand(seat);
    InvokeAction(curRoomSaveData, seat, true, {});
}

void FunctionRoomDisplay::Leave(int seat, bool forced) {
    RoomSeatSaveData& record = Seat(seat);
    Visitor* leaving = HotelDisplayManager::I().PopVisitor(record.CurVisitor, false, false);
    SayGoodbye(*leaving, forced, record.ServiceCount);
    curFloor = FloorOf(seat);
    PutUnder(leaving->node, FloorLayer(curFloor));
    leaving->node->SetLocalPosition(OnFloor(Machine(seat).GetManAnchorPos(0), seat));
    leaving->node->SetActive(true);
    if (curFloor == 1) JoinStair(leaving->node);
    Machine(seat).EquipReset(0);
    WalkOut(leaving);

    record.Clear();
    FuncVDataSeatPair.erase(seat);
    VisitorExit(*leaving->visitorData, leaving);
    Refile();
}

}  // namespace hotel
