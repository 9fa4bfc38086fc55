#pragma once
#include <array>

#include "framework/base/Saved.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/Table.h"
#include "hotel/records/HotelSaveData.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

struct VisitorDiarySaveData;

// Keeps the shown hotel's records while it runs: its rooms, the coins on their floors, what is unlocked, its waiters, and who
// may come and what they may ask for. Whoever changes a room, a floor or a waiter says so by the Save of its record.
class HotelDataManager : public HotelManager<HotelDataManager, HotelSlot::data> {
public:
    void Init() override {}
    void OnStart() override;

    // ---- rooms ----
    const Table<int, RoomSaveData>& RoomSaveDataPair();  // empty until the table of rooms is loaded
    const Table<int, RoomSaveData>& OtherRSDPair();      // of the other themes; never saved from here
    std::shared_ptr<RoomSaveData> GetRoomSaveData(int id, bool create);
    std::vector<int>& GetNoDemandSeatByRoomID(int roomID) { return GetRoomSaveData(roomID, true)->WaitSeatList(); }
    void SaveRoomSaveData() { rooms_.Change(); }
    std::array<BigNum, HotelCommon::INCOME_CLASSES> GetRoomProfit(bool allTheme);  // coins a minute

    // ---- coins and stars that lie in the rooms ----
    const Table<int, RoomProfitSaveData>& RoomProfitPair();
    std::shared_ptr<RoomProfitSaveData> GetRoomProfitData(int id);
    std::vector<int> RoomsWithCoins();  // of all themes
    void SaveProfitData() { profit_.Change(); }

    // ---- waiters ----
    const hotel::WaiterSaveData& WaiterSaveData();
    std::shared_ptr<WaiterSaveDataInfo> GetWaiterSaveDataInfo(int id);
    void HasWaiter(int id);  // for good, from now on
    void SaveWaiterSaveData() { waiters_.Change(); }

    // ---- what is unlocked ----
    const hotel::UnlockData& UnlockData();
    hotel::UnlockData& ChangeUnlockData();
    bool ServiceIsUnlock(const std::string& id) { return Contains(UnlockData().ServiceIDS, id); }
    bool FurnitureIsUnlock(const std::string& id) { return Contains(UnlockData().FurnitureIDS, id); }
    bool VisitorIsUnlock(int id) { return Contains(UnlockData().VisitorIDS, id); }
    void ServiceUnlock(const std::string& id);
    void FurnitureUnlock(const std::string& id);
    bool VisitorUnlock(int id);  // false: the player knew this guest already
    void ReloadVisitorUnlock();
    void CheckDefaultFurnitureUnlock(const RoomSaveData& room);  // the player owns what a built room came with
    std::vector<int> UnlockVisitor;                              // the known guests who visit this theme

    // ---- who comes, and what they ask for ----
    Saved<VisitorPoolSaveData> VisitorSaveData{HotelCommon::VisitorSaveDataPath()};
    void ReloadVisitorPool();  // before each draw
    Saved<hotel::DemandSaveData> DemandSaveData{HotelCommon::DemandSaveDataPath()};
    void RefreshServicesPool(std::vector<std::string> keys);  // what the player has more of is asked for more often
    const ServicesPoolData& GetServicesPool() const { return servicesPool_; }

    // ---- the handbook ----
    Saved<hotel::IlluSaveData> IlluSaveData{HotelCommon::IlluSaveData};
    void IlluVisitorRead(int guest);
    void IlluVisitorDiaryUnlock(int guest);
    void IlluVisitorDiaryRead(int guest, bool refresh);
    void IlluReward(int guest);
    void IlluRewardFurniture(const std::string& id);
    // A page is due when all its entries are collected and its reward isn't.
    static bool AllDiaryIsUnlock_Page(const VisitorDiarySaveData& diary, int page);
    static bool AllDiaryIsUnlock(const VisitorDiarySaveData& diary) { return FirstDuePage(diary).has_value(); }
    static int GetAllDiaryIsUnlockPage(const VisitorDiarySaveData& diary) { return FirstDuePage(diary).value_or(1); }
    static std::vector<int> TutDiary_Reward();  // the first guest with a due page, and that page; or nothing

private:
    static std::optional<int> FirstDuePage(const VisitorDiarySaveData& diary);

    Saved<Rows<RoomSaveData>> rooms_{HotelCommon::RoomSaveDataPath()};
    Saved<hotel::ProfitSaveData> profit_{"ProfitSaveData"};
    Saved<hotel::WaiterSaveData> waiters_{HotelCommon::WaiterSaveDataPath()};
    Saved<hotel::UnlockData> unlocks_{HotelCommon::UnlockDataPath};
    Table<int, RoomSaveData> roomIndex_;
    std::optional<Table<int, RoomSaveData>> otherRooms_;
    std::optional<Table<int, RoomProfitSaveData>> profitIndex_;
    ServicesPoolData servicesPool_;
    bool visitorsReloaded_ = false;
};

}  // namespace hotel
