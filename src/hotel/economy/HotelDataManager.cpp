#include "hotel/economy/HotelDataManager.h"

#include "doors/Main.h"
#include "engine/base/Clock.h"
#include "engine/store/Store.h"
#include "engine/touch/Input.h"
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

constexpr float SAVE_PROFIT_EVERY = 1;

void ReportGuest(const char* key, int guest) { SDKManager::OnEvent_UMeng("kw_game_hotel_guest", key, std::to_string(guest)); }

}  // namespace

void HotelDataManager::Init() {
    // A game in the background may be ended without a word.
    Session::Get<Input>().onFocusLost.Add({this, [this] { profit_.Save(), Session::Get<Store>().Flush(); }});
}

void HotelDataManager::OnStart() {
    RoomSaveDataPair();
    if (rooms_.IsRead()) SaveRepairs::DropUnknown(rooms_.Get(), VisitorSaveData());
}

void HotelDataManager::OnUpdate() {
    timmer += Session::Get<Clock>().Delta();
    if (timmer < SAVE_PROFIT_EVERY) return;
    SaveProfitData();
    timmer = 0;
}

void HotelDataManager::Disposeable(bool) { profit_.Save(); }

// ---- rooms ----

const Table<int, RoomSaveData>& HotelDataManager::RoomSaveDataPair() {
    if (rooms_.IsRead() || !HotelCrossResources::HasRooms()) return roomIndex_;
    for (auto& room : rooms_.Get())
        if (HotelCrossResources::GetRoomData(room->ID) && !roomIndex_.contains(room->ID)) roomIndex_[room->ID] = room;
    if (ShownTheme() == HotelTheme::sea && !std::exchange(UserManager::CompensateData().RepairSeaGuest, true)) {
        SaveRepairs::ReseatSeaGuestRooms(roomIndex_);
        UserManager::SaveCompensateData();
    }
    return roomIndex_;
}

const Table<int, RoomSaveData>& HotelDataManager::OtherRSDPair() {
    if (otherRooms_) return *otherRooms_;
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
    roomIndex_[id] = room;
    rooms_.Get().push_back(room);
    SaveRoomSaveData();
    return room;
}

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
    if (!profitIndex_) profitIndex_ = IndexBy(profit_.Get().roomsProfit, &RoomProfitSaveData::ID);
    return *profitIndex_;
}

std::shared_ptr<RoomProfitSaveData> HotelDataManager::GetRoomProfitData(int id) {
    if (auto& known = Lookup(RoomProfitPair(), id)) return known;
    auto profit = std::make_shared<RoomProfitSaveData>();
    profit->ID = id;
    profit->SetLastDTMark();
    (*profitIndex_)[id] = profit;
    profit_.Get().roomsProfit.push_back(profit);
    SaveProfitData();
    return profit;
}

std::vector<int> HotelDataManager::RoomsWithCoins() {
    std::vector<int> rooms;
    for (auto& [id, profit] : RoomProfitPair())
        if (!profit->coinProfitPair.empty()) rooms.push_back(id);
    return rooms;
}

// ---- waiters ----

WaiterSaveData& HotelDataManager::WaiterSaveData() {
    auto& waiters = waiters_.Get();
    if (!std::exchange(waiters.RepairFlag, true)) {
        SaveRepairs::MergeOlderWaiters(waiters, ShownTheme());
        waiters_.Save();
    }
    return waiters;
}

std::shared_ptr<WaiterSaveDataInfo> HotelDataManager::GetWaiterSaveDataInfo(int id) {
    auto& info = WaiterSaveData().dataInfoPair[id];
    if (!info) info = std::make_shared<WaiterSaveDataInfo>(WaiterSaveDataInfo{id});
    return info;
}

void HotelDataManager::HasWaiter(int id, bool save) {
    if (AddOnce(WaiterSaveData().owned, id) && save) SaveWaiterSaveData();
}

