#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/base/BigNum.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/SaveFields.h"

// What ServicePurchaseManager keeps: the stock of items, and each theme's car.
namespace hotel {

struct AllServiceSaveData {
    ServiceCounts serviceCountPair;
    SavedList<HotelTheme> RepairCountByTheme;
    FIELDS(AllServiceSaveData, serviceCountPair, RepairCountByTheme)
};

// One delivery: an item, or without a key a bag of coins.
struct ServiceCarTimeLineInfo {
    std::string key;
    int coinCount = 0;
    float time = 0;  // the progress at which it arrives
    FIELDS(ServiceCarTimeLineInfo, key, coinCount, time)
};

// One round of the car.
struct ServiceCarTimeLine {
    int index = 0;  // deliveries made
    std::vector<ServiceCarTimeLineInfo> infos;
    float timmer = 0;  // its progress
    FIELDS(ServiceCarTimeLine, index, infos, timmer)
};

struct ServicePurchaseSaveData {
    SavedMap<std::string, int> serviceCountPair;         // the stock, as older versions kept it
    std::optional<ServiceCounts> serviceCacheCountPair;  // what waits in the car
    BigNum CoinCache;
    std::shared_ptr<ServiceCarTimeLine> CurTimeLine;
    TimeMark spUpMarkDT;  // the start of the running speed-up
    bool adFlag = false;  // it is a short one
    TimeMark exitMarkDT;  // when the player was last seen
    int spUpFlag = 0;     // its rounds that brought what the player has least of

    ServiceCounts& ServiceCacheCountPair();  // a new car comes with one item
    FIELDS(ServicePurchaseSaveData, serviceCountPair, serviceCacheCountPair, CoinCache, CurTimeLine, spUpMarkDT, adFlag, exitMarkDT,
           spUpFlag)
};

// A service's cool-down, as older versions kept it.
struct ServiceSaveData {
    std::string ID;
    TimeMark cdMarkStr;

    DateTime GetCDMark() const { return cdMarkStr.OrFirstAsked(); }
    void SetCDMark() { cdMarkStr.Set(); }
    FIELDS(ServiceSaveData, ID, cdMarkStr)
};

}  // namespace hotel
