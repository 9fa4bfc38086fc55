#include "store/core/StoreGiftPopManager.h"

#include <climits>

#include "doors/StorePanels.h"
#include "engine/base/PlayCommand.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/Common.h"
#include "framework/base/FileUtils.h"
#include "framework/panels/UIPanelManager.h"
#include "store/core/StoreManager.h"

namespace store {

void StoreGiftPopManager::Init() { saveData = FileUtils::ReadOrNew<struct StoreGiftPopSaveData>(Common::StoreGiftPopDataPath); }
void StoreGiftPopManager::SaveData() { FileUtils::SaveData(Common::StoreGiftPopDataPath, saveData); }

// How often an offer is due that comes with two of its occasions. One that was missed comes with the next.
static int TimesDue(int occasions, int first, int second) { return (occasions >= first) + (occasions >= second); }

StoreGiftPopManager::Offer StoreGiftPopManager::OfferOf(const GoodsInfo& row) {
    auto& data = saveData;
    auto once = [&](int& total, int& today) { return Offer{total == 0 && !StoreManager::Owns(row), &total, &today}; };
    if (row.Is(EGift::apGift)) return once(data.apGift, data.dailyApGift);
    if (row.Is(EGift::bag_decode)) return once(data.decode, data.dailyDecode);
    if (row.Is(EGift::noads)) {
        bool isDue = data.noads < TimesDue(data.adTimes, 1, 4) || (ABTestManager::Hotel_RES() && !onceNoadsPop);
        return {isDue && !StoreManager::Owns(row), &data.noads, &data.dailyNoAds};
    }
    if (row.type == EGoodsType::furniture) {
        bool isDue = data.furniture < TimesDue(data.furnTimes, 2, 4);
        return {isDue && !StoreManager::Owns(EFurniture::fur_lg), &data.furniture, &data.dailyFurnitureGiftNormal};
    }
    if (row.type != EGoodsType::waiterGift) return {};
    switch (EWaiterGift(row.goodsType)) {
        case EWaiterGift::inapp_waiter_3:
        case EWaiterGift::inapp_waiter_5: return once(data.waiter_Normal, data.dailyWaiterGift);
        case EWaiterGift::inapp_waiter_4:
        case EWaiterGift::inapp_waiter_6: return once(data.waiter_Terror, data.dailyWaiterGift);
        case EWaiterGift::inapp_waiter_7: return once(data.waiter_Sea, data.dailyWaiterGift);
        default: return {};
    }
}

void StoreGiftPopManager::PopWindow(EGoodsType type, int subType) {
    const GoodsInfo* row = StoreManager::Find(type, subType);
    if (row && OfferOf(*row).isDue) UIPanelManager::I().EnqueuePanelPop(STORE_GIFT_GUIDE_PANEL, *row);
}

void StoreGiftPopManager::Shown(const GoodsInfo& row) {
    Offer offer = OfferOf(row);
    if (!offer.total) return;
    ++*offer.total;
    ++*offer.today;
    if (row.Is(EGift::noads)) onceNoadsPop = true;
    SaveData();
}

void StoreGiftPopManager::AdTimesAdd() {
    if (saveData.adTimes < INT_MAX) ++saveData.adTimes;
    SaveData();
    PopWindow(EGoodsType::gift, static_cast<int>(EGift::noads));
}

void StoreGiftPopManager::FurnitureTimesAdd() {
    if (saveData.furnTimes < INT_MAX) ++saveData.furnTimes;
    SaveData();
    PopWindow(EGoodsType::furniture, static_cast<int>(EFurniture::fur_lg));
}

void StoreGiftPopManager::ResetDaily() {
    saveData.dailyDecode = saveData.dailyNoAds = saveData.dailyApGift = saveData.dailyWaiterGift = saveData.dailyFurnitureGiftNormal = 0;
    SaveData();
}

// For scripts about something else: as if the player had seen the offer that follows adverts often enough.
PLAY_COMMAND("no offer", "", [](const PlayWords&) { StoreGiftPopManager::I().StoreGiftPopSaveData().noads = 2; }, true)

}  // namespace store
