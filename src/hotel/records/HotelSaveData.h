#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/base/BigNum.h"
#include "hotel/records/SaveFields.h"

// What HotelDataManager keeps beside the rooms.
namespace hotel {

// The piles that lie in one room, by their place.
struct RoomProfitSaveData {
    int ID = 0;
    SavedMap<int, BigNum> coinProfitPair;
    SavedMap<int, int> starProfitPair;
    TimeMark lastDTStr;

    OrderedMap<int, BigNum>& CoinProfitPair() { return coinProfitPair; }
    OrderedMap<int, int>& StarProfitPair() { return starProfitPair; }
    DateTime GetLastDTMark() const { return lastDTStr.OrFirstAsked(); }
    void SetLastDTMark() { lastDTStr.Set(); }
    FIELDS(RoomProfitSaveData, ID, coinProfitPair, starProfitPair, lastDTStr)
};

struct ProfitSaveData {
    std::vector<std::shared_ptr<RoomProfitSaveData>> roomsProfit;  // of all themes
    FIELDS(ProfitSaveData, roomsProfit)
};

struct UnlockData {
    std::vector<std::string> ServiceIDS, FurnitureIDS;
    std::vector<std::string> FurnitureAwardIDS;  // whose reward in the handbook was taken
    std::vector<int> VisitorIDS;
    FIELDS(UnlockData, ServiceIDS, FurnitureIDS, FurnitureAwardIDS, VisitorIDS)
};

// The guests who may come next.
struct VisitorPoolSaveData {
    bool isHobby = false;
    std::vector<int> Pool;
    int extractAll = 0, extract = 0;  // guests drawn at this star level, and since the cache was cleared
    int curPoolID = 0, curStarLv = 0;
    std::vector<int> cache;  // places in the pool that were drawn already

    void ClearCache() { cache.clear(), extract = 0; }
    FIELDS(VisitorPoolSaveData, isHobby, Pool, extractAll, extract, curPoolID, curStarLv, cache)
};

struct WaiterSaveDataInfo {
    int ID = 0;
    TimeMark markDT;  // the start of its shift
    int adTimes = 0;

    DateTime GetDTMark() const { return markDT.OrFirstAsked(); }
    void SetDTMark() { markDT.Set(); }
    FIELDS(WaiterSaveDataInfo, ID, markDT, adTimes)
};

struct WaiterSaveData {
    SavedMap<int, std::shared_ptr<WaiterSaveDataInfo>> dataInfoPair;
    SavedList<int> owned;     // hired for good
    bool RepairFlag = false;  // the record of older versions has been merged

    auto& DataInfoPair() { return dataInfoPair; }
    std::vector<int>& Owned() { return owned; }
    FIELDS(WaiterSaveData, dataInfoPair, owned, RepairFlag)
};

// The clocks by which guests come and ask.
struct DemandSaveData {
    int timeCold = 0;  // seconds between two demands
    TimeMark markDT, pauseMarkDT;
    TimeMark pauseFakeMarkDT;           // a pause within the pause
    bool illustrationsNewMark = false;  // the handbook has something new
    TimeMark spawnMarkStr;

    DateTime GetDTMark();  // starts the clock when it never ran
    void SetDTMark(std::optional<DateTime> time = {}) { markDT.Set(time); }

    DateTime GetPauseDTMark() const { return pauseMarkDT.empty() ? Now() : pauseMarkDT.Get(); }
    void SetPauseDTMark();  // when the clock runs
    void SetPauseDTMark(DateTime time) { pauseMarkDT.Set(time); }
    void PauseDTClear() { pauseMarkDT.clear(); }
    // These three answer whether they changed anything.
    bool RepairDTMark();  // ends the pause, whose time doesn't count
    bool SetPauseFakeDTMark();
    bool RepairPauseDTMark();  // ends the inner pause, whose time doesn't count as pause

    DateTime GetSpawnDTMark() const { return spawnMarkStr.OrFirstAsked(); }
    void SetSpawnDTMark(std::optional<DateTime> time = {}) { spawnMarkStr.Set(time); }
    void ClearSpawnDTMark() { spawnMarkStr.clear(); }

    FIELDS(DemandSaveData, timeCold, markDT, pauseMarkDT, pauseFakeMarkDT, illustrationsNewMark, spawnMarkStr)
};

// The handbook's marks, each a list of guests.
struct IlluSaveData {
    SavedList<int> visitor;          // not looked at yet
    SavedList<int> unlockDiaryBook;  // whose book is complete and unread
    SavedList<int> visitorReward;    // whose reward was taken

    std::vector<int>& Visitor() { return visitor; }
    std::vector<int>& UnlockDiaryBook() { return unlockDiaryBook; }
    std::vector<int>& VisitorReward() { return visitorReward; }
    FIELDS(IlluSaveData, visitor, unlockDiaryBook, visitorReward)
};

// What the next demand is drawn from. Never saved.
struct ServicesPoolData {
    std::vector<std::string> ids;
    std::vector<int> weights;
};

}  // namespace hotel
