/*
 * Owns the hotel's saved records: rooms, the coins in them, waiters, unlocks, the visitor pool and
 * the handbook. Rooms, waiters and unlocks are completed or repaired at first use, so they have to
 * be reached through RoomSaveDataPair, WaiterSaveData and UnlockData before the saved member is
 * touched. Where an index stands beside a saved list, both hold the same shared objects, and a new
 * entry has to go into both.
 */
#include "hotel/economy/HotelDataManager.h"

#include "doors/Main.h"
#include "engine/base/Clock.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/UserManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/SaveRepairs.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/records/HotelPanels.h"
#include "platform/services/SDKManager.h"

namespace hotel {

using namespace HotelCommon;

namespace {

void ReportGuest(const char* key, int guest) { SDKManager::OnEvent_UMeng("kw_game_hotel_guest", key, std::to_string(guest)); }

}  // namespace

void HotelDataManager::OnStart() {
    // Called for its effect: it reads the saved rooms if the room table is there. Otherwise
    // nothing was read, and DropUnknown is skipped.
    RoomSaveDataPair();
    if (rooms_.IsRead()) SaveRepairs::DropUnknown(*rooms_, VisitorSaveData.Change());
}

// ---- rooms ----

const Table<int, RoomSaveData>& HotelDataManager::RoomSaveDataPair() {
    // Until the room table is loaded, this leaves the save unread, so that a later call can still
    // build the index.
    if (rooms_.IsRead() || !HotelCrossResources::HasRooms()) return roomIndex_;
    // A saved room missing from the table stays in the save but not in the index. Of two with the
    // same ID the first counts.
    for (auto& room : *rooms_)
        if (HotelCrossResources::GetRoomData(room->ID) && !roomIndex_.contains(room->ID)) roomIndex_[room->ID] = room;
    // The flag is set as it is tested, so the reseating runs once, and only while the sea hotel is
    // shown.
    if (ShownTheme() == HotelTheme::sea && !std::exchange(UserManager::ChangeCompensateData().RepairSeaGuest, true)) {
        SaveRepairs::ReseatSeaGuestRooms(roomIndex_);
        rooms_.Change();
    }
    return roomIndex_;
}

const Table<int, RoomSaveData>& HotelDataManager::OtherRSDPair() {
    if (otherRooms_) return *otherRooms_;
    // Set even if no file yields a room, so the files are read once; what is saved there later
    // isn't seen.
    otherRooms_.emplace();
    for (HotelTheme theme : ALL_THEMES)
        if (theme != ShownTheme())
            for (auto& room : FileUtils::ReadOrNew<Rows<RoomSaveData>>(RoomSaveDataPathOf(theme))) (*otherRooms_)[room->ID] = room;
    return *otherRooms_;
}

std::shared_ptr<RoomSaveData> HotelDataManager::GetRoomSaveData(int id, bool create) {
    if (auto& known = Lookup(RoomSaveDataPair(), id); known || !create) return known;
    auto data = HotelCrossResources::GetRoomData(id);
    if (!data) throw std::out_of_range(fmt::format("This hotel has no room {}", id));
    auto display = HotelResources::I().GetRoomDisplayData(data->displayID);
    auto room = std::make_shared<RoomSaveData>(*data, display ? *display : RoomDisplayData());
    // The same object goes into the index and the saved list; in only one, it would be lost to
    // lookups or to the save.
    roomIndex_[id] = room;
    rooms_.Change().push_back(room);
    return room;
}

// Sums the rewards of lived-in rooms by income class: 30 and 50 in one class make 80. A plant room
// adds nothing, but if it is lived in, the minimum isn't given.
std::array<BigNum, INCOME_CLASSES> HotelDataManager::GetRoomProfit(bool allTheme) {
    std::array<BigNum, INCOME_CLASSES> sums;
    bool anyLivedIn = false;
    auto add = [&](const Table<int, RoomSaveData>& rooms, auto dataOf) {
        for (auto& [id, room] : rooms) {
            auto data = dataOf(id);
            if (!data || !room->IsLivedIn()) continue;
            anyLivedIn = true;
            if (data->roomType != RoomType::plant) sums[IncomeClass(data->roomType)] += data->coinReward;
        }
    };
    add(RoomSaveDataPair(), &HotelCrossResources::GetRoomData);
    if (allTheme) add(OtherRSDPair(), &HotelCrossResources::GetOtherRoomData);
    if (!anyLivedIn) sums[0] = Common::ROOM_REWARD_MIN;
    return sums;
}

// ---- coins and stars that lie in the rooms ----

const Table<int, RoomProfitSaveData>& HotelDataManager::RoomProfitPair() {
    if (!profitIndex_) profitIndex_ = IndexBy(profit_->roomsProfit, &RoomProfitSaveData::ID);
    return *profitIndex_;
}

std::shared_ptr<RoomProfitSaveData> HotelDataManager::GetRoomProfitData(int id) {
    if (auto& known = Lookup(RoomProfitPair(), id)) return known;
    auto profit = std::make_shared<RoomProfitSaveData>();
    profit->ID = id;
    profit->SetLastDTMark();
    (*profitIndex_)[id] = profit;
    profit_.Change().roomsProfit.push_back(profit);
    return profit;
}

std::vector<int> HotelDataManager::RoomsWithCoins() {
    std::vector<int> rooms;
    for (auto& [id, profit] : RoomProfitPair())
        if (!profit->coinProfitPair.empty()) rooms.push_back(id);
    return rooms;
}

// ---- waiters ----

const WaiterSaveData& HotelDataManager::WaiterSaveData() {
    if (!waiters_->RepairFlag) {
        // The flag is saved with the data, so older waiters are merged once per save and not at
        // each start.
        waiters_.Change().RepairFlag = true;
        SaveRepairs::MergeOlderWaiters(waiters_.Change(), ShownTheme());
    }
    return *waiters_;
}

std::shared_ptr<WaiterSaveDataInfo> HotelDataManager::GetWaiterSaveDataInfo(int id) {
    if (auto known = Lookup(WaiterSaveData().dataInfoPair, id)) return known;
    return waiters_.Change().dataInfoPair[id] = std::make_shared<WaiterSaveDataInfo>(WaiterSaveDataInfo{id});
}

// Despite its name it answers nothing: it records the waiter as owned, once.
void HotelDataManager::HasWaiter(int id) {
    if (!Contains(WaiterSaveData().owned, id)) waiters_.Change().owned.push_back(id);
}

// ---- what is unlocked ----

const UnlockData& HotelDataManager::UnlockData() {
    if (unlocks_.IsRead()) return *unlocks_;
    // Defaults are filled in at the first read only. Gym and spa demands are added even to a save
    // that already has services.
    auto& services = unlocks_.Change().ServiceIDS;
    if (services.empty()) services = SERVICE_DEFAULT_UNLOCK;
    for (const Ids* always : {&DEMAND_GYM_TYPES, &DEMAND_SPA_TYPES})
        for (auto& id : *always) AddOnce(services, id);
    return *unlocks_;
}

// UnlockData runs first to fill in the defaults; with Change alone the record would count as read
// and they would be left out.
UnlockData& HotelDataManager::ChangeUnlockData() { return UnlockData(), unlocks_.Change(); }

void HotelDataManager::ServiceUnlock(const std::string& id) {
    if (!ServiceIsUnlock(id)) ChangeUnlockData().ServiceIDS.push_back(id);
}

void HotelDataManager::FurnitureUnlock(const std::string& id) {
    if (FurnitureIsUnlock(id)) return;
    ChangeUnlockData().FurnitureIDS.push_back(id);
    DemandSaveData.Change().illustrationsNewMark = true;
    ModuleManager::I().Invoke(MSG_Main_getIllustratedBtn);  // asked for the button, the hub refreshes its mark
}

// True only for a guest who wasn't unlocked before. UnlockVisitor takes the id in either case,
// while the mark, the handbook and the report are for new guests.
bool HotelDataManager::VisitorUnlock(int id) {
    AddOnce(UnlockVisitor, id);
    if (VisitorIsUnlock(id)) return false;
    ChangeUnlockData().VisitorIDS.push_back(id);
    DemandSaveData.Change().illustrationsNewMark = true;
    AddOnce(IlluSaveData.Change().visitor, id);
    ReportGuest("guest_lv", id);
    return true;
}

void HotelDataManager::ReloadVisitorUnlock() {
    // Runs once. Saved guests who belong to another theme, or have no data, are taken out of
    // UnlockVisitor, though they stay unlocked in the save.
    if (std::exchange(visitorsReloaded_, true)) return;
    for (int id : UnlockData().VisitorIDS) {
        auto guest = HotelResources::I().GetVisitorData(id);
        if (guest && HasFlag(guest->themeFlag, HotelManagers::I().ThemeFlag())) AddOnce(UnlockVisitor, id);
        else std::erase(UnlockVisitor, id);
    }
}

// FurnitureUnlock passes over known pieces, so this can be repeated for the same room.
void HotelDataManager::CheckDefaultFurnitureUnlock(const RoomSaveData& room) {
    if (!room.IsLivedIn()) return;
    for (FurnitureType type : {FurnitureType::bathCurtain, FurnitureType::Terror_Amuse_Scene})
        if (auto* piece = room.CurFurnitureSaveData.Get(type)) FurnitureUnlock((*piece)->ID);
}

// ---- who comes, and what they ask for ----

void HotelDataManager::ReloadVisitorPool() {
    auto& stars = HotelCrossResources::GetStarDatas();
    int level = PropertyManager::UserStarLv();
    auto pool = level < std::ssize(stars) ? HotelResources::I().GetVisitorPoolData(stars[level].visitorPool) : nullptr;
    if (!pool) return;
    VisitorPoolSaveData& record = VisitorSaveData.Change();
    if (record.Pool.empty()) record.Pool = pool->visitors;
    if (level == record.curStarLv) {
        // Walks the chain of pools by the number drawn at this level. With 25 drawn and pools that
        // last 10 and 20, 15 are left for the second, which isn't used up. An operate of 0 ends
        // the chain.
        for (int drawn = record.extractAll; pool && pool->operate > 0 && drawn >= pool->operate;) {
            drawn -= pool->operate;
            pool = HotelResources::I().GetVisitorPoolData(pool->tarID);
        }
        // Still the same pool, so its cache is kept. A chain that leads to no pool causes no
        // switch either.
        if (!pool || pool->id == record.curPoolID) return;
    } else {
        record.extractAll = 0;
    }
    record.ClearCache();
    record.curPoolID = pool->id;
    record.Pool = pool->visitors;
    record.curStarLv = level;
    record.isHobby = pool->isHobby;
}

void HotelDataManager::RefreshServicesPool(std::vector<std::string> keys) {
    servicesPool_ = {std::move(keys)};
    // The + 1 gives a service with count 0 a weight of 1; counts 0 and 3 become 1 and 4. Weights
    // match ids by position.
    for (auto& id : servicesPool_.ids) servicesPool_.weights.push_back(ServicePurchaseManager::I().GetServiceCount(id) + 1);
}

// ---- the handbook ----

void HotelDataManager::IlluVisitorRead(int guest) {
    if (Contains(IlluSaveData->visitor, guest)) std::erase(IlluSaveData.Change().visitor, guest);
}

void HotelDataManager::IlluVisitorDiaryUnlock(int guest) {
    if (!AddOnce(IlluSaveData.Change().unlockDiaryBook, guest)) return;
    ReportGuest("guest_diary", guest);
}

void HotelDataManager::IlluVisitorDiaryRead(int guest, bool refresh) {
    if (!std::erase(IlluSaveData.Change().unlockDiaryBook, guest)) return;
    if (refresh) UIPanelManager::I().Notification(Illustrated_Option_RefreshRedMark, guest);
}

void HotelDataManager::IlluReward(int guest) { AddOnce(IlluSaveData.Change().visitorReward, guest); }

void HotelDataManager::IlluRewardFurniture(const std::string& id) { AddOnce(ChangeUnlockData().FurnitureAwardIDS, id); }

// True only while the page's reward is still due: all its entries unlocked and the page not yet
// awarded. Pages count from 1, and an unknown page gives false.
bool HotelDataManager::AllDiaryIsUnlock_Page(const VisitorDiarySaveData& diary, int page) {
    auto data = HotelResources::I().GetVisitorDiaryData(diary.id);
    auto* entries = data && page > 0 ? data->GetDiaryInfosByPage(page) : nullptr;
    return entries && !Contains(diary.awardDiary_page, diary.PageKey(page)) &&
           std::ranges::all_of(*entries, [&](auto& entry) { return diary.DiaryIsUnlock(entry.diaryText); });
}

std::optional<int> HotelDataManager::FirstDuePage(const VisitorDiarySaveData& diary) {
    auto data = HotelResources::I().GetVisitorDiaryData(diary.id);
    for (int page = 1; data && page <= std::ssize(data->diaryWithPage); ++page)
        if (AllDiaryIsUnlock_Page(diary, page)) return page;
    return std::nullopt;
}

// Gives the first guest with a due page and that page, as in {5, 2}, or an empty list. Asking for
// a diary creates a record for a guest who has none.
std::vector<int> HotelDataManager::TutDiary_Reward() {
    for (auto& [id, guest] : HotelResources::I().GetVisitorDatas())
        if (auto page = FirstDuePage(*DiaryManager::I().GetDiarySaveData(id))) return {id, *page};
    return {};
}

}  // namespace hotel
