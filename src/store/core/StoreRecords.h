#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "store/core/GoodsInfo.h"

namespace store {

// A list or a map of a record that is saved as null until it is first used, if only to read it.
template <class T>
T& Made(std::optional<T>& member) {
    return member ? *member : member.emplace();
}

// Bags, waiters and bonuses that the player has bought. Saved under "StoreSaveData".
struct StoreSaveData {
    bool pass_Terror = false;  // the pass's paid track
    bool compensatePass = false;
    mutable std::optional<std::vector<std::string>> buyDiamonds;  // the packs that were bought before
    bool bag_vip = false, bag_decode = false, bag_lv1 = false, bag_lv2 = false, bag_lv3 = false;
    bool inapp_waiter_1 = false, inapp_waiter_2 = false, inapp_waiter_3 = false, inapp_waiter_4 = false, inapp_waiter_5 = false,
         inapp_waiter_6 = false, inapp_waiter_7 = false;
    float serviceCar = 0;      // the hotel's car is 1 + this times as fast
    float offlineLimit = 0;    // further hours in which the hotel earns while the player is away
    bool noIncentive = false;  // rewards without a video; in variant B, no other adverts
    bool skin = false;
    mutable std::optional<std::vector<int>> waiterIDS, waiterIDSReady;  // all that came in gifts, and those that the hotel has yet to take

    std::vector<std::string>& BuyDiamonds() { return Made(buyDiamonds); }
    const std::vector<std::string>& BuyDiamonds() const { return Made(buyDiamonds); }
    std::vector<int>& WaiterIDS() { return Made(waiterIDS); }
    std::vector<int>& WaiterIDSReady() { return Made(waiterIDSReady); }
    const std::vector<int>& WaiterIDSReady() const { return Made(waiterIDSReady); }

    FIELDS(StoreSaveData, pass_Terror, compensatePass, buyDiamonds, bag_vip, bag_decode, bag_lv1, bag_lv2, bag_lv3, inapp_waiter_1,
           inapp_waiter_2, inapp_waiter_3, inapp_waiter_4, inapp_waiter_5, inapp_waiter_6, inapp_waiter_7, serviceCar, offlineLimit,
           noIncentive, skin, waiterIDS, waiterIDSReady)
};

// Gifts and furniture that the player has bought, and how many adverts they have watched. Saved under "PurchasesTokenData".
struct PurchasesTokenData {
    bool gift = false, apGift = false;
    bool delayGift = false;  // today's free diamonds were taken
    mutable std::optional<std::vector<std::string>> furnitures{std::in_place};
    mutable std::optional<std::vector<std::string>> furnitureSuitReady;  // suits that the hotel has yet to take
    std::optional<std::vector<std::string>> tokens{std::in_place};       // of the purchases that were granted
    std::optional<std::string> adMarkDT;                                 // the midnight that began the day of the daily counters
    std::optional<std::string> adMarkDTPer;                              // the last advert for diamonds, while the next must wait
    int adTimes = 0, adAllTimes = 0;                                     // for diamonds: today, ever
    int ADTIMES_ALL_DEILY = 0, ADTIMES_ALL = 0;                          // for anything: today, ever
    int adTimes_ap = 0, adTimes_tip = 0;                                 // today
    bool showStoreMark = false;                                          // the store was opened today

    std::vector<std::string>& Furnitures() { return Made(furnitures); }
    const std::vector<std::string>& Furnitures() const { return Made(furnitures); }
    std::vector<std::string>& FurnitureSuitReady() { return Made(furnitureSuitReady); }
    const std::vector<std::string>& FurnitureSuitReady() const { return Made(furnitureSuitReady); }
    std::vector<std::string>& Tokens() { return Made(tokens); }

    // A mark that is missing reads as now.
    DateTime GetAdDTMark() const;
    void SetAdDTMark();
    DateTime GetAdDTMarkPer() const;
    void SetAdDTMarkPer();
    void ClearAdDTMarkPer() { adMarkDTPer.reset(); }

    FIELDS(PurchasesTokenData, gift, apGift, delayGift, furnitures, furnitureSuitReady, tokens, adMarkDT, adMarkDTPer, adTimes, adAllTimes,
           ADTIMES_ALL_DEILY, ADTIMES_ALL, adTimes_ap, adTimes_tip, showStoreMark)
};

// The store's two records, and what they say the player owns. Features call them as StoreManager::StoreSaveData and so on.
class StoreRecords {
public:
    static const struct StoreSaveData& StoreSaveData();
    static struct StoreSaveData& ChangeStoreData();
    static const struct PurchasesTokenData& PurchasesTokenData();
    static struct PurchasesTokenData& ChangePurchases();

    static bool Owns(EGift gift);
    static bool Owns(EWaiterGift gift);
    static bool Owns(EFurniture suit);
    static bool Owns(const GoodsInfo& row);        // never of what can be bought again
    static bool Owns(GoodsEnum goods);             // the same of the older stores' goods
    static bool PaysDouble(const GoodsInfo& row);  // in variant B, each pack of diamonds does so the first time

protected:
    friend class PurchasePath;
    static void SetOwned(EGift gift);
    static void SetOwned(EWaiterGift gift);
};

}  // namespace store
