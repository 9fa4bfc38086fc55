/*
 * Derives each waiter's status from a saved shift mark at every update, and moves a job from the
 * lobby into a room and back by chained callbacks. AssignTask enters the job in two maps, by
 * waiter and by room and seat, and GoHome takes it out of both. The figure then stands in
 * waiterQueues, where PopWaiterWithID can take it for a new job before RemoveWaiter hands it to
 * HotelDisplayManager. A freed waiter gets back into waiterList only with the next status pass.
 */
#include "hotel/house/simulation/WaiterManager.h"

#include "doors/HotelPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ThemedCommon.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"
#include "hotel/records/HotelSaveData.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

void WaiterManager::Init() {
    for (auto& [id, waiter] : HotelResources::I().GetWaiterDataPair(HotelCommon::ShownTheme())) waiterDataPair.push_back(waiter);
    RefreshWaiterStatus();
}

// ---- shifts ----

void WaiterManager::RefreshWaiterStatus() {
    if (!TutorialManager::Data().hotel_waiter) return;
    // Sums over those at work: two waiters with 0.5 and 0.2 in the first slot give normal rooms
    // 0.7. It starts from zero each time, so a share is gone once its waiter rests.
    std::array<float, 3> bonus{};
    for (auto& waiter : waiterDataPair) {
        WaiterStatus status = StatusByTheClock(*waiter);
        ChangeWaiterStatus(waiter->id, status);
        if (status != WaiterStatus::work) continue;
        for (size_t i = 0; i < bonus.size(); ++i) bonus[i] += waiter->offlineMultiple[i];
    }
    auto& economy = HotelPropertyManager::I();
    economy.SetOfflineMulti(bonus[0], RoomType::normal);
    economy.SetOfflineMulti(bonus[1], RoomType::spa);
    economy.SetOfflineMulti(bonus[2], RoomType::gym);
}

// The mark is the start of the shift. With a workTime of 600 and a restTime of 300, an owned
// waiter works up to second 600, rests up to 900 and then begins anew from now, however many
// rounds were missed. One who isn't owned turns idle after the rest while adTimes is below adMax.
WaiterStatus WaiterManager::StatusByTheClock(const WaiterData& waiter) {
    auto& data = HotelDataManager::I();
    bool owned = Contains(data.WaiterSaveData().owned, waiter.id);
    auto info = data.GetWaiterSaveDataInfo(waiter.id);
    if (!owned && info->adTimes < 1) return WaiterStatus::idle;

    auto beginShift = [&] {
        info->SetDTMark();
        data.SaveWaiterSaveData();
    };
    // A mark in the future would make the elapsed time negative, which would count as work until
    // the clock caught up.
    if (info->GetDTMark() > Now()) beginShift();  // the device's clock was set back
    double elapsed = (Now() - info->GetDTMark()).TotalSeconds();
    if (elapsed <= waiter.workTime) return WaiterStatus::work;
    if (elapsed <= waiter.workTime + waiter.restTime) return WaiterStatus::rest;
    if (!owned && info->adTimes < waiter.adMax) return WaiterStatus::idle;
    beginShift();
    return WaiterStatus::work;
}

// Runs for each waiter on every update, so listeners are called only on a real change. Someone who
// goes to rest during a job merely leaves waiterList; the job itself goes on.
void WaiterManager::ChangeWaiterStatus(int id, WaiterStatus status) {
    if (status == WaiterStatus::work && !WaiterHasAssignment(id)) AddOnce(waiterList, id);
    else std::erase(waiterList, id);
    if (status == WaiterStatus::idle ? std::erase(employee, id) > 0 : AddOnce(employee, id)) TellCount();

    auto [stored, isNew] = waiterStatusPair.try_emplace(id, status);
    // isNew is needed because a fresh entry already holds the status and would look unchanged. The
    // new value is stored before the call, so a listener can ask GetWaiterStatus.
    if (std::exchange(stored->second, status) != status || isNew) waiterStatusChangeCall(id);
}

WaiterStatus WaiterManager::GetWaiterStatus(int id) const {
    auto found = waiterStatusPair.find(id);
    return found == waiterStatusPair.end() ? WaiterStatus::idle : found->second;
}

void WaiterManager::TellCount() { waiterCountChangeCall(static_cast<int>(employee.size()), static_cast<int>(waiterDataPair.size())); }

void WaiterManager::AddWaiterCountChange(Action<int, int> listener) {
    waiterCountChangeCall.AddOnce(std::move(listener));
    TellCount();
}

void WaiterManager::RemoveWaiterCountChange(const Action<int, int>& listener) {
    if (listener == nullptr) waiterCountChangeCall.Clear();
    else waiterCountChangeCall.Remove(listener);
}

void WaiterManager::RemoveWaiterStatusChange(const Action<int>& listener) {
    if (listener == nullptr) waiterStatusChangeCall.Clear();
    else waiterStatusChangeCall.Remove(listener);
}

// ---- jobs ----

const OrderedMap<int, WaiterJob>* WaiterManager::GetAllAssignmentWithRoom(int room) const {
    auto found = assignmentPairWithRoom.find(room);
    return found == assignmentPairWithRoom.end() ? nullptr : &found->second;
}

WaiterJob WaiterManager::JobAt(int room, int seat) const {
    auto* jobs = GetAllAssignmentWithRoom(room);
    return jobs && jobs->contains(seat) ? *jobs->Get(seat) : nullptr;
}

