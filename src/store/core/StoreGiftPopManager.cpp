#include "store/core/StoreGiftPopManager.h"

#include <climits>

#include "doors/StorePanels.h"
#include "engine/base/PlayCommand.h"
#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "store/core/AddOnce.h"
#include "store/core/PriceOfRest.h"
#include "store/core/StoreManager.h"

namespace store {

// How often an offer is due that comes with two of its occasions. One that was missed comes with the next.
static int TimesDue(int occasions, int first, int second) { return (occasions >= first) + (occasions >= second); }

StoreGiftPopManager::Offer StoreGiftPopManager::OfferOf(const GoodsInfo& row) {
    using Data = struct StoreGiftPopSaveData;
    const Data& data = *saveData;
    bool isSold = PriceOfRest(row).has_value();
    auto once = [&](int Data::* total, int Data::* today) { return Offer{isSold && data.*total == 0, total, today}; };
    if (row.Is(EGift::apGift)) return once(&Data::apGift, &Data::dailyApGift);
    if (row.Is(EGift::bag_decode)) return once(&Data::decode, &Data::dailyDecode);
    if (row.Is(EGift::noads)) {
        bool isDue = data.noads < TimesDue(data.adTimes, 1, 4) || (ABTestManager::Hotel_RES() && !onceNoadsPop);
        return {isSold && isDue, &Data::noads, &Data::dailyNoAds};
    }
    if (row.type == EGoodsType::furniture) {
        bool isDue = data.furniture < TimesDue(data.furnTimes, 2, 4);
        return {isSold && isDue, &Data::furniture, &Data::dailyFurnitureGiftNormal};
    }
    if (row.type != EGoodsType::waiterGift) return {};
    switch (EWaiterGift(row.goodsType)) {
        case EWaiterGift::inapp_waiter_3:
        case EWaiterGift::inapp_waiter_5: return once(&Data::waiter_Normal, &Data::dailyWaiterGift);
        case EWaiterGift::inapp_waiter_4:
        case EWaiterGift::inapp_waiter_6: return once(&Data::waiter_Terror, &Data::dailyWaiterGift);
        case EWaiterGift::inapp_waiter_7: return once(&Data::waiter_Sea, &Data::dailyWaiterGift);
        default: return {};
    }
}

void StoreGiftPopManager::PopWindow(EGoodsType type, int subType) {
    const GoodsInfo* row = StoreManager::Find(type, subType);
    if (!row) return;
    Offer offer = OfferOf(*row);
    if (offer.isDue && AddOnce(waiting, offer.total)) UIPanelManager::I().EnqueuePanelPop(STORE_GIFT_GUIDE_PANEL, *row);
}

void StoreGiftPopManager::Shown(const GoodsInfo& row) {
    Offer offer = OfferOf(row);
    if (!offer.total) return;
    std::erase(waiting, offer.total);
    ++(Change().*offer.total);
    ++(Change().*offer.today);
    if (row.Is(EGift::noads)) onceNoadsPop = true;
}

void StoreGiftPopManager::AdTimesAdd() {
    if (saveData->adTimes < INT_MAX) ++Change().adTimes;
    PopWindow(EGoodsType::gift, static_cast<int>(EGift::noads));
}

void StoreGiftPopManager::FurnitureTimesAdd() {
    if (saveData->furnTimes < INT_MAX) ++Change().furnTimes;
    PopWindow(EGoodsType::furniture, static_cast<int>(EFurniture::fur_lg));
}

void StoreGiftPopManager::ResetDaily() {
    struct StoreGiftPopSaveData& data = Change();
    data.dailyDecode = data.dailyNoAds = data.dailyApGift = data.dailyWaiterGift = data.dailyFurnitureGiftNormal = 0;
}

// For scripts about something else: as if the player had seen the offer that follows adverts often enough.
PLAY_COMMAND("no offer", "", [](const PlayWords&) { StoreGiftPopManager::I().Change().noads = 2; }, true)

}  // namespace store
