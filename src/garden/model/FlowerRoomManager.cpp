/*
 * Keeps the plots, the flower on each and the stock of harvested flowers. Plant and Feed pay from
 * the backpack in FPgameManager, each Feed lifts the status by one, and Harvest turns a flower
 * that bears fruit into stock and sets its plot to wait. The rest that follows is worked out from
 * the harvest mark and a span that is kept for each plot until the next planting.
 */
#include "garden/model/FlowerRoomManager.h"

#include "framework/base/Utils.h"
#include "garden/model/FPgameManager.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/GardenResources.h"
#include "platform/services/SDKManager.h"

namespace garden {

FlowerRoomData::FlowerRoomData() {
    ResetPlots();
    for (int plot = 0; plot < PLOTS; ++plot) flowerType[plot] = FPitem::none;
    for (FPitem kind : FlowerKinds()) fruitData[kind] = 0;
}

void FlowerRoomData::ResetPlots() {
    for (int plot = 0; plot < PLOTS; ++plot) {
        landData[plot] = plot < FREE_PLOTS ? LandStatus::noLock : LandStatus::isLock;
        flowerData[plot] = FlowerStatus::none;
    }
}

void FlowerRoomData::ResetRests(int seconds) {
    for (int plot = 0; plot < PLOTS; ++plot) {
        landWaitTime[plot] = seconds;
        unlockMarkStr[plot].reset();
        unlockMark[plot] = DateTimeEx();
        offTimeSpan[plot] = TimeSpanEx();
    }
}

void FlowerRoomManager::Init() {
    constexpr int REST_OF_OLDER_SAVES = 80;
    bool isNew = !Session::Get<Store>().Has(Common::GardenFlowerRoomDataPath);
    // The constructor leaves landWaitTime empty, so empty means that no rests were set for this
    // data yet.
    if (data->landWaitTime.empty()) Change().ResetRests(isNew ? data->waitTime : REST_OF_OLDER_SAVES);
}

const FlowerConsumeData* FlowerRoomManager::StageOf(int plot) const {
    const FlowerData* kind = GardenResources::I().GetFlowerData(GetFlowerType(plot));
    // Status number 1 uses Consume[0]; a number with no entry gives nullptr.
    int index = static_cast<int>(GetFlowerStatus(plot)) - 1;
    return kind && index >= 0 && index < std::ssize(kind->Consume) ? &kind->Consume[index] : nullptr;
}

void FlowerRoomManager::UpdateLandData(int plot, LandStatus status) {
    SDKManager::OnEvent_UMeng("kw_garden", "house_enter", std::to_string(plot));
    Change().landData[plot] = status;
}

int FlowerRoomManager::GetIsLockOne_id() {
    for (int plot = 0; plot < PLOTS; ++plot)
        if (GetLandStatus(plot) == LandStatus::isLock) return plot;
    // Plot 0 can stand for "none", since ResetPlots never locks it.
    return 0;
}

std::optional<int> FlowerRoomManager::PriceOfNextPlot() {
    // The first plot for sale, 3, has price row 1. When all are open this asks for row -2, and a
    // row that isn't found gives no price.
    auto* price = GardenResources::I().GetLandLockData(GetIsLockOne_id() - FREE_PLOTS + 1);
    return price ? std::optional(price->DiamondCost) : std::nullopt;
}

void FlowerRoomManager::Plant(int plot, const FlowerData& kind) {
    FlowerRoomData& plots = Change();
    plots.flowerData[plot] = FlowerStatus::seed;
    plots.flowerType[plot] = kind.ID;
    plots.landWaitTime[plot] = kind.LandCD;
    // Zero makes GetTimeColdTS take up the LandCD just stored instead of the span of the last
    // flower.
    plots.offTimeSpan[plot] = TimeSpanEx();
    ReportCount("plant", NameOf(kind.ID));
    FPgameManager::I().UpdateBackData_Remove(kind.ID, 1);
}

bool FlowerRoomManager::CanFeed(int plot) const {
    auto* stage = StageOf(plot);
    return stage && GetFlowerStatus(plot) < FlowerStatus::bearFruit &&
           FPgameManager::I().GetSeedNum_Back(stage->FertilizerID) >= stage->Value;
}

void FlowerRoomManager::Feed(int plot) {
    if (!CanFeed(plot)) return;
    // Pay before the status rises: StageOf reads the status, so the other order would charge for
    // the next stage.
    FPgameManager::I().UpdateBackData_Remove(StageOf(plot)->FertilizerID, StageOf(plot)->Value);
    Change().flowerData[plot] = static_cast<FlowerStatus>(static_cast<int>(GetFlowerStatus(plot)) + 1);
}

void FlowerRoomManager::Harvest(int plot) {
    if (GetFlowerStatus(plot) != FlowerStatus::bearFruit) return;
    FlowerRoomData& plots = Change();
    plots.flowerData[plot] = FlowerStatus::none;
    plots.unlockMark[plot] = Now();
    plots.unlockMarkStr[plot] = Utils::GetDateTimeStr(Now());
    UpdateLandData(plot, LandStatus::wait);
    // The type is still known here because only flowerData was reset.
    UpdateFruitData(GetFlowerType(plot), 1);
    ReportCount("harvest", NameOf(GetFlowerType(plot)));
}

TimeSpan FlowerRoomManager::GetTimeColdTS(int plot) {
    TimeSpanEx& rest = Change().offTimeSpan[plot];
    // Asking also stores: a LandCD of 60 becomes a span of 60 seconds at the first call, and later
    // changes to landWaitTime have no effect until the span is zero again.
    if (TimeSpan(rest) == TimeSpan()) rest = Utils::ToTimeSpan(Lookup(data->landWaitTime, plot));
    return rest;
}

TimeSpan FlowerRoomManager::RestLeft(int plot) {
    // Gives the time alone; the plot stays on wait until UpdateLandData is called.
    return WaitLeft(Change().unlockMark[plot], Change().unlockMarkStr[plot], GetTimeColdTS(plot));
}

}  // namespace garden