bool WaiterManager::RoomHasAssignment(int room, int seat) const { return curFocus == std::pair(room, seat) || JobAt(room, seat); }

void WaiterManager::AssignTask(const WaiterJob& job) {
    // Off the list at once, so that nobody picks this waiter again before the next status pass.
    std::erase(waiterList, job->waiter->ID);
    assignmentPairWithWaiter[job->waiter->ID] = job;
    assignmentPairWithRoom[job->roomDisplay->ID][job->seatIndex] = job;
    CrossLobby(job, BaseHallWaiterType::forward, {this, [this, job] { EnterRoom(job); }});
}

void WaiterManager::CrossLobby(const WaiterJob& job, BaseHallWaiterType way, Action<> arrived) {
    BaseHallWaiterCommand command{.waiter = job->waiter,
                                  .type = way,
                                  .assignType = job->type,
                                  .callBack = std::move(arrived),
                                  .resetPos = job->resetPos,
                                  .delay = job->resetPos ? StartDelay() : 0};
    UIPanelManager::I().Notification(Hotel_lobbyWaiter, std::make_shared<BaseHallWaiterCommand>(command));
}

void WaiterManager::EnterRoom(const WaiterJob& job) {
    RoomDisplay& room = *job->roomDisplay;
    RoomType type = room.curRoomSaveData->RoomType;
    // A coin job turns into a demand job on arrival if the room has a demand ready. From then on
    // FreeWaiterWithRoomID needs force to end it.
    bool mayServe = Contains(HotelCacheManager::I().DemandRoom, room.ID) && room.DemandReady_furniture && room.DemandReady_timeCold;
    if (job->type == WaiterAssignmentType::coin && (type == RoomType::normal || type == RoomType::plus) && mayServe)
        job->type = WaiterAssignmentType::demand;
    job->site = WaiterSite::room;
    room.SetWaiter(job);
}

void WaiterManager::LeaveRoom(const WaiterJob& job) {
    Action<> atDoor{this, [this, job] {
        job->site = WaiterSite::baseHall;
        job->resetPos = true;
        GoHome(job);
    }};
    RoomDisplay& room = *job->roomDisplay;
    RoomType type = room.curRoomSaveData->RoomType;
    if ((type == RoomType::plus || type == RoomType::gym) && job->seatIndex >= RoomDisplay::FIRST_SEAT_UPSTAIRS)
        return room.WaiterExitRoomWithFloor(job, atDoor);
    Vec2 door = room.Anchor(RoomDisplay::DOOR);
    if (job->flipX) door.x = -door.x;
    job->waiter->WalkTo({job->waiter->node->LocalPosition(), door}, atDoor,
                        {.actionType = BaseHallWaiterType::back, .assignType = job->type});
}

void WaiterManager::GoHome(const WaiterJob& job) {
    Waiter* waiter = &*job->waiter;
    assignmentPairWithWaiter.erase(waiter->ID);
    assignmentPairWithRoom[job->roomDisplay->ID].erase(job->seatIndex);
    // Queued before the crossing starts, since RemoveWaiter ignores a figure that isn't in the
    // queue.
    PushWaiter(waiter);
    CrossLobby(job, BaseHallWaiterType::back, {this, [this, waiter] { RemoveWaiter(waiter); }});
}

// Takes the job by value, because FreeWaiter passes an entry of the map that GoHome erases. A job
// that was already freed or replaced at its seat is ignored.
void WaiterManager::FreeAssignment(WaiterJob job) {
    if (JobAt(job->roomDisplay->ID, job->seatIndex) != job) return;
    if (job->site == WaiterSite::room) LeaveRoom(job);
    else GoHome(job);
}

void WaiterManager::FreeWaiter(int id) {
    if (WaiterHasAssignment(id)) FreeAssignment(assignmentPairWithWaiter[id]);
}

void WaiterManager::FreeWaiterWithRoomID(int room, bool force, int seat) {
    WaiterJob job = JobAt(room, seat);
    if (!job || (!force && job->type != WaiterAssignmentType::coin)) return;
    // Matters for one still in the lobby, who then turns back without a start delay; leaving a
    // room sets it again at the door.
    job->resetPos = false;
    FreeAssignment(job);
}

void WaiterManager::UserFocusRoom(int room, int seat, bool focus) {
    curFocus.reset();
    if (!focus) return;
    // Set before the waiter is sent off, so RoomHasAssignment stays true for the seat.
    curFocus.emplace(room, seat);
    FreeWaiterWithRoomID(room, true, seat);
}

// ---- figures on their way home ----

Waiter* WaiterManager::PopWaiterWithID(int id, bool& newWaiter) {
    auto& returning = waiterQueues[id];
    newWaiter = returning.empty();
    if (newWaiter) return HotelDisplayManager::I().PopWaiter(id);
    Waiter* first = returning.front().Get();
    returning.erase(returning.begin());
    return first;
}

void WaiterManager::PushWaiter(Waiter* waiter) { waiterQueues[waiter->ID].emplace_back(waiter); }

void WaiterManager::RemoveWaiter(Waiter* waiter) {
    // A figure that PopWaiterWithID took meanwhile is no longer queued, and is left to its new
    // job.
    if (std::erase(waiterQueues[waiter->ID], waiter) == 0) return;
    waiter->StopAction();
    HotelDisplayManager::I().PushWaiter(waiter);
}

}  // namespace hotel
