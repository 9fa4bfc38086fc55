/*
 * Runs the hotel frame by frame: rooms, guests in the lobby, demands, passers-by, waiters and
 * arrivals, in that order. The steps find their work in HotelCacheManager's lists of rooms by
 * state, so a changed record is reported there for the steps that follow. Guests cross the lobby
 * as commands; VisitorCommandPair holds those under way, and the end of a walk takes the guest out
 * and then fills a room, sends the figure off or returns it. An arriving guest is written into the
 * room's record when the walk begins, while the figure in the room appears when it ends.
 */
#include "hotel/house/simulation/HotelLogicManager.h"

#include "doors/HotelPanel.h"
#include "doors/Main.h"
#include "doors/Skin.h"
#include "engine/base/Clock.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/Compensation.h"
#include "hotel/house/simulation/DemandDraw.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelEventManager.h"
#include "hotel/house/simulation/UIManager.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"
#include "hotel/records/HotelSaveData.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

namespace {

using namespace HotelCommon;
using Lobby = BaseHallVisitorType;

constexpr size_t MAX_IDLE_VISITOR = 4;
constexpr float EXIT_DELAY_MIN = 0.3f, EXIT_DELAY_MAX = 1;

// The command is shared and not copied, so ResendAll can change its type later and send the same
// object again.
void TellLobby(const std::shared_ptr<BaseHallVisitorCommand>& command) { UIPanelManager::I().Notification(Hotel_lobbyVisitor, command); }

// Lodges here, or is on the way in or out: nobody should meet themselves.
bool IsAround(int guest) {
    auto lodges = [guest](auto& room) { return room.second->HasGuest(guest); };
    return HotelDisplayManager::I().IsSeen(guest) || std::ranges::any_of(HotelDataManager::I().RoomSaveDataPair(), lodges);
}

void AfterTimedArrival() {
    TutorialManager::CloseHotelTutorail_Demand();
    ModuleManager::I().Invoke(MSG_Main_getIllustratedBtn);  // asking for the button refreshes its mark
}

}  // namespace

void HotelLogicManager::Init() {
    auto& hub = HotelManagers::I();
    hub.serviceCountChanged.Add({this, &HotelLogicManager::ChangeServicesCount});
    hub.closing.AddOnce({&UIManager::I(), &UIManager::ClearVisitorPops});
}

void HotelLogicManager::Disposeable(bool) {
    VisitorCommandPair.clear();
    roomDisplayWithServicePair.clear();
    RoomDisplayPair.clear();
}

void HotelLogicManager::Ready() {
    if (TutorialManager::Data().hotel_demandStep > 0) TutorialManager::CloseHotelTutorail_Demand();
    // Comes before CatchUpArrivals, which sets the mark for arrivals in the same record.
    HotelDataManager::I().DemandSaveData.Change().RepairPauseDTMark();
    CatchUpArrivals();
    GrantCompensations();
    HotelCacheManager::I().OnStart();
    ModuleManager::I().Notification(MSG_Skin_DataRepair);
}

void HotelLogicManager::OnUpdate() {
    // By index: a room that is finished in its turn may add the next one.
    for (size_t i = 0; i < RoomDisplayPair.size(); ++i)
        if (RoomDisplay* room = RoomDisplayPair.begin()[i].second.get()) room->OnUpdate();
    UpdateVisitors();
    UIManager::I().OnUpdate();
    SpawnDemand();
    // Asked before the steps that depend on it: publicity allows a bigger crowd in SpawnPasserBy
    // and stops the regular arrivals below, because the guests it brings take free rooms
    // themselves.
    bool publicity = HotelEventManager::I().IsPublicityOfBeing();
    SpawnPasserBy(publicity);
    // Until their own guide, passers-by take none of the taps that the first guides ask for behind them.
    bool guided = TutorialManager::Now().HotelDemandTutorial && !TutorialManager::Data().hotel_publicity_click;
    // Later, whoever crosses before a character of an event doesn't take what is meant for it: its offer runs out.
    for (auto& [id, command] : VisitorCommandPair) {
        Visitor& visitor = *command->visitor;
        // Set in both directions on each frame, so that a guest who has passed the character can
        // be tapped again. One who is being won keeps the taps outside the guides.
        visitor.LetTapsThrough(guided || (!visitor.IsBeingWon() && HotelEventManager::I().IsBehind(*visitor.node)));
    }
    WaiterControl();
    if (!publicity) SpawnVisitorControl();
}

