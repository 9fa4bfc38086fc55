#pragma once
#include "framework/base/DateTimeEx.h"
#include "framework/base/Manager.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/GardenTables.h"

namespace garden {

constexpr int PLOTS = 24, FREE_PLOTS = 3;

enum class LandStatus { isLock, noLock, wait };  // locked, open, resting after a harvest

// The plots, by number, and the flowers in stock. Saved under "GardenFlowerRoomData".
struct FlowerRoomData {
    FlowerRoomData();
    void ResetPlots();
    void ResetRests(int seconds);

    OrderedMap<int, LandStatus> landData;
    OrderedMap<int, FPitem> flowerType;  // stays after the harvest
    OrderedMap<int, FlowerStatus> flowerData;
    OrderedMap<FPitem, int> fruitData;
    OrderedMap<int, int> landWaitTime;        // seconds of rest
    OrderedMap<int, Mark> unlockMarkStr;      // the last harvest
    OrderedMap<int, DateTimeEx> unlockMark;   // the same; unset: as the text says
    OrderedMap<int, TimeSpanEx> offTimeSpan;  // the rest in effect; zero: as landWaitTime says
    int waitTime = 30;

    FIELDS(FlowerRoomData, landData, flowerType, flowerData, fruitData, landWaitTime, unlockMarkStr, unlockMark, offTimeSpan, waitTime)
};

// The flower room without its looks. Flowers grow by fertiliser, never by time; only the rest after a harvest follows the clock.
// Every change is saved at once.
class FlowerRoomManager : public ManagerOf<FlowerRoomManager> {
public:
    void Init() override;
    FlowerRoomData& Data() { return data; }
    void SaveData();

    LandStatus GetLandStatus(int plot) { return data.landData[plot]; }
    FPitem GetFlowerType(int plot) { return data.flowerType[plot]; }
    FlowerStatus GetFlowerStatus(int plot) { return data.flowerData[plot]; }
    const FlowerConsumeData* StageOf(int plot);  // nullptr while nothing grows there
    void UpdateLandData(int plot, LandStatus status);

    int GetIsLockOne_id();  // the plot that is bought next; 0: all are open
    std::optional<int> PriceOfNextPlot();

    // The first two take what they need from the backpack.
    void Plant(int plot, const FlowerData& kind);
    bool CanFeed(int plot);
    void Feed(int plot);
    void Harvest(int plot);

    TimeSpan GetTimeColdTS(int plot);
    TimeSpan RestLeft(int plot);

    int GetFruitNum(FPitem kind) const;
    void UpdateFruitData(FPitem kind, int change);  // whoever spends looks first

private:
    FlowerRoomData data;
};

}  // namespace garden
