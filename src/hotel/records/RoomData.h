#pragma once
#include <memory>
#include <string>
#include <vector>

#include "hotel/records/HotelEnums.h"

// The rows of the tables of rooms and furniture. Pictures are named by their addresses.
namespace hotel {

// A slot for a piece of furniture.
struct FurnitureData {
    FurnitureType furnitureType{};
    int equipType = 0;  // which machine stands there, in a room of machines
    int FCoinCost = 0, FStarReward = 0;
    FIELDS(FurnitureData, furnitureType, equipType, FCoinCost, FStarReward)
};

struct RoomData {
    int ID = 0;
    RoomType roomType{};
    ServiceType serviceType{};  // what a production room makes
    int displayID = 0;
    int unlockCoinCost = 0, unlockLevelLimit = 0;
    int unlockTimeCold = 0;  // seconds of building
    int starReward = 0;
    int coinReward = 0;  // a minute, while the player is away
    std::vector<FurnitureData> furnitures;

    // The index-th slot of that kind, or nullptr. The ballroom's machines count from 1, since its lamp is its piece 0.
    const FurnitureData* GetFurnitureData(FurnitureType type, int index) const;

    FIELDS(RoomData, ID, roomType, serviceType, displayID, unlockCoinCost, unlockLevelLimit, unlockTimeCold, starReward, coinReward,
           furnitures)
};

struct RoomDatas {
    std::vector<std::shared_ptr<RoomData>> overGround, underGround;  // the tower from the bottom up; production rooms
    FIELDS(RoomDatas, overGround, underGround)
};

struct RoomDisplayData {
    int ID = 0;
    std::string material;        // the background
    std::string curtain, stair;  // furniture that a new room has already
    std::vector<std::string> others;
    int plantNPC = 0;
    std::string titleColor, nameKey;
    FIELDS(RoomDisplayData, ID, material, curtain, stair, others, plantNPC, titleColor, nameKey)
};

struct FurnitureUnLockData {
    std::string ID;
    FurnitureType type{};
    int equipType = 0;
    int limitType = 0;  // 1: it can be bought
    int limitValue = 0, starReward = 0;
    FIELDS(FurnitureUnLockData, ID, type, equipType, limitType, limitValue, starReward)
};

struct FurnitureDisplayData {
    std::string ID;
    FurnitureType type{};
    int equipType = 0, plantLayer = 0;
    std::string nameKey, detailKey, stamp;
    std::vector<std::string> textures;
    std::string aniName;
    AvatarQuality quality{};
    FIELDS(FurnitureDisplayData, ID, type, equipType, plantLayer, nameKey, detailKey, stamp, textures, aniName, quality)
};

// The price of any piece of one kind of slot.
struct FurnitureSaleInfo {
    ECostType costType{};
    int costValue = 0;
    FIELDS(FurnitureSaleInfo, costType, costValue)
};

// The prices of one piece in variant B.
struct FurnitureSaleInfoRES {
    std::string id;
    std::vector<FurnitureSaleInfo> cost;
    OrderedMap<ECostType, int> CostByType;

    void AfterRead();
    FIELDS(FurnitureSaleInfoRES, id, cost)
};

}  // namespace hotel
