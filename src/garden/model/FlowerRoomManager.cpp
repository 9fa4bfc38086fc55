#include "garden/model/FlowerRoomManager.h"

#include "framework/base/Common.h"
#include "framework/base/FileUtils.h"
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
    auto saved = FileUtils::ReadData<FlowerRoomData>(Common::GardenFlowerRoomDataPath);
    if (saved) data = *saved;
    if (data.landWaitTime.empty()) data.ResetRests(saved ? REST_OF_OLDER_SAVES : data.waitTime);
}

void FlowerRoomManager::SaveData() { FileUtils::SaveData(Common::GardenFlowerRoomDataPath, data); }

const FlowerConsumeData* FlowerRoomManager::StageOf(int plot) {
    const FlowerData* kind = GardenResources::I().GetFlowerData(GetFlowerType(plot));
    int index = static_cast<int>(GetFlowerStatus(plot)) - 1;
    return kind && index >= 0 && index < std::ssize(kind->Consume) ? &kind->Consume[index] : nullptr;
}

void FlowerRoomManager::UpdateLandData(int plot, LandStatus status) {
    SDKManager::OnEvent_UMeng("kw_garden", "house_enter", std::to_string(plot));
    data.landData[plot] = status;
    SaveData();
}

int FlowerRoomManager::GetIsLockOne_id() {
    for (int plot = 0; plot < PLOTS; ++plot)
        if (GetLandStatus(plot) == LandStatus::isLock) return plot;
    return 0;
}

std::optional<int> FlowerRoomManager::PriceOfNextPlot() {
    auto* price = GardenResources::I().GetLandLockData(GetIsLockOne_id() - FREE_PLOTS + 1);
    return price ? std::optional(price->DiamondCost) : std::nullopt;
}

void FlowerRoomManager::Plant(int plot, const FlowerData& kind) {
    data.flowerData[plot] = FlowerStatus::seed;
    data.flowerType[plot] = kind.ID;
    data.landWaitTime[plot] = kind.LandCD;
    data.offTimeSpan[plot] = TimeSpanEx();
    SaveData();
    ReportCount("plant", NameOf(kind.ID));
    FPgameManager::I().UpdateBackData_Remove(kind.ID, 1);
}

bool FlowerRoomManager::CanFeed(int plot) {
    auto* stage = StageOf(plot);
    return stage && GetFlowerStatus(plot) < FlowerStatus::bearFruit &&
           FPgameManager::I().GetSeedNum_Back(stage->FertilizerID) >= stage->Value;
}

void FlowerRoomManager::Feed(int plot) {
    if (!CanFeed(plot)) return;
    FPgameManager::I().UpdateBackData_Remove(StageOf(plot)->FertilizerID, StageOf(plot)->Value);
    data.flowerData[plot] = static_cast<FlowerStatus>(static_cast<int>(GetFlowerStatus(plot)) + 1);
    SaveData();
}

void FlowerRoomManager::Harvest(int plot) {
    if (GetFlowerStatus(plot) != FlowerStatus::bearFruit) return;
    data.flowerData[plot] = FlowerStatus::none;
    data.unlockMark[plot] = Now();
    data.unlockMarkStr[plot] = Utils::GetDateTimeStr(Now());
    UpdateLandData(plot, LandStatus::wait);
    UpdateFruitData(GetFlowerType(plot), 1);
    ReportCount("harvest", NameOf(GetFlowerType(plot)));
}

TimeSpan FlowerRoomManager::GetTimeColdTS(int plot) {
    TimeSpanEx& rest = data.offTimeSpan[plot];
    if (TimeSpan(rest) == TimeSpan()) rest = Utils::ToTimeSpan(data.landWaitTime[plot]);
    return rest;
}

TimeSpan FlowerRoomManager::RestLeft(int plot) { return WaitLeft(data.unlockMark[plot], data.unlockMarkStr[plot], GetTimeColdTS(plot)); }

int FlowerRoomManager::GetFruitNum(FPitem kind) const {
    auto* count = data.fruitData.Get(kind);
    return count ? *count : 0;
}

void FlowerRoomManager::UpdateFruitData(FPitem kind, int change) {
    data.fruitData[kind] += change;
    SaveData();
}

}  // namespace garden
