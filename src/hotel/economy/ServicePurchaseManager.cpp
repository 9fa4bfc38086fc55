#include "hotel/economy/ServicePurchaseManager.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

using namespace HotelCommon;

namespace {

constexpr float ROUND = SPEED_UNIT_SECOND, LEG = ROUND / TIME_LIMT_COUNT_MAX_PER_TASK;
constexpr float SAVE_EVERY = 5;
constexpr int SCARCE_KINDS = 3, SCARCE_ROUNDS = 5;  // a speed-up's first rounds bring the kinds that the player has least of

std::shared_ptr<ServicePurchaseData> CurrentRow() {
    return HotelResources::I().GetServicePurchaseDataByStarLv(PropertyManager::UserStarLv());
}
TimeSpan SpeedUpTime(bool adFlag) { return adFlag ? PURCHASE_SP_UP_TIME_Third : PURCHASE_SP_UP_TIME; }
std::string DrawItem(const ServicePurchaseData& row) { return Utils::GetRandomByWeight(row.itemID, row.itemWeight); }
bool IsOver(const ServiceCarTimeLine& round) { return round.index < 0 || round.index >= std::ssize(round.infos); }

// What the cars of older versions held, or else what a new player begins with.
ServiceCounts FirstStock() {
    ServiceCounts stock;
    for (const char* key : {ServicePurchaseSaveDataPath_Normal, ServicePurchaseSaveDataPath_Terror})
        for (auto older = FileUtils::ReadOrNew<ServicePurchaseSaveData>(key); auto& [id, count] : older.serviceCountPair)
            stock[id] += count;
    if (stock.empty())
        for (auto& [id, service] : HotelResources::I().GetServiceDataPair()) stock[id] = service->initialNum;
    return stock;
}

}  // namespace

void ServicePurchaseManager::Ready() {
    exitTimmer = 0;
    auto row = CurrentRow();
    caughtUp_ = bool(row);
    if (row) OffLine(*row);
}

void ServicePurchaseManager::OnStart() {
    if (!caughtUp_) Ready();  // somebody asked for the stock before the hotel was loaded
}

void ServicePurchaseManager::SaveData(bool resetTimmer) {
    if (resetTimmer) {
        car_.Get().exitMarkDT.Set();
        exitTimmer = 0;
    }
    car_.Save();
    stock_.Save();
}

// ---- the stock ----

AllServiceSaveData& ServicePurchaseManager::AllServiceSaveData() {
    auto& stock = stock_.Get();
    if (stock.serviceCountPair.empty()) stock.serviceCountPair = FirstStock();
    return stock;
}

int ServicePurchaseManager::GetServiceCount(const std::string& key) { return Lookup(AllServiceSaveData().serviceCountPair, key); }

void ServicePurchaseManager::ServiceModified(bool add, const std::string& key, bool refreshUI, int value, bool save) {
    int& count = AllServiceSaveData().serviceCountPair[key];
    count = add ? count + value : std::max(0, count - value);
    if (refreshUI) {
        HotelManagers::I().serviceCountChanged(key);
        UIPanelManager::I().Notification(Service_updateOptionWithID, key);
    }
    if (save) SaveData(true);
}

// ---- the car ----

int ServicePurchaseManager::GetCacheCount() {
    int items = 0;
    for (auto& [id, count] : car_.Get().ServiceCacheCountPair()) items += count;
    return items;
}

void ServicePurchaseManager::ServiceCacheModified(bool add, const std::string& key) {
    int& count = car_.Get().ServiceCacheCountPair()[key];
    count = add ? count + 1 : std::max(0, count - 1);
}

bool ServicePurchaseManager::CarClear(bool tut) {
    if (GetCacheCount() < 1) return false;
    auto& car = car_.Get();
    ServiceCounts items = std::exchange(car.ServiceCacheCountPair(), {});
    BigNum coins = std::exchange(car.CoinCache, {});
    for (auto& [id, count] : items) ServiceModified(true, id, true, count, false);
    if (!coins.IsZero()) PropertyManager::UserAddProfit(coins, true);
    SaveData(true);
    UIPanelManager::I().ShowPanel(SERVICE_REWARD_PANEL, coins, items, tut, false);
    return true;
}

void ServicePurchaseManager::SpeedUp(bool adFlag) {
    auto& car = car_.Get();
    minPool.clear();
    car.spUpFlag = 0;
    car.adFlag = adFlag;
    car.spUpMarkDT.Set();
    SaveData(true);
}

TimeSpan ServicePurchaseManager::SpeedUpLeft() {
    auto& car = car_.Get();
    if (car.spUpMarkDT.empty()) return {};
    return car.spUpMarkDT.Left(SpeedUpTime(car.adFlag));
}

int ServicePurchaseManager::GetFutureServiceData(bool adFlag) const {
    auto row = CurrentRow();
    return row ? static_cast<int>(SpeedUpTime(adFlag).TotalSeconds() * row->onlineSpeed * SPEED_UP_MULTI() * row->speedUp / ROUND) : 0;
}

void ServicePurchaseManager::AddPurchaseListener(Action<const Deliveries&> got, Action<const ServiceCarTimeLine&> visible) {
    RemovePurchaseListener(got, visible);
    if (got) serviceGotListener.Add(got);
    if (visible) serviceVisibleListener.Add(visible);
}

