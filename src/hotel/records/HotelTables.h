#pragma once
#include <array>
#include <string>
#include <vector>

#include "hotel/records/HotelEnums.h"

// The rows of the tables of guests, services, staff and progress. Times are seconds; pictures are named by their addresses.
namespace hotel {

using ServiceCounts = OrderedMap<std::string, int>;  // items by their service

struct VisitorData {
    int ID = 0;
    AvatarQuality quality{};
    EThemeFlag themeFlag{};  // the hotels that it visits
    std::vector<std::string> hobbies;
    float moveSpeed = 0;
    bool passFlag = false;
    FIELDS(VisitorData, ID, quality, themeFlag, hobbies, moveSpeed, passFlag)
};

struct VisitorDisplayData {
    int ID = 0;
    std::string aniName, nameKey, detailKey, stamp, head;
    int initialUnlock = 0;
    FIELDS(VisitorDisplayData, ID, aniName, nameKey, detailKey, stamp, head, initialUnlock)
};

struct VisitorPoolData {
    bool isHobby = false;
    int id = 0;
    int operate = 0, tarID = 0;  // after so many guests, that pool takes over
    std::vector<int> visitors;
    FIELDS(VisitorPoolData, isHobby, id, operate, tarID, visitors)
};

struct VisitorAnimationData {
    VisitorAnimationState type{};
    std::array<float, 2> duration{};  // at least, at most
    FIELDS(VisitorAnimationData, type, duration)
};

struct ServiceData {
    std::string ID;
    HotelTheme hotelTheme{};
    EServiceFlag flags{};
    PlantEquipType plantType{};
    ServiceType type{};
    std::string nameKey, detail, texture;
    float cd = 0;  // to produce one
    VisitorActionType actionType{};
    int cost = 0, profit = 0, starReward = 0;
    int unlockLevel = 0;  // negative: only the rooms that name it ask for it
    int queueLimit = 0, initialNum = 0, unlockInitialNum = 0;
    FIELDS(ServiceData, ID, hotelTheme, flags, plantType, type, nameKey, detail, texture, cd, actionType, cost, profit, starReward,
           unlockLevel, queueLimit, initialNum, unlockInitialNum)
};

// The service car at one star level.
struct ServicePurchaseData {
    int starLevel = 0;
    float onlineSpeed = 0, offlineSpeed = 0;  // progress a second; 3600 bring one item
    int coin = 0;                             // in one bag
    float speedUp = 0;
    int itemLimit = 0;
    std::vector<std::string> itemID;
    std::vector<int> itemWeight;
    FIELDS(ServicePurchaseData, starLevel, onlineSpeed, offlineSpeed, coin, speedUp, itemLimit, itemID, itemWeight)
};

struct MiscellaneousDemand {
    std::vector<int> timeCold;  // between two demands, with 1, 2, 3... rooms lived in
    FIELDS(MiscellaneousDemand, timeCold)
};
struct MiscellaneousData {
    MiscellaneousDemand demand;
    FIELDS(MiscellaneousData, demand)
};

struct WaiterData {
    ECostType costType{};
    std::string productID;  // the goods whose price is its price in diamonds
    std::vector<ECostType> costTypes;
    std::vector<int> costValues;
    HotelTheme hotelTheme{};
    int id = 0;
    int workTime = 0, restTime = 0;  // without rest it never stops
    int adMax = 0;                   // adverts that hire it for good
    std::string head, aniName, nameKey;
    std::array<float, 3> offlineMultiple{};  // what it adds to the first three classes of income
    FIELDS(WaiterData, costType, productID, costTypes, costValues, hotelTheme, id, workTime, restTime, adMax, head, aniName, nameKey,
           offlineMultiple)
};

struct HotelEventValueData {
    std::array<int, 2> coolDown{};  // from, up to
    int leaveTime = 0;
    int coinOutput = 0;  // in seconds of income
    int duration = 0;
    float incomeMultiple = 0;
    int starOutput = 0;
    FIELDS(HotelEventValueData, coolDown, leaveTime, coinOutput, duration, incomeMultiple, starOutput)
};
struct HotelEventData {
    int id = 0;
    int unlockFloor = 0;  // rooms that must be open
    int weight = 0;
    HotelEventType type{};
    HotelEventValueData value;
    FIELDS(HotelEventData, id, unlockFloor, weight, type, value)
};

// One star level; the first is level 0.
struct StarData {
    int starValue = 0;  // at which it ends
    float profitMultiple = 0;
    int serviceStar = 0, visitorPool = 0;
    std::vector<StarRewardType> rewardTypes;
    int offlineTime = 0;
    float durationMultiple = 0;

    StarRewardType GetHotelRewardType() const {
        for (StarRewardType type : rewardTypes)
            if (type != StarRewardType::coinSp) return type;
        return StarRewardType::coinSp;
    }
    FIELDS(StarData, starValue, profitMultiple, serviceStar, visitorPool, rewardTypes, offlineTime, durationMultiple)
};

struct StarRewardData {
    int level = 0;
    ServiceCounts rewardService;
    FIELDS(StarRewardData, level, rewardService)
};

struct TaskData {
    int id = 0;
    std::string name, des;
    OrderedMap<TaskType, int> condition;  // only the first counts
    OrderedMap<TaskRewardType, int> reward;
    ServiceCounts rewardService;
    TaskGoToType goTo{};
    FIELDS(TaskData, id, name, des, condition, reward, rewardService, goTo)
};

// What players of older versions are owed: items by their star level, money by the rooms that they had.
struct CompensateInfo {
    std::string itemID;
    int value = 0;
    FIELDS(CompensateInfo, itemID, value)
};
struct CompensateCar {
    int starLevel = 0;
    std::vector<CompensateInfo> items;
    FIELDS(CompensateCar, starLevel, items)
};
struct CompensateData {
    int floor = 0, coin = 0, diamond = 0;
    FIELDS(CompensateData, floor, coin, diamond)
};

}  // namespace hotel
