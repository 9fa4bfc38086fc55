/*
 * Records steps towards hiring a waiter, whether paid by diamonds, coins or an advert or given by
 * the tutorial, and reports them. Each way in ends in StartShift, which updates and saves the
 * waiter's record; all but the diamond one get there through Step.
 */
#include "hotel/screens/staff/Hiring.h"

#include <fmt/format.h>

#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/UserManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/house/simulation/Reports.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"
#include "platform/services/RewardedAdvert.h"
#include "platform/services/SDKManager.h"
#include "platform/services/Settings.h"

namespace hotel {

namespace {

constexpr const char *PLACE = "招募服务员", *RECRUIT_KEY = "recruit_waiter";

RewardedAdvert Advert() { return {PLACE, "ad_hotel_servicer", "adjust_ad_hotel_waiter"}; }

WaiterSaveDataInfo& RecordOf(const WaiterData& waiter) { return *HotelDataManager::I().GetWaiterSaveDataInfo(waiter.id); }

void ReportEarlyHire() {
    if (UserManager::UserData().InTimmerHour(24)) SDKManager::OnEvent_Adjust(Settings::Get("adjust_hotel_waiter_early"), true);
}

}  // namespace

void Hiring::Offered() {
    Advert().Offered();
    SDKManager::InvokeIncentiveListener();
}

bool Hiring::IsOwned(int id) { return Contains(HotelDataManager::I().WaiterSaveData().owned, id); }

// Counts a step unless the hire is for good. With adMax at 3, the third step lists the waiter as
// owned, provided listsOwned is on. The record is saved last, so that the count and the time mark
// are both in it.
void Hiring::StartShift(bool forGood) const {
    WaiterSaveDataInfo& record = RecordOf(*waiter);
    if (!forGood) ++record.adTimes;
    if (listsOwned && (forGood || record.adTimes >= waiter->adMax)) HotelDataManager::I().HasWaiter(waiter->id);
    record.SetDTMark();
    HotelDataManager::I().SaveWaiterSaveData();
    EventManager::WaiterCountAdd(1);
}

// Takes no diamonds itself: the caller must have charged the cost already.
void Hiring::PaidDiamonds(int cost) const {
    constexpr int REPORTED_FOR_GOOD = 10;
    // Read before StartShift, which may raise the count.
    int before = RecordOf(*waiter).adTimes;
    // A waiter with a restTime below 1 is hired for good by a single payment, without counting a
    // step.
    bool forGood = listsOwned && waiter->restTime < 1;
    StartShift(forGood);

    std::string id = std::to_string(waiter->id);
    SDKManager::OnEvent_UMeng("kw_diamond_detail", "other_detail", PLACE);
    SDKManager::OnEvent_Depth_FloorData(
        {"waiter", {}, id, {}, before, forGood ? REPORTED_FOR_GOOD : before + 1, fmt::format("Diamonds:{}", cost)});
    ReportSpent(LevelRewardType::diamond, std::to_string(cost), "waiter", id);
    SDKManager::OnEvent_Qv_FloorData(RECRUIT_KEY, id, "Diamonds");
    SDKManager::OnEventQv_ProfitData("use", RECRUIT_KEY, {.diamonds = cost});
}

void Hiring::Step(std::optional<std::string> source) const {
    StartShift(false);
    int steps = RecordOf(*waiter).adTimes;
    std::string id = std::to_string(waiter->id);
    SDKManager::OnEvent_UMeng("kw_game_hotel_service", "service", fmt::format("{}_{}", id, steps));
    // StartShift has already counted this step, so the value before it is steps - 1.
    SDKManager::OnEvent_Depth_FloorData({"waiter", {}, id, {}, steps - 1, steps, source});
    SDKManager::OnEvent_Qv_FloorData(RECRUIT_KEY, id, source.value_or(""));
}

void Hiring::ForAdvert(const Object* screen) const {
    // The lambda holds a copy of this Hiring, because the advert may end after the caller's own
    // object is gone.
    Advert().Watch({screen, [hiring = *this] {
        hiring.Step("incentive");
        ReportEarlyHire();
    }});
}

void Hiring::InGuide() const {
    Step("tutorial");
    ReportEarlyHire();
}

void Hiring::ForCoins(int cost) const {
    // Too few coins end the call here, before a step is recorded.
    if (PropertyManager::UserGetProfit() < BigNum(cost)) return UIPanelManager::I().ShowTips(I18n::GetText("Hotel_text_nomoney"));
    Step("coins");
    PropertyManager::UserReduceProfit(cost);
}

}  // namespace hotel
