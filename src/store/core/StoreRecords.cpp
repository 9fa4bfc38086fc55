#include "store/core/StoreRecords.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/Common.h"
#include "framework/base/FileUtils.h"
#include "framework/base/GoodsTables.h"
#include "framework/base/Utils.h"
#include "framework/player/UserManager.h"

namespace store {

namespace {

struct Records {
    StoreSaveData bought = FileUtils::ReadOrNew<StoreSaveData>(Common::StoreSaveDataPath);
    PurchasesTokenData purchases = FileUtils::ReadOrNew<PurchasesTokenData>(Common::PurchasesTokenDataPath);
};

DateTime TimeOf(const std::optional<std::string>& mark) { return mark ? Utils::StringToDateTime(*mark) : Now(); }

}  // namespace

DateTime PurchasesTokenData::GetAdDTMark() const { return TimeOf(adMarkDT); }
void PurchasesTokenData::SetAdDTMark() { adMarkDT = Utils::GetDateTimeStr(Now().Date()); }
DateTime PurchasesTokenData::GetAdDTMarkPer() const { return TimeOf(adMarkDTPer); }
void PurchasesTokenData::SetAdDTMarkPer() { adMarkDTPer = Utils::GetDateTimeStr(Now()); }

StoreSaveData& StoreRecords::StoreSaveData() { return Session::Get<Records>().bought; }
void StoreRecords::SaveStoreData() { FileUtils::SaveData(Common::StoreSaveDataPath, StoreSaveData()); }
PurchasesTokenData& StoreRecords::PurchasesTokenData() { return Session::Get<Records>().purchases; }
void StoreRecords::SaveData() { FileUtils::SaveData(Common::PurchasesTokenDataPath, PurchasesTokenData()); }

bool* StoreRecords::FlagOf(EGift gift) {
    switch (gift) {
        case EGift::apGift: return &PurchasesTokenData().apGift;
        case EGift::noads: return &UserManager::UserData().noads;
        case EGift::gift: return &PurchasesTokenData().gift;
        case EGift::bag_lv1: return &StoreSaveData().bag_lv1;
        case EGift::bag_lv2: return &StoreSaveData().bag_lv2;
        case EGift::bag_lv3: return &StoreSaveData().bag_lv3;
        case EGift::bag_decode: return &StoreSaveData().bag_decode;
        case EGift::bag_vip: return &StoreSaveData().bag_vip;
        default: return nullptr;
    }
}

bool* StoreRecords::FlagOf(EWaiterGift gift) {
    auto& data = StoreSaveData();
    bool* flags[] = {&data.inapp_waiter_1, &data.inapp_waiter_2, &data.inapp_waiter_3, &data.inapp_waiter_4,
                     &data.inapp_waiter_5, &data.inapp_waiter_6, &data.inapp_waiter_7};
    auto index = static_cast<size_t>(gift);
    return index < std::size(flags) ? flags[index] : nullptr;
}

bool StoreRecords::Owns(EGift gift) {
    if (gift == EGift::noads && ABTestManager::Hotel_RES() && StoreSaveData().noIncentive) return true;
    return FlagOf(gift) && *FlagOf(gift);
}

bool StoreRecords::Owns(EWaiterGift gift) { return FlagOf(gift) && *FlagOf(gift); }

bool StoreRecords::Owns(EFurniture suit) {
    auto index = static_cast<size_t>(suit);
    return index < std::size(Common::GOODS_FURNITURES) &&
           std::ranges::count(PurchasesTokenData().Furnitures(), Common::GOODS_FURNITURES[index]);
}

bool StoreRecords::Owns(const GoodsInfo& row) {
    switch (row.type) {
        case EGoodsType::gift: return Owns(EGift(row.goodsType));
        case EGoodsType::waiterGift: return Owns(EWaiterGift(row.goodsType));
        case EGoodsType::furniture: return Owns(EFurniture(row.goodsType));
        case EGoodsType::passVip: return StoreSaveData().pass_Terror;
        default: return false;
    }
}

bool StoreRecords::PaysDouble(const GoodsInfo& row) {
    return ABTestManager::Hotel_RES() && row.type == EGoodsType::diamond && !row.IsAdvertRow() &&
           !std::ranges::count(StoreSaveData().BuyDiamonds(), row.id);
}

}  // namespace store