// ---- guests that have stopped in the lobby ----

void HotelLogicManager::AddVisitorUpdate(Visitor* visitor) {
    AddOnce(visitorUpdateList, visitor);
    // Cancels a removal that is still pending, so a guest who is removed and added again within
    // one frame stays on the list.
    std::erase(visitorUpdateRemoveList, visitor);
}

void HotelLogicManager::RemoveVisitorUpdate(Visitor* visitor) {
    // Only noted here, since a guest may ask for it from its own OnUpdate, while UpdateVisitors is
    // going through the list. One who isn't on the list is ignored.
    if (Contains(visitorUpdateList, visitor)) AddOnce(visitorUpdateRemoveList, visitor);
}

void HotelLogicManager::UpdateVisitors() {
    // Drops empty references along with the noted guests. A guest removed during the loop below
    // leaves on the next frame, and may get one more OnUpdate before that.
    std::erase_if(visitorUpdateList, [this](auto& visitor) { return !visitor || Contains(visitorUpdateRemoveList, visitor); });
    visitorUpdateRemoveList.clear();
    for (auto& visitor : visitorUpdateList) visitor->OnUpdate();
}

// ---- demands ----

void HotelLogicManager::SpawnDemand() {
    auto& data = HotelDataManager::I();
    auto& index = HotelCacheManager::I();
    auto& clock = data.DemandSaveData.Change();
    // The flag is used up by this pass, even if it returns early. On that pass, rooms in
    // NoDemandRoom_Guest go before the others.
    bool firstPass = std::exchange(demandOfflineFlag, false);
    // Marked as a pause, so that time without a room for a demand doesn't have to count as waiting
    // time once RepairDTMark runs again.
    if (index.NoDemandRoom.empty()) return clock.SetPauseDTMark();
    clock.RepairDTMark();
    // A mark in the future would make elapsed negative and hold back demands until the clock had
    // caught up with it.
    if (clock.GetDTMark() > Now()) clock.SetDTMark();  // the device's clock was set back
    double elapsed = (Now() - clock.GetDTMark()).TotalSeconds();
    if (elapsed < clock.timeCold) return;

    // Refreshed only when a demand is due, not on each frame, because the services to draw from
    // depend on the star level.
    data.RefreshServicesPool(HotelResources::I().GetServiceKeysWithStarLv(PropertyManager::UserStarLv()));
    // Raises one demand for each full timeCold that has passed. With a timeCold of 30 and 100
    // elapsed, it runs at 100, 70 and 40; the remaining 10 are dropped when the mark is set below.
    // With a timeCold of 0, elapsed would never shrink, so the loop ends after one demand. It also
    // ends when a draw yields nothing.
    do {
        int room = AnyOf(firstPass && !index.NoDemandRoom_Guest.empty() ? index.NoDemandRoom_Guest : index.NoDemandRoom);
        if (!RaiseDemand(room)) break;
        elapsed -= clock.timeCold;
    } while (clock.timeCold > 0 && elapsed >= clock.timeCold && !index.NoDemandRoom.empty());
    clock.SetDTMark();
}

