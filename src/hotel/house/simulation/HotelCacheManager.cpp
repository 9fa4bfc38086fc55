/*
 * Files each changed room in the lists and times the open demands. RoomStatusChanged hands the
 * room to FileSeats or FileGuest, which update the lists and report what that means for the clocks
 * of new guests and demands. The watch runs beside it: DemandAddListener notes a wish, LateUpdate
 * carries it out, and OnUpdate has DemandTimmer check each watched demand, warn when time runs
 * short and send the guest away when it is up.
 */
#include "hotel/house/simulation/HotelCacheManager.h"

#include <algorithm>
#include <utility>

#include "doors/Main.h"
#include "framework/modules/ModuleManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/UIManager.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelSaveData.h"
#include "hotel/records/RoomSaveData.h"
#include "platform/services/EventManager.h"

namespace hotel {

namespace {

// Puts it on the list or takes it off; true when that changed anything.
bool File(std::vector<int>& list, int id, bool listed) { return listed ? AddOnce(list, id) : std::erase(list, id) > 0; }

}  // namespace

void HotelCacheManager::RoomStatusChanged(const std::shared_ptr<RoomSaveData>& room, bool init) {
    auto& data = HotelDataManager::I();
    bool open = room->IsLivedIn();
    File(OpenRoom, room->ID, open);
    File(EventRoom, room->ID, open);
    if (open) {
        if (room->CurRoomState == RoomState::free) EventManager::RoomUnlock(room->ID, false);
        data.CheckDefaultFurnitureUnlock(*room);

        // A plant room goes through neither branch, so its changes stay empty and both clocks are
        // left alone.
        Changes changes;
        if (HotelCommon::MultiVisitor(room->RoomType)) changes = FileSeats(*room, init);
        else if (room->RoomType != RoomType::plant) changes = FileGuest(*room);
        HotelPropertyManager::I().SetOfflineDT();

        auto& clocks = data.DemandSaveData.Change();
        if (changes.restart) clocks.SetSpawnDTMark();
        // Runs after the filing because LivingRoom must already count this room. That covers its
        // first guest, and `extra` adds the others: three rooms lived in, this one with two
        // guests, gives 4.
        if (changes.living) clocks.timeCold = HotelResources::I().GetDemandTimeCold(changes.extra + static_cast<int>(LivingRoom.size()));
    }
    if (!init) data.SaveRoomSaveData();
}

// Every seat is filed first, then the room as a whole from the seat lists that result.
HotelCacheManager::Changes HotelCacheManager::FileSeats(RoomSaveData& room, bool init) {
    auto &free = Func_FreeSeat[room.ID], &seated = Func_LivingSeat[room.ID], &asking = DemandRoomSeats[room.ID];
    Changes changes;
    bool idle = false;
    for (auto& [index, seat] : room.equipSeatPair) {
        bool taken = seat->CurVisitor > 0;
        File(free, index, !taken);
        // File is true only on a change, so a guest who was already seated doesn't restart the
        // wait.
        if (File(seated, index, taken) && taken) changes.restart = true;
        File(asking, index, taken && seat->VisitorState == RoomVisitorState::demand);
        // While the rooms are first filed, a guest with no state yet counts as idle, or the room
        // would be missing from NoDemandRoom.
        idle |= taken && (seat->VisitorState == RoomVisitorState::idle || (init && seat->VisitorState == RoomVisitorState::none));
    }
    changes.living = File(LivingRoom, room.ID, !seated.empty());
    changes.extra = std::max(static_cast<int>(seated.size()) - 1, 0);
    // Has to come before the next line files this room: it asks whether there was no free room of
    // this kind until now.
    changes.restart |= FreeRoom_Func.empty() && !free.empty();
    File(FreeRoom_Func, room.ID, !free.empty());
    File(NoDemandRoom, room.ID, idle);
    File(DemandRoom, room.ID, !asking.empty());
    return changes;
}

HotelCacheManager::Changes HotelCacheManager::FileGuest(const RoomSaveData& room) {
    bool full = room.CurRoomState == RoomState::full;
    // Read before the filing below, which may add this very room. The wait restarts when a guest
    // moves in, or when a room becomes free and none was; a second free room beside another
    // doesn't restart it.
    bool noneWasFree = FreeRoom_Guest.empty();
    Changes changes;
    changes.restart = File(FreeRoom_Guest, room.ID, !full) && (full || noneWasFree);
    changes.living = File(LivingRoom, room.ID, full);
    bool idle = full && room.RoomVisitorState == RoomVisitorState::idle;
    File(NoDemandRoom, room.ID, idle);
    File(NoDemandRoom_Guest, room.ID, idle);
    File(DemandRoom, room.ID, full && room.RoomVisitorState == RoomVisitorState::demand);
    return changes;
}

void HotelCacheManager::RemoveDemandForce(int room) { File(DemandRoom, room, false); }

void HotelCacheManager::RefreshCoinRoomList(int room, bool) {
    bool hasCoins = !HotelDataManager::I().GetRoomProfitData(room)->coinProfitPair.empty();
    // Waiters are called off only at the moment the last coins go, not on each refresh of a room
    // that has none.
    if (File(CoinRoom, room, hasCoins) && !hasCoins) WaiterManager::I().FreeWaiterWithRoomID(room, false, NO_SEAT);
}

// ---- the watch over the demands ----

void HotelCacheManager::DemandAddListener(bool start, int room, int seat) { DemandListenerCache[{room, seat}] = start; }

// Wishes are kept apart until here so that a call made during OnUpdate can't alter the set it is
// walking. For one seat the last wish of the frame wins.
void HotelCacheManager::LateUpdate() {
    for (auto [seat, start] : DemandListenerCache)
        if (start) DemandListener.insert(seat);
        else DemandListener.erase(seat);
    DemandListenerCache.clear();
}

void HotelCacheManager::OnUpdate() {
    if (!if_Update) return;
    TimeSpan passed = Now() - std::exchange(lastLook, Now());
    // While a guide holds the player, the time since the last look isn't charged to the guests.
    // The lower bound of zero covers a clock that was set back.
    TimeSpan held = UIManager::I().GuideHoldsPlayer() ? std::max(passed, TimeSpan()) : TimeSpan();
    for (const Seat& watched : DemandListener)
        if (!DemandListenerCache.contains(watched)) DemandTimmer(watched.first, watched.second, held);
}

// The record that holds the demand is the seat's in a room of seats and the room itself otherwise.
// If it is no longer in the demand state, nothing happens. A single guest's demand isn't timed
// during HotelDemandTutorial.
void HotelCacheManager::DemandTimmer(int id, int seat, TimeSpan held) {
    auto room = HotelDataManager::I().GetRoomSaveData(id, false);
    if (!room) return;
    StaySaveData* stay = nullptr;
    if (HotelCommon::MultiVisitor(room->RoomType)) {
        auto record = room->GetRSSDBySeat(seat);
        if (record && record->VisitorState == RoomVisitorState::demand) stay = record.get();
    } else if (room->RoomVisitorState == RoomVisitorState::demand && !TutorialManager::Now().HotelDemandTutorial) {
        stay = room.get();
    }
    if (!stay) return;

    // Moving the mark forward by the held time leaves the rest unchanged: after ten held seconds
    // the mark is ten seconds later, and as much is left as before.
    if (held > TimeSpan()) stay->SetDemandMark(stay->GetDemandMark() + held);
    double left = stay->demandMarkStr.Left(TimeSpan::Seconds(HotelCommon::DEMAND_TIME_LIMIT)).TotalSeconds();
    if (left <= HotelCommon::DEMAND_TIME_ATTENT) ModuleManager::I().Notification(MSG_Main_DemandView_Attent, id, seat, true);
    if (left <= 0) HotelLogicManager::I().Notification(id, RoomDisplay::VisitorExitForce, {seat});
}

}  // namespace hotel
