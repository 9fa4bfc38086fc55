/*
 * Runs a delivery car in rounds: each brings coins twice and then one item, which wait in the car
 * until CarClear moves them to the player. OnUpdate moves the current round on frame by frame,
 * while OffLine works out in one go what the time since exitMarkDT has brought. That mark links
 * the two: ChangeCar renews it during play, so OffLine must read it before anything else changes
 * the car. A speed-up multiplies the progress and steers its first rounds to scarce items through
 * minPool.
 */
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

// Both are measured in progress, not in real seconds, since the speeds of the table row multiply
// the time that passes.
constexpr float ROUND = SPEED_UNIT_SECOND, LEG = ROUND / TIME_LIMT_COUNT_MAX_PER_TASK;
constexpr float SAVE_EVERY = 5;
constexpr int SCARCE_KINDS = 3, SCARCE_ROUNDS = 5;  // a speed-up's first rounds bring the kinds that the player has least of

std::shared_ptr<ServicePurchaseData> CurrentRow() {
    // Callers must allow for null, when no row fits the star level.
    return HotelResources::I().GetServicePurchaseDataByStarLv(PropertyManager::UserStarLv());
}
TimeSpan SpeedUpTime(bool adFlag) { return adFlag ? PURCHASE_SP_UP_TIME_Third : PURCHASE_SP_UP_TIME; }
std::string DrawItem(const ServicePurchaseData& row) { return Utils::GetRandomByWeight(row.itemID, row.itemWeight); }
// A negative index counts as over too, which keeps it away from infos.at().
bool IsOver(const ServiceCarTimeLine& round) { return round.index < 0 || round.index >= std::ssize(round.infos); }

// What the cars of older versions held, or else what a new player begins with.
ServiceCounts FirstStock() {
    ServiceCounts stock;
    // Both older saves are added together: 3 of a kind in one and 2 in the other make 5. An entry
    // with a count of 0 is enough to rule out the beginner's stock below.
    for (const char* key : {ServicePurchaseSaveDataPath_Normal, ServicePurchaseSaveDataPath_Terror})
        for (auto older = FileUtils::ReadOrNew<ServicePurchaseSaveData>(key); auto& [id, count] : older.serviceCountPair)
            stock[id] += count;
    if (stock.empty())
        for (auto& [id, service] : HotelResources::I().GetServiceDataPair()) stock[id] = service->initialNum;
    return stock;
}

}  // namespace

void ServicePurchaseManager::Ready() {
    auto row = CurrentRow();
    // Without a row nothing is worked out, and the flag stays false so that OnStart tries again.
    caughtUp_ = bool(row);
    if (row) OffLine(*row);
}

void ServicePurchaseManager::OnStart() {
    if (!caughtUp_) Ready();  // somebody asked for the stock before the hotel was loaded
}

// The car drives on while the device sleeps with the hotel open. After a shorter nap its round simply goes on.
void ServicePurchaseManager::WakeUp() {
    constexpr TimeSpan NAP{60 * TimeSpan::SECOND};
    // OnUpdate renews this mark every few seconds through ChangeCar, so a gap longer than NAP
    // means that no frames ran.
    const auto& lastSeen = PurchaseSaveData->exitMarkDT;
    if (!lastSeen.empty() && Now() - lastSeen.Get() > NAP) Ready();
}

// For changes made while the car is being driven: it moves the mark to now and restarts the wait
// for the next regular save.
ServicePurchaseSaveData& ServicePurchaseManager::ChangeCar() {
    auto& car = PurchaseSaveData.Change();
    car.exitMarkDT.Set();
    unsaved = 0;
    return car;
}

// ---- the stock ----

const ServiceCounts& ServicePurchaseManager::Stock() {
    // If the tables give nothing yet, the stock stays empty and the next call tries again.
    if (stock_->serviceCountPair.empty()) stock_.Change().serviceCountPair = FirstStock();
    return stock_->serviceCountPair;
}

int ServicePurchaseManager::GetServiceCount(const std::string& key) { return Lookup(Stock(), key); }

void ServicePurchaseManager::ServiceModified(bool add, const std::string& key, bool refreshUI, int value) {
    // Fills an empty stock first. Otherwise the new key below would make it non-empty, and
    // FirstStock would never be used.
    Stock();
    int& count = stock_.Change().serviceCountPair[key];
    // Taking away stops at zero: 3 less 5 leaves 0.
    count = add ? count + value : std::max(0, count - value);
    if (refreshUI) {
        HotelManagers::I().serviceCountChanged(key);
        UIPanelManager::I().Notification(Service_updateOptionWithID, key);
    }
}

// ---- the car ----