bool HotelLogicManager::RaiseDemand(int id) {
    RoomDisplay* room = GetRoomDisplay(id);
    auto demand = room ? DrawDemand(*room->curRoomSaveData, HotelDataManager::I().GetServicesPool()) : nullptr;
    // Nothing has been written up to here, so a false result leaves the room as it was.
    if (!demand) return false;
    RoomSaveData& record = *room->curRoomSaveData;
    // A demand that belongs to a seat is kept on the seat's own record, and the seat stops
    // counting as waiting. Otherwise the mark goes to the room.
    if (auto seat = record.GetRSSDBySeat(demand->seatIndex)) {
        seat->CurDemand = demand->data->ID;
        seat->VisitorState = RoomVisitorState::demand;
        seat->SetDemandMark();
        record.RemoveWaitSeat(demand->seatIndex);
    } else {
        record.SetDemandMark();
    }
    // The records are complete before the room is asked to show the demand.
    room->ShowDemand(demand, demand->seatIndex, false);
    return true;
}

// ---- waiters ----

void HotelLogicManager::WaiterControl() {
    if (WaiterManager::I().WaiterList().empty()) return;
    auto& index = HotelCacheManager::I();
    // Loops over a copy, because sending a waiter may change the list of rooms meanwhile.
    for (int id : std::vector(index.DemandRoom)) {
        RoomDisplay* room = GetRoomDisplay(id);
        if (!room) continue;
        // A room for several guests is asked seat by seat; any other is asked once, with NO_SEAT
        // standing for the room as a whole.
        for (int seat : MultiVisitor(room->curRoomSaveData->RoomType) ? index.DemandRoomSeats[id] : std::vector{NO_SEAT})
            if (auto [wanted, type] = room->GetAssignTypeWithSeat(seat); wanted) SpawnWaiter(*room, type, seat);
    }
    // Coins come after the demands: if one waiter is free and both are open, the demand gets the
    // waiter.
    for (int id : index.CoinRoom)
        if (RoomDisplay* room = GetRoomDisplay(id)) SpawnWaiter(*room, WaiterAssignmentType::coin, NO_SEAT);
}

void HotelLogicManager::SpawnWaiter(RoomDisplay& room, WaiterAssignmentType type, int seat) {
    auto& staff = WaiterManager::I();
    // Asked again on each frame for the same open work, so a room and seat that already has a
    // waiter must be turned down here.
    if (staff.WaiterList().empty() || staff.RoomHasAssignment(room.ID, seat)) return;
    auto job = std::make_shared<WaiterAssignment>(WaiterAssignment{.seatIndex = seat, .roomDisplay = &room, .type = type});
    // The job exists before the waiter is taken, since the call also works with its resetPos.
    job->waiter = staff.PopWaiterWithID(staff.WaiterList().front(), job->resetPos);
    staff.AssignTask(job);
    room.SetAssignmentCall(seat);
}

// ---- arrivals ----

void HotelLogicManager::SpawnVisitorControl() {
    if (!HotelCacheManager::I().HaveFreeRoom() || TutorialManager::Now().PauseVisitorTimmer) return;
    auto& clock = HotelDataManager::I().DemandSaveData.Change();
    if (clock.GetSpawnDTMark() > Now()) clock.SetSpawnDTMark();              // the device's clock was set back
    if (TutorialManager::Now().HotelDemandTutorial) clock.SetSpawnDTMark();  // the guides end with a guest who needs the only room
    if (Now() - clock.GetSpawnDTMark() < VISITOR_SPREAD_INTERVAL) return;
    SpawnVisitorEnter(nullptr, 0, Lobby::enter);
    AfterTimedArrival();
}

