#pragma once
#include "hotel/records/HotelEnums.h"
#include "hotel/records/SaveFields.h"

namespace hotel {

// The work of one production room.
struct PlantAssignmentData {
    OrderedMap<PlantEquipType, OrderedMap<int, int>> plantProfitPair;  // what waits above each machine, by its place
    std::vector<PlantEquipType> plantQueue;                            // its open machines
    FIELDS(PlantAssignmentData, plantProfitPair, plantQueue)
};

// One product, over all rooms.
struct PlantOperateData {
    PlantEquipType type{};
    int queue = 0;    // ordered and not finished
    int mission = 0;  // ordered since the line was last empty
    int count = 0;    // in stock
    TimeMark markDT;  // when the unit in the machine was begun

    void Clear() { queue = mission = 0, markDT.clear(); }
    FIELDS(PlantOperateData, type, queue, mission, count, markDT)
};

struct HotelPlantSaveData {
    std::vector<PlantEquipType> unlockPlantTypes;
    OrderedMap<int, std::shared_ptr<PlantAssignmentData>> plantAssignWithRoom;
    OrderedMap<PlantEquipType, std::shared_ptr<PlantOperateData>> operateDataPairs;
    FIELDS(HotelPlantSaveData, unlockPlantTypes, plantAssignWithRoom, operateDataPairs)
};

}  // namespace hotel