int ServicePurchaseManager::GetCacheCount() {
    int items = 0;
    if (!PurchaseSaveData->serviceCacheCountPair) PurchaseSaveData.Change().ServiceCacheCountPair();
    for (auto& [id, count] : *PurchaseSaveData->serviceCacheCountPair) items += count;
    return items;
}

void ServicePurchaseManager::ServiceCacheModified(bool add, const std::string& key) {
    int& count = PurchaseSaveData.Change().ServiceCacheCountPair()[key];
    count = add ? count + 1 : std::max(0, count - 1);
}

bool ServicePurchaseManager::CarClear(bool tut) {
    // Only items count here, so a car that holds nothing but coins isn't emptied yet.
    if (GetCacheCount() < 1) return false;
    auto& car = ChangeCar();
    // The goods leave the car before they are handed out, so whatever the notifications below set
    // off finds it already empty.
    ServiceCounts items = std::exchange(car.ServiceCacheCountPair(), {});
    BigNum coins = std::exchange(car.CoinCache, {});
    for (auto& [id, count] : items) ServiceModified(true, id, true, count);
    if (!coins.IsZero()) PropertyManager::UserAddProfit(coins);
    UIPanelManager::I().ShowPanel(SERVICE_REWARD_PANEL, coins, items, tut, false);
    return true;
}

// Starts the time anew, even while a speed-up is running; nothing is added to the old one. The
// emptied pool makes the next OnUpdate choose the scarce kinds from the stock of that moment.
void ServicePurchaseManager::SpeedUp(bool adFlag) {
    auto& car = ChangeCar();
    minPool.clear();
    car.spUpFlag = 0;
    car.adFlag = adFlag;
    car.spUpMarkDT.Set();
}

TimeSpan ServicePurchaseManager::SpeedUpLeft() {
    if (PurchaseSaveData->spUpMarkDT.empty()) return {};
    return PurchaseSaveData->spUpMarkDT.Left(SpeedUpTime(PurchaseSaveData->adFlag));
}

int ServicePurchaseManager::GetFutureServiceData(bool adFlag) const {
    auto row = CurrentRow();
    // Progress divided by ROUND gives rounds, and each round brings one item; a part of a round is
    // cut off, so 7.9 gives 7. A car that fills up isn't considered.
    return row ? static_cast<int>(SpeedUpTime(adFlag).TotalSeconds() * row->onlineSpeed * SPEED_UP_MULTI() * row->speedUp / ROUND) : 0;
}

void ServicePurchaseManager::AddPurchaseListener(Action<const Deliveries&> got, Action<const ServiceCarTimeLine&> visible) {
    // Taking the pair off first keeps a repeated call from registering it twice.
    RemovePurchaseListener(got, visible);
    if (got) serviceGotListener.Add(got);
    if (visible) serviceVisibleListener.Add(visible);
}

void ServicePurchaseManager::RemovePurchaseListener(Action<const Deliveries&> got, Action<const ServiceCarTimeLine&> visible) {
    serviceGotListener.Remove(got);
    serviceVisibleListener.Remove(visible);
}

void ServicePurchaseManager::OnUpdate() {
    // Must come before any ChangeCar of this frame, which would move the mark and lose the time
    // away.
    WakeUp();
    auto row = CurrentRow();
    TimeSpan left = SpeedUpLeft();
    bool spedUp = left > TimeSpan();
    // The speed-up has just run out. Clearing its mark makes this happen once.
    if (!spedUp && !PurchaseSaveData->spUpMarkDT.empty()) {
        ChangeCar().spUpMarkDT.clear();
        ChangeCar().adFlag = false;
    }
    // Chosen once and then kept, so deliveries during the speed-up don't change which kinds count
    // as scarce.
    if (spedUp && row && minPool.empty()) SetMinPool(*row);
    if (!speedUpTimmer.IsEmpty()) speedUpTimmer(spedUp, spedUp ? Utils::ToStringFormat(left, Common::DT_FORMAT_MINUTE) : "");

    if (row) Drive(*row, spedUp);
    unsaved += Session::Get<Clock>().Delta();
    if (unsaved >= SAVE_EVERY) ChangeCar();
}

// One frame's way.
void ServicePurchaseManager::Drive(const ServicePurchaseData& row, bool spedUp) {
    if (!PurchaseSaveData->CurTimeLine) BeginRound(row, spedUp);
    auto round = PurchaseSaveData->CurTimeLine;
    // A full car stands still, except during a speed-up, when it goes on collecting.
    if (spedUp || !IsFull(row))
        round->timmer += Session::Get<Clock>().RealDelta() * row.onlineSpeed * SPEED_UP_MULTI() * (spedUp ? row.speedUp : 1);

    gotTLInfos.clear();
    // A loop, as one long frame can pass several deliveries. Each is copied for the listeners
    // before Deliver moves the index on.
    while (!IsOver(*round) && round->infos.at(round->index).time <= round->timmer) {
        gotTLInfos.push_back(round->infos[round->index]);
        Deliver(*round);
    }
    serviceGotListener(gotTLInfos);
    serviceVisibleListener(*round);
    // Cleared only after the listeners have seen the finished round; the next frame begins a new
    // one.
    if (IsOver(*round)) ChangeCar().CurTimeLine = nullptr;
}

