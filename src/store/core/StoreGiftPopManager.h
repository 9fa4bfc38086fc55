#pragma once
#include "framework/base/Common.h"
#include "framework/base/Manager.h"
#include "framework/base/Saved.h"
#include "store/core/GoodsInfo.h"

namespace store {

// How often each offer has popped up, in all and today, and how often its occasion has come. Saved under "StoreGiftPopData".
struct StoreGiftPopSaveData {
    int noads = 0;
    int adTimes = 0;  // adverts that were watched
    int decode = 0, apGift = 0, furniture = 0;
    int furnTimes = 0;  // how often the hotel's furniture was looked at
    int waiter_Normal = 0, waiter_Terror = 0, waiter_Sea = 0;
    int dailyDecode = 0, dailyNoAds = 0, dailyApGift = 0, dailyWaiterGift = 0, dailyFurnitureGiftNormal = 0;
    FIELDS(StoreGiftPopSaveData, noads, adTimes, decode, apGift, furniture, furnTimes, waiter_Normal, waiter_Terror, waiter_Sea,
           dailyDecode, dailyNoAds, dailyApGift, dailyWaiterGift, dailyFurnitureGiftNormal)
};

// Decides whether the game may offer one of its goods in a pop-up: most once ever, and never what the player owns.
class StoreGiftPopManager : public ManagerOf<StoreGiftPopManager> {
public:
    void Init() override {}

    void PopWindow(EGoodsType type, int subType);
    void Shown(const GoodsInfo& row);  // counts it: until then it may have waited behind other pop-ups
    // For those who take a callback.
    static void OfferEnergyGift() { I().PopWindow(EGoodsType::gift, static_cast<int>(EGift::apGift)); }
    static void OfferCaseBag() { I().PopWindow(EGoodsType::gift, static_cast<int>(EGift::bag_decode)); }

    void AdTimesAdd();         // an advert was watched
    void FurnitureTimesAdd();  // the hotel has left its display mode
    void ResetDaily();

    const struct StoreGiftPopSaveData& StoreGiftPopSaveData() const { return *saveData; }
    struct StoreGiftPopSaveData& Change() { return saveData.Change(); }

private:
    struct Offer {
        bool isDue = false;
        int StoreGiftPopSaveData::*total = nullptr, StoreGiftPopSaveData::*today = nullptr;
    };
    Offer OfferOf(const GoodsInfo& row);

    Saved<struct StoreGiftPopSaveData> saveData{Common::StoreGiftPopDataPath};
    std::vector<int StoreGiftPopSaveData::*> waiting;  // the totals of those that are yet to be shown
    bool onceNoadsPop = false;                         // in this run
};

}  // namespace store