void ServicePurchaseManager::RemovePurchaseListener(Action<const Deliveries&> got, Action<const ServiceCarTimeLine&> visible) {
    serviceGotListener.Remove(got);
    serviceVisibleListener.Remove(visible);
}

void ServicePurchaseManager::OnUpdate() {
    auto& car = car_.Get();
    auto row = CurrentRow();
    TimeSpan left = SpeedUpLeft();
    bool spedUp = left > TimeSpan();
    if (!spedUp) {
        car.spUpMarkDT.clear();
        car.adFlag = false;
    } else if (row && minPool.empty()) {
        SetMinPool(*row);
    }
    if (!speedUpTimmer.IsEmpty()) speedUpTimmer(spedUp, spedUp ? Utils::ToStringFormat(left, Common::DT_FORMAT_MINUTE) : "");

    bool changed = row && Drive(*row, spedUp);
    exitTimmer += Session::Get<Clock>().Delta();
    if (changed || exitTimmer >= SAVE_EVERY) SaveData(true);
}

// One frame's way. True when there is something to save.
bool ServicePurchaseManager::Drive(const ServicePurchaseData& row, bool spedUp) {
    auto& car = car_.Get();
    bool begun = !car.CurTimeLine;
    if (begun) BeginRound(row, spedUp);
    auto round = car.CurTimeLine;
    if (spedUp || !IsFull(row))
        round->timmer += Session::Get<Clock>().RealDelta() * row.onlineSpeed * SPEED_UP_MULTI() * (spedUp ? row.speedUp : 1);

    gotTLInfos.clear();
    while (!IsOver(*round) && round->infos.at(round->index).time <= round->timmer) {
        gotTLInfos.push_back(round->infos[round->index]);
        Deliver(*round);
    }
    serviceGotListener(gotTLInfos);
    serviceVisibleListener(*round);
    if (IsOver(*round)) car.CurTimeLine = nullptr;
    return begun || !gotTLInfos.empty();
}

void ServicePurchaseManager::BeginRound(const ServicePurchaseData& row, bool spedUp) {
    auto& car = car_.Get();
    bool scarce = spedUp && car.spUpFlag < SCARCE_ROUNDS && !minPool.empty();
    car.spUpFlag += scarce;
    std::string item = scarce ? minPool[Session::Get<Random>().Range(0, static_cast<int>(minPool.size()))] : DrawItem(row);
    car.CurTimeLine = std::make_shared<ServiceCarTimeLine>();
    car.CurTimeLine->infos = {{"", row.coin, LEG}, {"", row.coin, 2 * LEG}, {item, 0, ROUND}};
}

void ServicePurchaseManager::Deliver(ServiceCarTimeLine& round) {
    const ServiceCarTimeLineInfo& delivery = round.infos.at(round.index++);
    if (delivery.key.empty()) car_.Get().CoinCache += delivery.coinCount;
    else ServiceCacheModified(true, delivery.key);
}

void ServicePurchaseManager::SetMinPool(const ServicePurchaseData& row) {
    minPool = row.itemID;
    std::ranges::stable_sort(minPool, {}, [this](auto& id) { return GetServiceCount(id); });
    if (minPool.size() > SCARCE_KINDS) minPool.resize(SCARCE_KINDS);
}

void ServicePurchaseManager::OffLine(const ServicePurchaseData& row) {
    auto& car = car_.Get();
    if (car.exitMarkDT.empty() || IsFull(row)) return;
    TimeSpan away = std::max(Now() - car.exitMarkDT.Get(), TimeSpan()), sped;
    if (!car.spUpMarkDT.empty()) {
        TimeSpan whole = SpeedUpTime(car.adFlag);
        sped = std::clamp(car.spUpMarkDT.Get() + whole - car.exitMarkDT.Get(), TimeSpan(), std::min(away, whole));
    }
    double progress = row.offlineSpeed * SPEED_UP_MULTI() * (sped.TotalSeconds() * row.speedUp + (away - sped).TotalSeconds());

    // A round that lacks only its item isn't continued: the next one takes its place.
    if (auto round = car.CurTimeLine; round && round->index < std::ssize(round->infos) - 1) {
        progress += round->timmer;
        DriveAway(row, *round, progress);
        progress = IsOver(*round) ? progress - ROUND : 0;
    }
    for (; progress >= ROUND && !IsFull(row); progress -= ROUND) {
        car.CoinCache += 2 * row.coin;
        ServiceCacheModified(true, DrawItem(row));
    }
    if (progress > 0 && !IsFull(row)) {
        BeginRound(row, false);
        DriveAway(row, *car.CurTimeLine, progress);
    }
    SaveData(true);
}

void ServicePurchaseManager::DriveAway(const ServicePurchaseData& row, ServiceCarTimeLine& round, double progress) {
    while (!IsOver(round) && !IsFull(row) && round.infos.at(round.index).time <= progress) Deliver(round);
    round.timmer = IsFull(row) ? round.index * LEG : static_cast<float>(progress);
    if (IsOver(round)) car_.Get().CurTimeLine = nullptr;
}

}  // namespace hotel