void HotelLogicManager::CatchUpArrivals() {
    auto& index = HotelCacheManager::I();
    auto& clock = HotelDataManager::I().DemandSaveData.Change();
    if (!index.HaveFreeRoom()) return;
    // Without a last arrival, nobody is due and the interval starts now.
    TimeSpan away = lastArrival ? Now() - *lastArrival : TimeSpan();
    // With an interval of 5 minutes and 12 minutes away, 2 guests are due and 2 minutes remain.
    // The mark is then set 2 minutes back, so the next guest comes in 3. Guests for whom no room
    // is left are dropped.
    if (int64_t due = away.ticks / VISITOR_SPREAD_INTERVAL.ticks; due > 0) {
        // Each gets its own StartDelay, as several may be let in within one call.
        for (; due > 0 && index.HaveFreeRoom(); --due) SpawnVisitorEnter(nullptr, StartDelay(), Lobby::enter);
        AfterTimedArrival();
    }
    clock.SetSpawnDTMark(Now() - TimeSpan{away.ticks % VISITOR_SPREAD_INTERVAL.ticks});
}

void HotelLogicManager::SpawnVisitorEnter(Visitor* visitor, float delay, BaseHallVisitorType type) {
    auto& data = HotelDataManager::I();
    auto& index = HotelCacheManager::I();
    // Callers ask HaveFreeRoom first, so one of the two lists has an entry. A room for a single
    // guest goes first: with 3 and 5 free there and 8 free in FreeRoom_Func, the guest gets room 3
    // with NO_SEAT.
    bool ownRoom = !index.FreeRoom_Guest.empty();
    int room = ownRoom ? index.FreeRoom_Guest.front() : AnyOf(index.FreeRoom_Func);
    int seat = ownRoom ? NO_SEAT : index.Func_FreeSeat[room].front();
    // Room and seat are captured by value, because this runs at the end of the walk through the
    // lobby.
    Action<int> arrive{this, [=, this](int vID) { Arrive(room, seat, vID); }};
    DrawnGuest guest = SpawnBaseHallVisitor({.tempVisitor = visitor, .type = type, .delay = delay, .action = arrive});
    // Nobody could be sent, so the records stay untouched and the next attempt waits for a full
    // interval.
    if (guest.id < 0) return data.DemandSaveData.Change().SetSpawnDTMark();
    TaskManager::Check_ClientEnter(1);
    AudioManager::PlayOnce(HotelResources::I().GetAudioClip(AudioCommon::hse_guestcoming), AudioType::hotel);

    // The place is taken now and not on arrival: until the walk ends, another guest could
    // otherwise be sent to the same room or seat.
    auto record = data.GetRoomSaveData(room, true);
    auto place = record->GetRSSDBySeat(seat);
    // A seat and a room both contain the data of a stay, so the guest is written the same way into
    // either.
    StaySaveData& stay = place ? static_cast<StaySaveData&>(*place) : *record;
    stay.CurVisitor = guest.id;
    stay.isHobby = guest.isHobby;
    (place ? place->VisitorState : record->RoomVisitorState) = RoomVisitorState::none;
    // A room with seats isn't marked full for one guest, as other seats may be free.
    if (ownRoom) record->CurRoomState = RoomState::full;
    index.RoomStatusChanged(record, false);
    data.DemandSaveData.Change().SetPauseFakeDTMark();
}

void HotelLogicManager::Arrive(int id, int seat, int vID) {
    RoomDisplay* room = GetRoomDisplay(id);
    // The chain does work as well: SetVisitor is called within it. The room gets a figure of its
    // own, since the one in the lobby goes back to the pool after this call. With a seat the
    // method ends here; the state of the room itself is set below for a guest without one.
    if (!room || !room->SetVisitor(HotelDisplayManager::I().PopVisitor(vID, false, false), true, true, seat) || seat != NO_SEAT) return;
    room->curRoomSaveData->RoomVisitorState = RoomVisitorState::idle;
    HotelCacheManager::I().RoomStatusChanged(room->curRoomSaveData, false);
}

bool HotelLogicManager::UnlockNewVisitor(Visitor* visitor) {
    if (!HotelDataManager::I().VisitorUnlock(visitor->ID)) return false;
    visitor->NewMark();
    UIManager::I().EnqueueVisitorPop(visitor);
    // Tells whether the hotel is in the foreground, not whether the guest was new: false can also
    // mean that the pop-up is queued for later.
    return ModuleManager::I().Foreground(ModuleType::Hotel);
}

