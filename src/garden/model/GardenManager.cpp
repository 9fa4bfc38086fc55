#include "garden/model/GardenManager.h"

#include "doors/Garden.h"
#include "framework/base/Common.h"
#include "framework/base/FileUtils.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/GardenResources.h"
#include "platform/services/SDKManager.h"

namespace garden {

namespace {
constexpr int TRACK_STEPS = 9;
constexpr TimeSpan POINT{GARDENAP_RECOVER_TIMECOLD * TimeSpan::SECOND};

struct OrderMode {  // outlives the manager
    ABTest_Order value = ABTest_Order::notOrder;
};

void PropertyRefresh() { ModuleManager::I().Notification(MSG_Garden_UpdateProperty); }
}  // namespace

GardenData::GardenData() {
    for (GardenItemType item : AllFrom(GardenItemType::none, GardenItemType::winter_bridge)) {
        ArchitectureVisitorNumData[item] = 0;
        UnLockArchitectureData[item] = false;
    }
    for (int step = 1; step <= TRACK_STEPS; ++step) DiamondStatusData[step] = DiamondStatus::unLock;
}

DateTime GardenData::GetAPDTMark() const { return showTimmer() ? Utils::StringToDateTime(*apMarkDT) : Now(); }

void GardenData::SetAPDTMark() {
    if (!showTimmer()) apMarkDT = Utils::GetDateTimeStr(Now());
}

void GardenManager::Init() { data = FileUtils::ReadOrNew<GardenData>(Common::GardenDataPath); }
void GardenManager::SaveData() { FileUtils::SaveData(Common::GardenDataPath, data); }
ABTest_Order& GardenManager::ABType_Order() { return Session::Get<OrderMode>().value; }

void GardenManager::Changed(bool save) {
    PropertyRefresh();
    if (save) SaveData();
}

// ---- energy ----

void GardenManager::AddGardenAp(int value) {
    data.Ap += value;
    if (data.Ap >= GARDENAP_RECOVER_LIMIT) data.apMarkDT.reset();
    Changed();
}

void GardenManager::ReduceGardenAp(int value) {
    data.Ap -= value;
    if (data.Ap < GARDENAP_RECOVER_LIMIT) data.SetAPDTMark();
    Changed();
}

void GardenManager::InitTimmer() {
    if (data.Ap < GARDENAP_RECOVER_LIMIT) {
        data.SetAPDTMark();
        SaveData();
    }
    int64_t grown = (Now() - data.GetAPDTMark()).ticks / POINT.ticks;
    if (grown < 1) return;
    data.apMarkDT.reset();
    data.SetAPDTMark();
    AddGardenAp(static_cast<int>(std::min<int64_t>(grown, std::max(0, GARDENAP_RECOVER_LIMIT - data.Ap))));
}

TimeSpan GardenManager::TimeToNextPoint() { return Utils::TimeLeft(data.apMarkDT.value(), POINT); }

void GardenManager::CreditPoint() {
    data.apMarkDT.reset();
    if (++data.Ap < GARDENAP_RECOVER_LIMIT) data.SetAPDTMark();
    SaveData();
}

void GardenManager::OnUpdate() {
    if (!data.showTimmer()) return;
    TimeSpan remaining = TimeToNextPoint();
    if (remaining < TimeSpan()) {
        CreditPoint();
        PropertyRefresh();
    }
    ApTimmerCall(remaining);
}

int GardenManager::CalculateAp() {
    if (data.showTimmer() && TimeToNextPoint() < TimeSpan()) CreditPoint();
    return data.Ap;
}

// ---- clover and its track ----

void GardenManager::UserAddClover(BigNum amount, bool save) {
    data.cloverNum += amount;
    Changed(save);
}

void GardenManager::UserReduceClover(BigNum amount, bool save) {
    data.cloverNum -= std::min(amount, data.cloverNum);
    Changed(save);
}

void GardenManager::UpdateDiamondData(int step, DiamondStatus status) {
    ReportUnlock("award", std::to_string(step));
    data.DiamondStatusData[step] = status;
    SaveData();
}

std::vector<DiamondRewardData> GardenManager::NewlyReachedSteps() {
    std::vector<DiamondRewardData> reached;
    for (auto& [id, step] : GardenResources::I().GetDiamondRewardDataPair())
        if (BigNum(step.ExpLimit) <= data.cloverNum && GetDiamondData(id) == DiamondStatus::unLock) reached.push_back(step);
    return reached;
}

std::vector<DiamondRewardData> GardenManager::OfferReachedSteps() {
    auto reached = NewlyReachedSteps();
    for (auto& step : reached) UpdateDiamondData(step.ID, DiamondStatus::lock_not);
    return reached;
}

void GardenManager::ClaimStep(const DiamondRewardData& step) {
    if (GetDiamondData(step.ID) != DiamondStatus::lock_not) return;
    UpdateDiamondData(step.ID, DiamondStatus::lock_can);
    PayDiamonds(step.DiamondReward, "garden_clover");
}

// ---- what is built, and who uses it ----

void GardenManager::UpdateUnLockArchitectureData(GardenItemType item, bool built) {
    SDKManager::OnEvent_UMeng("kw_garden", "garden", NameOf(item));
    ReportUnlock("build", NameOf(item));
    data.UnLockArchitectureData[item] = built;
    SaveData();
}

bool GardenManager::AllUnLock(GardenType season) {
    return std::ranges::all_of(ItemsOf(season), [this](GardenItemType item) { return GetLock(item); });
}

void GardenManager::UpdateArchitectureVisitorNumData(GardenItemType item, int visitors) {
    data.ArchitectureVisitorNumData[item] = visitors;
    SaveData();
}

void GardenManager::ClearVisitorNum() {
    for (auto& [item, visitors] : data.ArchitectureVisitorNumData) visitors = 0;
    SaveData();
}

std::vector<GardenItemType> GardenManager::GetNooneArchitecture(GardenType season) {
    auto items = ItemsOf(season);
    std::erase_if(items, [this](GardenItemType item) { return !GetLock(item) || GetArchitectureVisitorNum(item) != 0; });
    return items;
}

void GardenManager::UpdateCurrentGardenType(GardenType season) {
    data.currentGardenType = season;
    SaveData();
}

}  // namespace garden
