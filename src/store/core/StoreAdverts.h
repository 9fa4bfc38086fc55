#pragma once
#include <string>

#include "engine/base/Action.h"
#include "framework/base/Goods.h"
#include "platform/services/RewardedAdvert.h"

namespace store {

// The adverts that pay diamonds, hints and energy; the count of all adverts, and the new day that clears it. Features call
// them as StoreManager::CheckDaily and so on.
class StoreAdverts {
public:
    // The advert for diamonds, hints or energy, as analytics knows it at that place, or in one of the stores.
    static RewardedAdvert AdvertFor(EGoodsType kind, const std::string& place);
    static RewardedAdvert AdvertInStore(EGoodsType kind, bool mainStore);
    // Once it was watched: counts it, pays, and queues the pop-up.
    static void PayAdvert(EGoodsType kind, int amount, GoodsEnum shownAs = GoodsEnum::none, std::optional<std::string> position = "shop");
    // Called at once, and after each advert for diamonds or hints, and after the free diamonds.
    static void RegisterAdDetailRefreshCall(Action<> listener);
    static void UnRegisterAdDetailRefreshCall(const Action<>& listener = {});

    // In variant B the day's first diamonds need no advert.
    static bool HotelRVFreeFlag();
    static void ClaimFreeDiamonds(int amount);

    static void AddDailyADTimes();  // any rewarded advert was watched
    static void CheckDaily();       // by the device's clock

    // ---- adverts for diamonds: so many a day ----
    static bool DiamondsUsedUp();
    static std::string WithDiamondCount(const std::string& label);  // "Get(1/3)"
    static std::string TimeToNewDay();                              // which begins here when it is due

    // ---- the wait between two of them ----
    static bool DiamondPerLimit();
    static void OnUpdate();
    static void AddDiamondPerTimmerAction(Action<const std::string&> listener);  // hears what is left of it, each frame
    static void RemoveDiamondPerTimmerAction(const Action<const std::string&>& listener);
    static void AddDiamondPerReadyAction(Action<> listener);
    static void RemoveDiamondPerReadyAction(const Action<>& listener);
};

}  // namespace store
