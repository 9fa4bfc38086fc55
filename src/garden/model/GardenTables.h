#pragma once
#include <array>

#include "garden/model/FPitem.h"
#include "garden/model/GardenItemType.h"

// The rows of the tables in content/Garden/Config. Names and descriptions are keys of texts, textures names of sprites.
namespace garden {

struct VisitorDisplayData {
    int ID = 0;
    std::string aniName, nameKey, detailKey, stamp, head;
    int initialUnlock = 0;
    FIELDS(VisitorDisplayData, ID, aniName, nameKey, detailKey, stamp, head, initialUnlock)
};

// How the next order is drawn, once `Value` orders have been replaced.
struct OrderPoolData {
    int Value = 0;
    int CoinPool = 0, DiamondPool = 0;  // ids of OrderConfigData
    int CoinWeight = 0, DiamondWeight = 0;
    int DiamondLimit = 0;  // orders a day
    FIELDS(OrderPoolData, Value, CoinPool, DiamondPool, CoinWeight, DiamondWeight, DiamondLimit)
};

struct OrderConfigTasksFlowersData {
    FPitem Fid = FPitem::none;
    int Num = 0;
    FIELDS(OrderConfigTasksFlowersData, Fid, Num)
};

struct OrderConfigTasksData {
    std::vector<OrderConfigTasksFlowersData> Flowers;
    int CoinReward = 0, DiamondReward = 0;
    std::string NameKey;  // among the main texts
    FIELDS(OrderConfigTasksData, Flowers, CoinReward, DiamondReward, NameKey)
};

struct OrderConfigData {
    int Id = 0;
    std::vector<OrderConfigTasksData> Tasks;
    FIELDS(OrderConfigData, Id, Tasks)
};

struct LandLockData {
    int Number = 0;  // 1 is the first plot that must be bought
    int DiamondCost = 0;
    FIELDS(LandLockData, Number, DiamondCost)
};

struct FeiLiaoData {
    FPitem ID = FPitem::none;
    std::string Name, Des, Texture;
    FIELDS(FeiLiaoData, ID, Name, Des, Texture)
};

// Empty, sown, sprouting, budding, in bloom. Saves hold the numbers.
enum class FlowerStatus { none, seed, seedling, waitBearFruit, bearFruit };
ENUM_NAMES(FlowerStatus, none, seed, seedling, waitBearFruit, bearFruit)

// A stage of growth: how it looks, and what it needs to reach the next.
struct FlowerConsumeData {
    FlowerStatus Step = FlowerStatus::none;
    FPitem FertilizerID = FPitem::none;
    int Value = 0;
    std::string StepTexture, SpineName;
    FIELDS(FlowerConsumeData, Step, FertilizerID, Value, StepTexture, SpineName)
};

struct FlowerData {
    FPitem ID = FPitem::none;
    std::string Name, Des, FruitName, SeedTexture, Texture;  // FruitName is the seed's
    int Diamond = 0;                                         // what one flower is worth
    int LandCD = 0;                                          // seconds for which its plot rests after the harvest
    std::vector<FlowerConsumeData> Consume;
    FIELDS(FlowerData, ID, Name, Des, FruitName, SeedTexture, Texture, Diamond, LandCD, Consume)
};

struct FPGamePoolData {
    FPitem ItemID = FPitem::none;
    int ItemType = 0;
    FIELDS(FPGamePoolData, ItemID, ItemType)
};

// The boards of the flip game, from the board numbered `Level` on.
struct FPGameData {
    int Level = 0;
    std::array<int, 2> PropValue{};  // the least and the most
    int EndLimit = 0;                // closed cards left when the hourglass is hidden
    std::array<int, 2> ItemValue{};
    std::vector<int> PoolWeight;
    std::vector<FPGamePoolData> Pool;
    FIELDS(FPGameData, Level, PropValue, EndLimit, ItemValue, PoolWeight, Pool)
};

struct ArchitectureConsumeData {
    FPitem FlowerID = FPitem::none;
    int Value = 0;
    FIELDS(ArchitectureConsumeData, FlowerID, Value)
};

struct ArchitectureData {
    GardenItemType ID = GardenItemType::none;
    std::string Name;
    int ExpOutput = 0;  // clover
    int CoinCost = 0;
    std::vector<ArchitectureConsumeData> Consume;
    FIELDS(ArchitectureData, ID, Name, ExpOutput, CoinCost, Consume)
};

struct FPPropData {
    FPitem ID = FPitem::none;
    std::string PropName, PropDes;
    FIELDS(FPPropData, ID, PropName, PropDes)
};

struct SceneData {
    GardenType ID = GardenType::spring;
    int StarLimit = 0, CoinCost = 0;
    FIELDS(SceneData, ID, StarLimit, CoinCost)
};

// A step of the clover track.
struct DiamondRewardData {
    int ID = 0;
    int ExpLimit = 0;  // clover
    int DiamondReward = 0;
    std::string Texture;
    FIELDS(DiamondRewardData, ID, ExpLimit, DiamondReward, Texture)
};

}  // namespace garden
