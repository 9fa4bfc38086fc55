#pragma once
#include "framework/base/Common.h"
#include "framework/base/DateTimeEx.h"
#include "framework/base/Lookup.h"
#include "framework/base/Manager.h"
#include "framework/base/Saved.h"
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
class FlowerRoomManager : public ManagerOf<FlowerRoomManager> {
public:
    void Init() override;
    FlowerRoomData& Change() { return data.Change(); }

    LandStatus GetLandStatus(int plot) const { return Lookup(data->landData, plot); }
    FPitem GetFlowerType(int plot) const { return Lookup(data->flowerType, plot); }
    FlowerStatus GetFlowerStatus(int plot) const { return Lookup(data->flowerData, plot); }
    const FlowerConsumeData* StageOf(int plot) const;  // nullptr while nothing grows there
    void UpdateLandData(int plot, LandStatus status);

    int GetIsLockOne_id();  // the plot that is bought next; 0: all are open
    std::optional<int> PriceOfNextPlot();

    // The first two take what they need from the backpack.
    void Plant(int plot, const FlowerData& kind);
    bool CanFeed(int plot) const;
    void Feed(int plot);
    void Harvest(int plot);

    TimeSpan GetTimeColdTS(int plot);
    TimeSpan RestLeft(int plot);

    int GetFruitNum(FPitem kind) const { return Lookup(data->fruitData, kind); }
    void UpdateFruitData(FPitem kind, int change) { Change().fruitData[kind] += change; }  // whoever spends looks first

private:
    Saved<FlowerRoomData> data{Common::GardenFlowerRoomDataPath};
};

}  // namespace garden
