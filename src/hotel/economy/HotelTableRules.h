#pragma once
#include "hotel/economy/Table.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/RoomData.h"
#include "hotel/records/VisitorDiary.h"

namespace hotel {

// What the content check holds one theme's tables to. Each mistake would leave a guest stuck, a guide stalled, or a look-up empty.
struct HotelTableRules {
    explicit HotelTableRules(HotelTheme theme);  // reads them
    std::vector<std::string> Mistakes() const;

    HotelTheme theme;
    std::vector<RoomData> rooms;
    std::vector<StarData> stars, standardStars;
    std::vector<VisitorPoolData> pools;
    std::vector<ServicePurchaseData> cars;
    std::vector<WaiterData> waiters;
    std::vector<HotelEventData> events;
    MiscellaneousData miscellaneous;

    // Common to all themes.
    std::vector<RoomDisplayData> roomDisplays;
    std::vector<ServiceData> services;
    std::vector<VisitorData> visitors;
    std::vector<VisitorDisplayData> visitorDisplays;
    std::vector<VisitorDiaryData> diaries;
    std::vector<FurnitureDisplayData> furniture;
    std::vector<FurnitureUnLockData> unlocks;
    OrderedMap<FurnitureType, FurnitureSaleInfo> prices;
    std::vector<FurnitureSaleInfoRES> pricesRES;
    std::vector<TaskData> tasks;  // of both variants
    std::vector<StarRewardData> starRewards;
    std::vector<CompensateCar> carCompensations;
};

}  // namespace hotel