// ---- what is unlocked ----

UnlockData& HotelDataManager::UnlockData() {
    if (unlocks_.IsRead()) return unlocks_.Get();
    auto& services = unlocks_.Get().ServiceIDS;
    if (services.empty()) services = SERVICE_DEFAULT_UNLOCK;
    for (const Ids* always : {&DEMAND_GYM_TYPES, &DEMAND_SPA_TYPES})
        for (auto& id : *always) AddOnce(services, id);
    return unlocks_.Get();
}

void HotelDataManager::ServiceUnlock(const std::string& id) {
    if (AddOnce(UnlockData().ServiceIDS, id)) SaveUnlockData();
}

void HotelDataManager::FurnitureUnlock(const std::string& id) {
    if (!AddOnce(UnlockData().FurnitureIDS, id)) return;
    SaveUnlockData();
    DemandSaveData().illustrationsNewMark = true;
    SaveDemandData();
    ModuleManager::I().Invoke(MSG_Main_getIllustratedBtn);  // asked for the button, the hub refreshes its mark
}

bool HotelDataManager::VisitorUnlock(int id) {
    AddOnce(UnlockVisitor, id);
    if (!AddOnce(UnlockData().VisitorIDS, id)) return false;
    DemandSaveData().illustrationsNewMark = true;
    SaveUnlockData();
    ReportGuest("guest_lv", id);
    if (AddOnce(IlluSaveData().visitor, id)) SaveIlluData();
    return true;
}

void HotelDataManager::ReloadVisitorUnlock() {
    if (std::exchange(visitorsReloaded_, true)) return;
    for (int id : UnlockData().VisitorIDS) {
        auto guest = HotelResources::I().GetVisitorData(id);
        if (guest && HasFlag(guest->themeFlag, HotelManagers::I().ThemeFlag())) AddOnce(UnlockVisitor, id);
        else std::erase(UnlockVisitor, id);
    }
}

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
    VisitorPoolSaveData& record = VisitorSaveData();
    if (record.Pool.empty()) record.Pool = pool->visitors;
    if (level == record.curStarLv) {
        for (int drawn = record.extractAll; pool && pool->operate > 0 && drawn >= pool->operate;) {
            drawn -= pool->operate;
            pool = HotelResources::I().GetVisitorPoolData(pool->tarID);
        }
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
    for (auto& id : servicesPool_.ids) servicesPool_.weights.push_back(ServicePurchaseManager::I().GetServiceCount(id) + 1);
}

// ---- the handbook ----

void HotelDataManager::IlluVisitorRead(int guest) {
    if (std::erase(IlluSaveData().visitor, guest)) SaveIlluData();
}

void HotelDataManager::IlluVisitorDiaryUnlock(int guest, bool save) {
    if (!AddOnce(IlluSaveData().unlockDiaryBook, guest)) return;
    if (save) SaveIlluData();
    ReportGuest("guest_diary", guest);
}

void HotelDataManager::IlluVisitorDiaryRead(int guest, bool refresh) {
    if (!std::erase(IlluSaveData().unlockDiaryBook, guest)) return;
    SaveIlluData();
    if (refresh) UIPanelManager::I().Notification(Illustrated_Option_RefreshRedMark, guest);
}

void HotelDataManager::IlluReward(int guest) {
    if (AddOnce(IlluSaveData().visitorReward, guest)) SaveIlluData();
}

void HotelDataManager::IlluRewardFurniture(const std::string& id) {
    if (AddOnce(UnlockData().FurnitureAwardIDS, id)) SaveUnlockData();
}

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

std::vector<int> HotelDataManager::TutDiary_Reward() {
    for (auto& [id, guest] : HotelResources::I().GetVisitorDatas())
        if (auto page = FirstDuePage(*DiaryManager::I().GetDiarySaveData(id))) return {id, *page};
    return {};
}

}  // namespace hotel