void ServicePurchaseManager::BeginRound(const ServicePurchaseData& row, bool spedUp) {
    auto& car = ChangeCar();
    bool scarce = spedUp && car.spUpFlag < SCARCE_ROUNDS && !minPool.empty();
    // Adds 1 for a scarce round. The flag passes through 0 to 4, so from the sixth round of a
    // speed-up on, the item is drawn by weight again.
    car.spUpFlag += scarce;
    std::string item = scarce ? minPool[Session::Get<Random>().Range(0, static_cast<int>(minPool.size()))] : DrawItem(row);
    car.CurTimeLine = std::make_shared<ServiceCarTimeLine>();
    // An empty key marks a delivery of coins. The times must ascend, because the loops stop at the
    // first delivery that isn't due. OffLine's count for whole rounds has to match this list.
    car.CurTimeLine->infos = {{"", row.coin, LEG}, {"", row.coin, 2 * LEG}, {item, 0, ROUND}};
}

void ServicePurchaseManager::Deliver(ServiceCarTimeLine& round) {
    const ServiceCarTimeLineInfo& delivery = round.infos.at(round.index++);
    if (delivery.key.empty()) ChangeCar().CoinCache += delivery.coinCount;
    else ServiceCacheModified(true, delivery.key);
}

void ServicePurchaseManager::SetMinPool(const ServicePurchaseData& row) {
    minPool = row.itemID;
    // The stable sort keeps the table's order among equals: with a stock of a 9, b 2, c 5 and d 2,
    // the pool becomes b, d, c.
    std::ranges::stable_sort(minPool, {}, [this](auto& id) { return GetServiceCount(id); });
    if (minPool.size() > SCARCE_KINDS) minPool.resize(SCARCE_KINDS);
}

void ServicePurchaseManager::OffLine(const ServicePurchaseData& row) {
    auto& car = PurchaseSaveData.Change();
    if (car.exitMarkDT.empty() || IsFull(row)) return;
    // A clock that was set back gives no time away rather than a negative one.
    TimeSpan away = std::max(Now() - car.exitMarkDT.Get(), TimeSpan()), sped;
    if (!car.spUpMarkDT.empty()) {
        TimeSpan whole = SpeedUpTime(car.adFlag);
        // The part of the absence that the speed-up still covered. If 400 of its 600 seconds were
        // left at the mark, 1000 seconds away count as 400 fast and 600 normal, and 300 away are
        // all fast.
        sped = std::clamp(car.spUpMarkDT.Get() + whole - car.exitMarkDT.Get(), TimeSpan(), std::min(away, whole));
    }
    double progress = row.offlineSpeed * SPEED_UP_MULTI() * (sped.TotalSeconds() * row.speedUp + (away - sped).TotalSeconds());

    // A round that lacks only its item isn't continued: the next one takes its place.
    if (auto round = car.CurTimeLine; round && round->index < std::ssize(round->infos) - 1) {
        // Delivery times count from the start of the round, so the way already driven is added.
        progress += round->timmer;
        DriveAway(row, *round, progress);
        // What is left after a finished round goes to the next ones. An unfinished round has used
        // up all of it, or the car is full.
        progress = IsOver(*round) ? progress - ROUND : 0;
    }
    // Whole rounds are booked without a time line. A progress of 2.5 rounds books two here and
    // leaves half a round to be begun below.
    for (; progress >= ROUND && !IsFull(row); progress -= ROUND) {
        car.CoinCache += 2 * row.coin;
        ServiceCacheModified(true, DrawItem(row));
    }
    if (progress > 0 && !IsFull(row)) {
        BeginRound(row, false);
        DriveAway(row, *car.CurTimeLine, progress);
    }
    // Set last, so that the same absence isn't counted again.
    car.exitMarkDT.Set();
}

void ServicePurchaseManager::DriveAway(const ServicePurchaseData& row, ServiceCarTimeLine& round, double progress) {
    while (!IsOver(round) && !IsFull(row) && round.infos.at(round.index).time <= progress) Deliver(round);
    // In a full car the round is put back to its last delivery, at 2 * LEG after two of them, and
    // goes on from there once there is room.
    round.timmer = IsFull(row) ? round.index * LEG : static_cast<float>(progress);
    if (IsOver(round)) PurchaseSaveData.Change().CurTimeLine = nullptr;
}

}  // namespace hotel
