#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/base/BigNum.h"
#include "framework/base/DateTimeEx.h"
#include "hotel/records/HotelEnums.h"
#include "hotel/records/SaveFields.h"

// What HotelPropertyManager and TaskManager keep.
namespace hotel {

// What one theme earns while the player is away.
struct HotelOfflineData {
    int adTimesServiceCar = 0;
    double totalSecond = 0;  // of the time since the mark, what is in the pool already
    BigNum offlinePool;
    std::string offlineMarkDT;  // none before the first guest: nothing is earned yet
    ZonedTime offlineDtMark;    // the same moment
    float offlineMulti_1 = 0, offlineMulti_2 = 0, offlineMulti_3 = 0, offlineMulti_4 = 0;  // the waiters' bonus, by class of income
    float eventMulti = 0;
    double awaySecond = 0;  // how long it had earned when the player last left the game

    // How long it has earned. That stays when the clock is set back: then the mark goes back with it.
    TimeSpan Away();
    void SetOfflineDTMark(TimeSpan ago = {});
    void AfterRead();
    float& WaiterBonus(int incomeClass) {
        return *std::array{&offlineMulti_1, &offlineMulti_2, &offlineMulti_3, &offlineMulti_4}[incomeClass];
    }

    FIELDS(HotelOfflineData, adTimesServiceCar, totalSecond, offlinePool, offlineMarkDT, offlineDtMark, offlineMulti_1, offlineMulti_2,
           offlineMulti_3, offlineMulti_4, eventMulti, awaySecond)
};

struct HotelPropertySaveData {
    OrderedMap<HotelTheme, std::shared_ptr<HotelOfflineData>> offlinePair;
    FIELDS(HotelPropertySaveData, offlinePair)
};

struct HotelThemeSaveData {
    HotelTheme CurHotelTheme{};
    std::vector<HotelTheme> unlockThemes;
    FIELDS(HotelThemeSaveData, CurHotelTheme, unlockThemes)
};

// Furniture that was granted while the player was elsewhere.
struct HotelUnlockCache {
    std::vector<std::string> furniture;
    FIELDS(HotelUnlockCache, furniture)
};

// How often the income while away was raised today, for an advert and for energy.
struct HotelStoreSaveData {
    int adTimes_Offline = 0, apTimes_Offline = 0;
    std::optional<DateTimeEx> offlineDT;  // the midnight at which today began
    FIELDS(HotelStoreSaveData, adTimes_Offline, apTimes_Offline, offlineDT)
};

struct TaskSaveData {
    SavedList<int> rewardIDs;
    BigNum collectCoin;  // of all time
    int clientEnter = 0, serviceFinish = 0, furnitureBuy = 0;
    int curTaskID = 0;
    BigNum collectCoinTemp;  // since the task that asks for them began
    int clientEnterTemp = 0, serviceFinishTemp = 0;
    SavedList<std::string> fDisList;  // furniture that was put on display
    FIELDS(TaskSaveData, rewardIDs, collectCoin, clientEnter, serviceFinish, furnitureBuy, curTaskID, collectCoinTemp, clientEnterTemp,
           serviceFinishTemp, fDisList)
};

}  // namespace hotel