// ---- the lobby ----

void HotelLogicManager::SpawnPasserBy(bool publicity) {
    // Keeps counting while the lobby is crowded or held, so the next passer-by comes as soon as
    // nothing is in the way.
    timmer += Session::Get<Clock>().Delta();
    // Counts all guests under way, also those who are heading for a room.
    bool crowded = VisitorCommandPair.size() >= MAX_IDLE_VISITOR + (publicity ? VISITOR_SPAWN_BY_AD : 0);
    if (timmer < timeCold || crowded || isTutorialVisitorPause || TutorialManager::Now().HotelVisitorTut) return;
    timmer = 0;
    timeCold = Chance().Range(BASEHALL_SPAWN_VISITOR_TIMECOLD_MIN, BASEHALL_SPAWN_VISITOR_TIMECOLD_MAX);
    SpawnBaseHallVisitor({.delay = StartDelay()});
}

void HotelLogicManager::SpawnALotOfVisitor() {
    // Place 0 comes with side 1 and place 1 with side -1, both drawn from guests already unlocked;
    // from place 2 on the side is 1 and the guest comes from the general pool.
    for (int place = 0; place < VISITOR_SPAWN_BY_AD; ++place)
        SpawnBaseHallVisitor({.type = Lobby::wait, .side = place == 1 ? -1 : 1, .useExistsID = place < 2, .waitIndex = place});
}

HotelLogicManager::DrawnGuest HotelLogicManager::VisitorEnterData(int id, bool useExistsID) {
    auto& data = HotelDataManager::I();
    data.ReloadVisitorPool();
    auto& pool = data.VisitorSaveData.Change();
    DrawnGuest guest{.id = id, .isHobby = pool.isHobby};
    // A guest who came with an id keeps it and is only counted below.
    if (id < 0) {
        data.ReloadVisitorUnlock();
        const std::vector<int>& known = data.UnlockVisitor;
        // A pick among the unlocked guests stores its index, so that it can be struck from the
        // cache when the walk ends. Otherwise the pool is drawn from until someone turns up who
        // isn't around, at most as often as it has entries: in a pool of 5, the fifth draw counts
        // in any case. An empty pool leaves the id negative.
        if (useExistsID && !known.empty())
            guest.id = known[guest.index = Utils::RandomNum(baseHallVisitorCache, static_cast<int>(known.size()))];
        else
            for (size_t draws = 0; draws < pool.Pool.size() && (draws == 0 || IsAround(guest.id)); ++draws)
                guest.id = pool.Pool[Utils::RandomNum(pool.cache, static_cast<int>(pool.Pool.size()))];
    }
    ++pool.extractAll;
    ++pool.extract;
    return guest;
}

