#include "store/core/StoreAdverts.h"

#include <fmt/format.h>

#include <algorithm>
#include <climits>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/Common.h"
#include "framework/base/Day.h"
#include "framework/base/Utils.h"
#include "framework/player/UserManager.h"
#include "platform/language/CorvaneSDKTextUtils.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/SDKManager.h"
#include "store/core/Currency.h"
#include "store/core/Listeners.h"
#include "store/core/StoreEvents.h"
#include "store/core/StoreGiftPopManager.h"
#include "store/core/StoreRecords.h"

namespace store {

namespace {

struct Slots {
    Signal<> adDetailRefreshCall, diamondPerReadyCall;
    Signal<const std::string&> diamondPerTimmerCall;
};
Slots& TheSlots() { return Session::Get<Slots>(); }

const PurchasesTokenData& Counts() { return StoreRecords::PurchasesTokenData(); }

struct Placement {
    const char* id;
    const char* label;
    int PurchasesTokenData::* today;
};
Placement PlacementOf(EGoodsType kind) {
    if (kind == EGoodsType::ap) return {"ad_case_stamina", "体力", &PurchasesTokenData::adTimes_ap};
    if (kind == EGoodsType::tip) return {"ad_case_hint", "提示", &PurchasesTokenData::adTimes_tip};
    return {"ad_hotel_diamond", "钻石", &PurchasesTokenData::adTimes};
}

void AttributeMilestones(int watched) {
    for (int every : {5, 10, 8})
        if (watched % every == 0) StoreEvents::Attribute(fmt::format("ad_every_{}", every));
    struct Window {
        int hours;  // since the first start
        int counts[6];
    };
    constexpr Window WINDOWS[] = {{24, {4, 5, 6, 7, 8, 10}}, {48, {6, 7, 8, 10, 12, 15}}, {72, {6, 7, 8, 10, 12, 15}}};
    for (auto& [hours, counts] : WINDOWS)
        if (UserManager::UserData().InTimmerHour(hours) && std::ranges::count(counts, watched))
            StoreEvents::Attribute(fmt::format("ad_{}_in_{}h", watched, hours), true);
}

TimeSpan WaitLeft() {
    std::string mark = Counts().adMarkDTPer.value();
    TimeSpan left = Utils::TimeLeft(mark, Common::DIAMOND_VIDEO_INTERVAL_PER_HOTELRV);
    if (mark != Counts().adMarkDTPer) StoreRecords::ChangePurchases().adMarkDTPer = mark;
    return left;
}

}  // namespace

RewardedAdvert StoreAdverts::AdvertFor(EGoodsType kind, const std::string& place) {
    Placement placement = PlacementOf(kind);
    return {fmt::format("{}_{}", placement.label, place), placement.id, std::string("adjust_") + placement.id};
}

RewardedAdvert StoreAdverts::AdvertInStore(EGoodsType kind, bool mainStore) {
    return AdvertFor(kind, mainStore ? "商店界面" : "商店界面,弹窗");
}

void StoreAdverts::PayAdvert(EGoodsType kind, int amount, GoodsEnum shownAs, std::optional<std::string> position) {
    Placement placement = PlacementOf(kind);
    PurchasesTokenData& counts = StoreRecords::ChangePurchases();
    ++(counts.*placement.today);
    if (kind == EGoodsType::diamond) {
        ++counts.adAllTimes;
        counts.SetAdDTMarkPer();
    }
    if (kind != EGoodsType::ap) TheSlots().adDetailRefreshCall();
    const Currency& currency = *Currency::Of(kind);
    currency.Add(amount, "ad");
    currency.Pop(amount, shownAs);
    ProfitReport{placement.id, {}, std::move(position)}.Gained({{currency.reward, amount}});
}

void StoreAdverts::RegisterAdDetailRefreshCall(Action<> listener) {
    Register(TheSlots().adDetailRefreshCall, listener);
    listener();
}
void StoreAdverts::UnRegisterAdDetailRefreshCall(const Action<>& listener) { UnRegister(TheSlots().adDetailRefreshCall, listener); }

bool StoreAdverts::HotelRVFreeFlag() { return ABTestManager::Hotel_RES() && Counts().adTimes < 1; }

void StoreAdverts::ClaimFreeDiamonds(int amount) {
    if (!HotelRVFreeFlag()) return;
    ++StoreRecords::ChangePurchases().adTimes;
    TheSlots().adDetailRefreshCall();
    const Currency& diamonds = *Currency::Of(EGoodsType::diamond);
    diamonds.Add(amount, "free");
    diamonds.Pop(amount);
}

void StoreAdverts::AddDailyADTimes() {
    PurchasesTokenData& counts = StoreRecords::ChangePurchases();
    ++counts.ADTIMES_ALL_DEILY;
    if (counts.ADTIMES_ALL < INT_MAX) ++counts.ADTIMES_ALL;
    counts.SetAdDTMark();
    AttributeMilestones(counts.ADTIMES_ALL);
}

void StoreAdverts::CheckDaily() {
    Today today = Counts().adMarkDT ? TodayAgainst(Counts().GetAdDTMark()) : Today::later;
    if (today == Today::same) return;
    PurchasesTokenData& counts = StoreRecords::ChangePurchases();
    counts.SetAdDTMark();
    if (today == Today::earlier) return;
    counts.showStoreMark = counts.delayGift = false;
    counts.adTimes = counts.adTimes_ap = counts.adTimes_tip = counts.ADTIMES_ALL_DEILY = 0;
    counts.ClearAdDTMarkPer();
    StoreGiftPopManager::I().ResetDaily();
}

// ---- adverts for diamonds: so many a day ----

bool StoreAdverts::DiamondsUsedUp() { return Counts().adTimes >= Common::ADTIMES_PER_DAY; }

std::string StoreAdverts::WithDiamondCount(const std::string& label) {
    const char* format = UserManager::RTL() ? Common::ADTIMES_PER_DAY_FORMAT_AR : Common::ADTIMES_PER_DAY_FORMAT;
    return CorvaneSDKTextUtils::Format(format, {label, Counts().adTimes, Common::ADTIMES_PER_DAY});
}

std::string StoreAdverts::TimeToNewDay() {
    CheckDaily();
    TimeSpan left = Counts().GetAdDTMark() + Common::DIAMOND_VIDEO_INTERVAL - Session::Get<Clock>().Now();
    return Utils::ToStringFormat(left, Common::DT_FORMAT_HOUR);
}

// ---- the wait between two of them ----

bool StoreAdverts::DiamondPerLimit() { return Counts().adMarkDTPer && WaitLeft().ticks > 0; }

void StoreAdverts::OnUpdate() {
    if (!Counts().adMarkDTPer) return;
    if (DiamondPerLimit()) return TheSlots().diamondPerTimmerCall(Utils::ToStringFormat(WaitLeft(), Common::DT_FORMAT_HOUR));
    StoreRecords::ChangePurchases().ClearAdDTMarkPer();
    TheSlots().diamondPerReadyCall();
    SDKManager::InvokeIncentiveListener();
}

void StoreAdverts::AddDiamondPerTimmerAction(Action<const std::string&> listener) { Register(TheSlots().diamondPerTimmerCall, listener); }
void StoreAdverts::RemoveDiamondPerTimmerAction(const Action<const std::string&>& listener) {
    TheSlots().diamondPerTimmerCall.Remove(listener);
}
void StoreAdverts::AddDiamondPerReadyAction(Action<> listener) { Register(TheSlots().diamondPerReadyCall, listener); }
void StoreAdverts::RemoveDiamondPerReadyAction(const Action<>& listener) { TheSlots().diamondPerReadyCall.Remove(listener); }

}  // namespace store
