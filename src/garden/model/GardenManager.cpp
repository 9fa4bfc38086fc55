/*
 * Keeps the player's garden progress: energy that grows back with time, clover with its reward
 * track, and the buildings with their visitors. Changes go through Change() to the saved data, and
 * those to energy or clover also send MSG_Garden_UpdateProperty, on which GardenModule refreshes
 * the counters. Energy isn't counted up by a running timer; it is worked out from the saved mark
 * whenever InitTimmer runs, so time spent away counts as well.
 */
#include "garden/model/GardenManager.h"

#include "doors/Garden.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/player/PropertyManager.h"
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
    // Every building gets an entry, none included, so loops over these maps and lookups in a new
    // save meet each kind.
    for (GardenItemType item : AllFrom(GardenItemType::none, GardenItemType::winter_bridge)) {
        ArchitectureVisitorNumData[item] = 0;
        UnLockArchitectureData[item] = false;
    }
    for (int step = 1; step <= TRACK_STEPS; ++step) DiamondStatusData[step] = DiamondStatus::unLock;
}

// Without a mark this is the present, so the time since it comes out as nothing and no energy is
// credited.
DateTime GardenData::GetAPDTMark() const { return showTimmer() ? Utils::StringToDateTime(*apMarkDT) : Now(); }

void GardenData::SetAPDTMark() {
    if (!showTimmer()) apMarkDT = Utils::GetDateTimeStr(Now());
}

ABTest_Order& GardenManager::ABType_Order() { return Session::Get<OrderMode>().value; }

// ---- energy ----

void GardenManager::AddGardenAp(int value) {
    GardenData& data = Change();
    data.Ap += value;
    if (data.Ap >= GARDENAP_RECOVER_LIMIT) data.apMarkDT.reset();
    PropertyRefresh();
}

void GardenManager::ReduceGardenAp(int value) {
    GardenData& data = Change();
    data.Ap -= value;
    // A mark that is already running stays: going from 40 to 39 starts the wait, going on to 38
    // doesn't restart it.
    if (data.Ap < GARDENAP_RECOVER_LIMIT) data.SetAPDTMark();
    PropertyRefresh();
}

void GardenManager::InitTimmer() {
    GardenData& data = Change();
    if (data.Ap < GARDENAP_RECOVER_LIMIT) data.SetAPDTMark();
    // Whole points only: with 30 energy and a mark 2000 seconds old, 2000 / 900 gives 2. The mark
    // then restarts at the present and the energy becomes 32.
    int64_t grown = (Now() - data.GetAPDTMark()).ticks / POINT.ticks;
    if (grown < 1) return;
    // SetAPDTMark leaves an existing mark alone, so the old one has to be cleared first.
    data.apMarkDT.reset();
    data.SetAPDTMark();
    // Growth stops at the limit: at 38, five grown points add only 2, and AddGardenAp then clears
    // the mark. The lower bound of 0 keeps energy above the limit from being cut.
    AddGardenAp(static_cast<int>(std::min<int64_t>(grown, std::max(0, GARDENAP_RECOVER_LIMIT - data.Ap))));
}

// Needs a mark, as value() throws without one; both callers check showTimmer first.
TimeSpan GardenManager::TimeToNextPoint() { return Utils::TimeLeft(Change().apMarkDT.value(), POINT); }

void GardenManager::OnUpdate() {
    if (clover.HasLanded()) PropertyRefresh();
    if (!data->showTimmer()) return;
    TimeSpan remaining = TimeToNextPoint();
    if (remaining < TimeSpan()) InitTimmer();
    // Listeners get the time measured before the credit, so it is below zero in the frame in which
    // a point falls due.
    ApTimmerCall(remaining);
}

int GardenManager::CalculateAp() {
    if (data->showTimmer() && TimeToNextPoint() < TimeSpan()) InitTimmer();
    return data->Ap;
}

// ---- clover and its track ----

BigNum GardenManager::ShownClover() const {
    BigNum flying = clover.Sum();
    // Clover in flight can be spent already, so the balance may drop below it: with 20 flying and
    // 10 left, this shows 0 and not a negative number.
    return flying < GetCloverNum() ? GetCloverNum() - flying : BigNum();
}

void GardenManager::UserAddClover(BigNum amount) {
    Change().cloverNum += amount;
    PropertyRefresh();
}

Action<> GardenManager::SendClover(BigNum amount) {
    // The flight is registered before the balance grows, because UserAddClover refreshes the
    // counters at once. With 100 owned and 20 sent, the balance is 120 while ShownClover stays at
    // 100 until the landing.
    Action<> landed = clover.Send(amount);
    UserAddClover(amount);
    return landed;
}

void GardenManager::UserReduceClover(BigNum amount) {
    // Takes no more than there is, so the balance can't fall below zero.
    Change().cloverNum -= std::min(amount, GetCloverNum());
    PropertyRefresh();
}

void GardenManager::UpdateDiamondData(int step, DiamondStatus status) {
    ReportUnlock("award", std::to_string(step));
    Change().DiamondStatusData[step] = status;
}

// Only steps still at unLock count, so one that was offered or claimed isn't returned again.
std::vector<DiamondRewardData> GardenManager::NewlyReachedSteps() {
    std::vector<DiamondRewardData> reached;
    for (auto& [id, step] : GardenResources::I().GetDiamondRewardDataPair())
        if (BigNum(step.ExpLimit) <= GetCloverNum() && GetDiamondData(id) == DiamondStatus::unLock) reached.push_back(step);
    return reached;
}

std::vector<DiamondRewardData> GardenManager::OfferReachedSteps() {
    auto reached = NewlyReachedSteps();
    for (auto& step : reached) UpdateDiamondData(step.ID, DiamondStatus::lock_not);
    return reached;
}

void GardenManager::ClaimStep(const DiamondRewardData& step) {
    if (GetDiamondData(step.ID) != DiamondStatus::lock_not) return;
    // The status changes before the diamonds are paid, so a second call for the same step ends at
    // the check above.
    UpdateDiamondData(step.ID, DiamondStatus::lock_can);
    PropertyManager::GiveDiamonds(step.DiamondReward, "garden_clover");
}

// ---- what is built, and who uses it ----

void GardenManager::UpdateUnLockArchitectureData(GardenItemType item, bool built) {
    SDKManager::OnEvent_UMeng("kw_garden", "garden", NameOf(item));
    ReportUnlock("build", NameOf(item));
    Change().UnLockArchitectureData[item] = built;
}

bool GardenManager::AllUnLock(GardenType season) {
    return std::ranges::all_of(ItemsOf(season), [this](GardenItemType item) { return GetLock(item); });
}

void GardenManager::ClearVisitorNum() {
    for (auto& [item, visitors] : Change().ArchitectureVisitorNumData) visitors = 0;
}

std::vector<GardenItemType> GardenManager::GetNooneArchitecture(GardenType season) {
    auto items = ItemsOf(season);
    std::erase_if(items, [this](GardenItemType item) { return !GetLock(item) || GetArchitectureVisitorNum(item) != 0; });
    return items;
}

}  // namespace garden