HotelLogicManager::DrawnGuest HotelLogicManager::SpawnBaseHallVisitor(LobbyGuest order) {
    DrawnGuest guest = VisitorEnterData(order.tempVisitor ? order.tempVisitor->ID : -1, order.useExistsID);
    Visitor* visitor =
        order.tempVisitor ? order.tempVisitor : HotelDisplayManager::I().PopVisitor(guest.id, true, order.type == Lobby::idle);
    if (!visitor) return {};
    // A side of 0 expresses no wish, and such guests take alternate sides. The result is written
    // back, because both the callback and the command read it.
    if (!order.side) order.side = nextSide = -nextSide;
    auto done = [this, guest, visitor, side = order.side, type = order.type, action = order.action] {
        baseHallVisitorCache.erase(guest.index);
        // Has to go before the figure is used again: SpawnVisitorEnter stores a new command under
        // the same key, which a later erase would remove.
        VisitorCommandPair.erase(visitor);
        action(guest.id);
        // A guest of the waiting crowd keeps its figure: it takes a free room if there is one, or
        // else walks off with the opposite side, and VisitorCtrl returns it afterwards.
        if (type != Lobby::wait) HotelDisplayManager::I().PushVisitor(visitor);
        else if (HotelCacheManager::I().HaveFreeRoom()) SpawnVisitorEnter(visitor, 0, Lobby::enter);
        else VisitorCtrl(visitor, -side, Lobby::wait_to_exit);
    };
    // Stored before it is sent, so that the callback finds the entry. reset is false for a figure
    // that came with the order, as it is in the lobby already.
    auto command = VisitorCommandPair[visitor] = std::make_shared<BaseHallVisitorCommand>(BaseHallVisitorCommand{
        .visitor = visitor,
        .visitorData = visitor->visitorData,
        .type = order.type,
        .reset = !order.tempVisitor,
        .side = order.side,
        .callBack = {this, done},
        .delay = order.delay,
        .completedDelay = order.type == Lobby::wait ? AD_VISITOR_WAIT_DUA : 0,
        .waitIndex = order.waitIndex,
    });
    TellLobby(command);
    return guest;
}

// Sends a figure off for good: it isn't entered in VisitorCommandPair, so it neither counts for
// the crowd nor is held by a guide, and its callback just returns it. With the type exit, it sets
// off after a random delay from 0.3 to 1.
void HotelLogicManager::VisitorCtrl(Visitor* visitor, int side, BaseHallVisitorType baseHallType) {
    TellLobby(std::make_shared<BaseHallVisitorCommand>(BaseHallVisitorCommand{
        .visitor = visitor,
        .visitorData = visitor->visitorData,
        .type = baseHallType,
        .side = side ? side : EitherSide(),
        .callBack = {this, [visitor] { HotelDisplayManager::I().PushVisitor(visitor); }},
        .delay = baseHallType == Lobby::exit ? Chance().Range(EXIT_DELAY_MIN, EXIT_DELAY_MAX) : 0,
    }));
}

// ---- a guide holds the lobby ----

void HotelLogicManager::ResendAll(BaseHallVisitorType from, BaseHallVisitorType to) {
    for (auto& [visitor, command] : OrderedMap(VisitorCommandPair)) {
        if (command->type != from) continue;
        // The stored command itself is changed, so the map and the lobby agree on the type. Guests
        // with another type, such as those on the way to a room, go on undisturbed.
        command->type = to;
        TellLobby(command);
    }
}

Visitor* HotelLogicManager::PauseAllIdleVisitor() {
    isTutorialVisitorPause = true;
    ResendAll(Lobby::idle, Lobby::pause);
    // With nobody under way there is no guest for the guide, but new passers-by stay held until
    // AllPauseVisitorGoOn is called.
    if (VisitorCommandPair.empty()) return nullptr;
    // The middle is at x = 0, so the absolute value is the distance from it. On a canvas 1080 wide
    // the limit below is 270: a guest at -300 is moved to the middle, one at 200 stays.
    auto fromMiddle = [](auto& entry) { return std::abs(entry.first->node->AnchoredPosition().x); };
    auto nearest = std::ranges::min_element(VisitorCommandPair, {}, fromMiddle);
    Visitor* visitor = &*nearest->second->visitor;
    visitor->EnterTutorialMode();
    // Nearer to the edges, buttons lie over the street and would take the taps.
    if (fromMiddle(*nearest) > UIPanelManager::I().RealCanvasSize().x / 4) visitor->node->SetAnchoredX(0);
    return visitor;
}

void HotelLogicManager::AllPauseVisitorGoOn() {
    isTutorialVisitorPause = false;
    // Held guests get a type of their own for this and not plain idle, so that the lobby can tell
    // going on from setting out.
    ResendAll(Lobby::pause, Lobby::pause_to_idle);
}

}  // namespace hotel
