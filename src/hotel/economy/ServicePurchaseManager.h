#pragma once
#include "framework/base/Saved.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/records/ServiceSaveData.h"

namespace hotel {

// The player's stock of service items, which all themes share, and this theme's car, which brings more. The car drives round
// after round, each with two bags of coins and one item, until it is full; also while the player is away.
class ServicePurchaseManager : public HotelManager<ServicePurchaseManager, HotelSlot::servicePurchase> {
public:
    using Deliveries = std::vector<ServiceCarTimeLineInfo>;

    void Init() override { Ready(); }
    void OnStart() override;
    void OnUpdate() override;
    void Ready();  // catches up with the time away

    Saved<ServicePurchaseSaveData> PurchaseSaveData{HotelCommon::ServicePurchaseSaveDataPath()};

    // ---- the stock ----
    int GetServiceCount(const std::string& key);
    void ServiceModified(bool add, const std::string& key, bool refreshUI, int value);

    // ---- the car ----
    int GetCacheCount();
    void ServiceCacheModified(bool add, const std::string& key);
    bool CarClear(bool tut);  // the player collects; false while it holds no item
    void SpeedUp(bool adFlag);
    bool GetSpeedUpState() { return SpeedUpLeft() > TimeSpan(); }
    int GetFutureServiceData(bool adFlag) const;  // the items that such a speed-up would bring

    // Each frame: what arrived in it; the running round; whether a speed-up runs, and for how long.
    Signal<const Deliveries&> serviceGotListener;
    Signal<const ServiceCarTimeLine&> serviceVisibleListener;
    Signal<bool, const std::string&> speedUpTimmer;
    void AddPurchaseListener(Action<const Deliveries&> got, Action<const ServiceCarTimeLine&> visible);
    void RemovePurchaseListener(Action<const Deliveries&> got, Action<const ServiceCarTimeLine&> visible);
    void AddSpeedUpTimmerListener(Action<bool, const std::string&> listener) { speedUpTimmer.AddOnce(listener); }
    void RemoveSpeedUpTimmerListenre(Action<bool, const std::string&> listener) { speedUpTimmer.Remove(listener); }

private:
    ServicePurchaseSaveData& ChangeCar();  // which also notes that the player is here now
    const ServiceCounts& Stock();
    TimeSpan SpeedUpLeft();
    bool IsFull(const ServicePurchaseData& row) { return GetCacheCount() >= row.itemLimit; }
    void BeginRound(const ServicePurchaseData& row, bool spedUp);
    void Deliver(ServiceCarTimeLine& round);  // its next delivery
    void Drive(const ServicePurchaseData& row, bool spedUp);
    void SetMinPool(const ServicePurchaseData& row);
    void WakeUp();
    void OffLine(const ServicePurchaseData& row);
    void DriveAway(const ServicePurchaseData& row, ServiceCarTimeLine& round, double progress);

    Saved<hotel::AllServiceSaveData> stock_{HotelCommon::AllServiceSaveDataPath};
    Deliveries gotTLInfos;
    std::vector<std::string> minPool;  // what the player had least of when the speed-up began
    float unsaved = 0;                 // seconds for which the car's progress was only in memory
    bool caughtUp_ = false;
};

}  // namespace hotel
